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
      <!-- In one piece: many avatars show at once, and single classes are slow to add. -->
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
  /** The name of whom the avatar stands for. */
  readonly placeholder = input<string | null>('');

  protected readonly failedUri = signal<string | null | undefined>(null);

  // Plain functions: each is read once, and remembering its result would cost more.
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
