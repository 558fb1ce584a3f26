import {
  booleanAttribute,
  Component,
  contentChildren,
  effect,
  input,
  numberAttribute,
} from '@angular/core';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiDefinitionListItemComponent } from './definition-list-item';

/** Rows of facts, every other one on a background of its own. */
@Component({
  selector: 'kui-definition-list',
  imports: [KuiHeadlineComponent],
  template: `
    @if (title()) {
      <kui-headline level="h2" [title]="title()" />
    }
    <div class="flex flex-col"><ng-content select="kui-definition-list-item" /></div>
  `,
  host: { class: 'flex flex-col gap-2', '[attr.title]': 'null' },
})
export class KuiDefinitionListComponent {
  readonly title = input('');
  readonly shouldNotAlternate = input(false, { transform: booleanAttribute });
  /** 0 when the first row has the alternate background, 1 when the second has it. */
  readonly startAlternationIdx = input(0, { transform: numberAttribute });

  private readonly items = contentChildren(KuiDefinitionListItemComponent);

  constructor() {
    effect(() => {
      if (!this.shouldNotAlternate()) this.alternateListItems();
    });
  }

  alternateListItems(): void {
    this.items().forEach((item, index) => item.isAlt.set(index % 2 === this.startAlternationIdx()));
  }
}
