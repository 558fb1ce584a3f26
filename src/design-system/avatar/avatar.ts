import { Component, inject, input, signal } from '@angular/core';
import type { ImageModel } from '#core/models/image-model';
import { type FocalRatio, KuiImageComponent } from '../image/image';
import { FontStyleToken } from '../styling/font-style';
import {
  AvatarColorClasses,
  type AvatarColor,
  type AvatarSize,
  AvatarSizes,
} from './avatar-classes';

export type { AvatarColor, AvatarSize };

/** The round picture of a person or an animal, or else the initial of its name. */
@Component({
  selector: 'kui-avatar',
  imports: [KuiImageComponent],
  template: `
    @if (hasImage()) {
      <kui-image
        class="h-full w-full"
        type="avatar"
        fit="cover"
        [alt]="placeholder() ?? ''"
        [imageData]="imageData()"
        [focalRatio]="focalRatio()"
        (loadFailed)="failedUri.set(imageData()?.uri)"
      />
    } @else {
      <!-- One class attribute: many avatars render at once, and adding classes one by one is slow. -->
      <span [attr.class]="initialClasses()">{{ initial() }}</span>
    }
  `,
  host: {
    class: 'block shrink-0 overflow-hidden rounded-full select-none',
    '[class]': 'box()',
  },
})
export class KuiAvatarComponent {
  private readonly fontStyles = inject(FontStyleToken);

  readonly size = input<AvatarSize>('md');
  readonly avatarColor = input<AvatarColor>('regular');
  readonly imageData = input<ImageModel | null>();
  readonly focalRatio = input<FocalRatio | null>();
  /** The name whose initial shows when there is no picture. */
  readonly placeholder = input<string | null>('');

  protected readonly failedUri = signal<string | null | undefined>(null);

  // Plain methods, not `computed`: each is read once, so memoising would cost more than it saves.
  protected hasImage(): boolean {
    const uri = this.imageData()?.uri;
    return !!uri && uri !== this.failedUri();
  }

  protected initial(): string {
    return Array.from(this.placeholder() ?? '')[0] ?? '';
  }

  protected box(): string {
    return AvatarSizes[this.size()].box;
  }

  protected initialClasses(): string {
    const { background, text } =
      AvatarColorClasses[this.avatarColor()] ?? AvatarColorClasses.regular;
    const font = this.fontStyles[AvatarSizes[this.size()].fontStyle];
    return `flex h-full items-center justify-center uppercase ${font} ${text} ${background}`;
  }
}
