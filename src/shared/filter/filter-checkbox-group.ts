/*
 * Draws one checkbox for each term of a group. State and selection come from
 * `FilterTermGroupDirective`; a click is turned into the full new list of selected keys and handed
 * back to it through `checkedChanged`.
 */
import { Component } from '@angular/core';
import { KuiCheckboxComponent } from '#design-system/checkbox/checkbox';
import { KuiCheckboxGroupComponent } from '#design-system/checkbox-group/checkbox-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { FilterTermGroupDirective } from './filter-term-group';

/** Terms of which several can be chosen. */
@Component({
  selector: 'kal-filter-checkbox-group',
  imports: [KuiCheckboxComponent, KuiCheckboxGroupComponent, TranslatePipe],
  template: `
    <kui-checkbox-group vertical [label]="$title()">
      @for (term of $keyedTerms(); track term.key) {
        <kui-checkbox
          [name]="term.key"
          [checked]="term.selected"
          [disabled]="term.disabled"
          (checkedChanged)="onCheckedChanged(term.key, $event)"
          >{{ term.label | translate }}</kui-checkbox
        >
      }
    </kui-checkbox-group>
  `,
})
export class FilterCheckboxGroupComponent extends FilterTermGroupDirective {
  protected onCheckedChanged(key: string, isChecked: boolean): void {
    // Removing the key first prevents duplicates, and appending it keeps the order of choice: from
    // a and b, checking c gives a, b, c, and unchecking a then leaves b, c.
    const others = this.$selectedTerms().filter((selected) => selected !== key);
    this.checkedChanged(isChecked ? [...others, key] : others);
  }
}
