/*
 * Renders the given texts as bullets in their given order.
 */
import { Component, input } from '@angular/core';
import { KuiTextComponent } from '../text/text';

/** A bulleted list of short texts, which are not translated. */
@Component({
  selector: 'kui-unordered-list',
  imports: [KuiTextComponent],
  template: `
    <ul class="list-disc ps-6 text-primary dark:text-primary-dark">
      @for (item of items(); track $index) {
        <li class="marker:text-brand-secondary-solid marker:dark:text-brand-secondary-solid-dark">
          <kui-text fontStyle="text_sm">{{ item }}</kui-text>
        </li>
      }
    </ul>
  `,
  host: { class: 'block wrap-anywhere' },
})
export class KuiUnorderedListComponent {
  /**
   * Without a value the list has no bullets. Items are tracked by position, so the same text may
   * occur more than once.
   */
  readonly items = input<readonly string[]>();
}
