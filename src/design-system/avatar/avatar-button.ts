import { Component, input, output } from '@angular/core';
import type { ImageModel } from '#core/models/image-model';
import { type AvatarSize, KuiAvatarComponent } from './avatar';

/** An avatar that can be pressed. */
@Component({
  selector: 'kui-avatar-button',
  imports: [KuiAvatarComponent],
  template: `
    <button
      type="button"
      class="block rounded-full transition-opacity group-hover:opacity-80 hover:opacity-80 active:opacity-60"
      [attr.aria-label]="avatarName()"
      (click)="pressed.emit()"
    >
      <kui-avatar
        avatarColor="neutral"
        [placeholder]="avatarName()"
        [imageData]="imageData()"
        [size]="avatarSize()"
      />
    </button>
  `,
  host: { class: 'block' },
})
export class KuiAvatarButtonComponent {
  readonly avatarName = input('');
  readonly imageData = input<ImageModel | null>();
  readonly avatarSize = input<AvatarSize>('md');

  readonly pressed = output();
}
