/*
 * Shows a label as given, without translation, in a pill that has one of two colour sets.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { KuiTextComponent } from '../text/text';

/** A small pill with a word, such as the subject of an article. */
@Component({
  selector: 'kui-tag',
  imports: [KuiTextComponent],
  template: `<kui-text fontStyle="text_xs">{{ label() }}</kui-text>`,
  host: {
    class: 'flex min-h-6 w-fit items-center rounded-full px-3',
    '[class]':
      "mainCategory() ? 'bg-selected dark:bg-selected-dark text-selected dark:text-selected-dark' : 'bg-prominent dark:bg-prominent-dark text-secondary dark:text-secondary-dark'",
  },
})
export class KuiTagComponent {
  readonly label = input('');
  /**
   * The bare attribute counts as true, as does any other text except 'false'; true picks the
   * selected colours.
   */
  readonly mainCategory = input(false, { transform: booleanAttribute });
}
