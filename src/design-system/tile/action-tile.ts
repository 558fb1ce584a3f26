/*
 * Draws a dashed card that is one large button with an icon above a label. It keeps no state and
 * has no output: a click bubbles from the button to the host element, where a parent can listen
 * for it. The type "button" keeps the click from submitting a form around the tile.
 */
import { Component, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

/** A card that starts an action, such as adding an animal. Its label is not translated. */
@Component({
  selector: 'kui-action-tile',
  imports: [KuiIconComponent, KuiTextComponent],
  template: `
    <button
      type="button"
      class="flex h-full w-full flex-col items-center gap-3 rounded-xl border border-dashed border-primary px-2 py-4 text-primary transition hover:border-hover active:bg-active dark:border-primary-dark dark:text-primary-dark hover:dark:border-hover-dark active:dark:bg-active-dark"
    >
      <span
        class="flex h-20 w-20 items-center justify-center rounded-full bg-prominent dark:bg-prominent-dark"
      >
        <kui-icon size="md" [iconName]="iconName()" />
      </span>
      <kui-text
        fontStyle="text_base_strong"
        textAlignment="center"
        class="max-w-full wrap-anywhere hyphens-auto select-none"
        >{{ label() }}</kui-text
      >
    </button>
  `,
  host: { class: 'block' },
})
export class KuiActionTileComponent {
  readonly label = input('');
  /**
   * Without a name the round backdrop is still drawn.
   */
  readonly iconName = input<IconName>();
}
