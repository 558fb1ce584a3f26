/*
 * Draws a card with an avatar above a label, all of it one button. It keeps no state and has no
 * output; a click bubbles up to the host element, where a parent can listen for it. The avatar is
 * hidden from assistive technology, so the label alone names the button.
 */
import { Component, input } from '@angular/core';
import type { ImageModel } from '#core/models/image-model';
import { type AvatarColor, KuiAvatarComponent } from '../avatar/avatar';
import { KuiTextComponent } from '../text/text';

/** A card with an avatar, to be pressed. Its label is not translated. */
@Component({
  selector: 'kui-tile',
  imports: [KuiAvatarComponent, KuiTextComponent],
  template: `
    <button
      type="button"
      class="flex h-full w-full flex-col items-center gap-3 rounded-xl border border-subtle bg-elevated px-2 py-4 text-primary shadow-sm transition hover:bg-hover hover:shadow-md active:border-bg-active active:bg-active dark:border-subtle-dark dark:bg-elevated-dark dark:text-primary-dark hover:dark:bg-hover-dark active:dark:border-bg-active-dark active:dark:bg-active-dark"
    >
      <kui-avatar
        size="lg"
        aria-hidden="true"
        [imageData]="imageData()"
        [placeholder]="label()"
        [avatarColor]="avatarColor()"
      />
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
export class KuiTileComponent {
  readonly imageData = input<ImageModel | null>();
  /**
   * Used twice, as the visible text and as the avatar's placeholder.
   */
  readonly label = input('');
  readonly avatarColor = input<AvatarColor>('regular');
}
