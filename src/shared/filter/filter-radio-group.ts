/*
 * Shows the terms of one filter group as radio buttons and hands a click to the filter dialog. The
 * dialog owns the choice: it recomputes its selection, and the selected and disabled flags come
 * back through the terms inherited from the base directive. Without a group name nothing is
 * rendered.
 */
import { Component } from '@angular/core';
import { KuiRadioComponent } from '#design-system/radio/radio';
import { KuiRadioGroupComponent } from '#design-system/radio-group/radio-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { FilterTermGroupDirective } from './filter-term-group';

/** Terms of which one can be chosen. */
@Component({
  selector: 'kal-filter-radio-group',
  imports: [KuiRadioComponent, KuiRadioGroupComponent, TranslatePipe],
  template: `
    @if (filterTermGroupName(); as name) {
      <kui-radio-group vertical isLabelHeadline [label]="$title()">
        @for (term of $keyedTerms(); track term.key) {
          <kui-radio
            [name]="name"
            [value]="term.key"
            [checked]="term.selected"
            [disabled]="term.disabled"
            (checkChanged)="onRadioClicked(term.key)"
            >{{ term.label | translate }}</kui-radio
          >
        }
      </kui-radio-group>
    }
  `,
})
export class FilterRadioGroupComponent extends FilterTermGroupDirective {
  protected onRadioClicked(key: string): void {
    // The list replaces the group's previous choice, so one key leaves one term chosen.
    this.checkedChanged([key]);
  }
}
