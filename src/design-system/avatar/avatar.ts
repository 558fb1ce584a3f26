import { Component, computed, inject, input } from '@angular/core';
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
      />
    } @else {
      <span class="uppercase" [class]="fontClasses()">{{ initial() }}</span>
    }
  `,
  host: {
    class: 'flex shrink-0 items-center justify-center overflow-hidden rounded-full select-none',
    '[class]': 'classes()',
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

  protected readonly hasImage = computed(() => !!this.imageData()?.uri);
  protected readonly initial = computed(() => Array.from(this.placeholder() ?? '')[0] ?? '');
  protected readonly fontClasses = computed(
    () => this.fontStyles[AvatarSizes[this.size()].fontStyle],
  );
  protected readonly classes = computed(() => {
    const { background, text } = AvatarColorClasses[this.avatarColor()];
    return [AvatarSizes[this.size()].box, text, this.hasImage() ? '' : background].join(' ');
  });
}
