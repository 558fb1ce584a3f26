import { Component, computed, input, output } from '@angular/core';
import type { ImageModel } from '#core/models/image-model';
import { type ImageSources, imageSources, type ImageType } from './image-sources';
import { injectRenderedWidth } from './rendered-width';

export const ImageFit = { contain: 'contain', cover: 'cover' } as const;
export type ImageFit = keyof typeof ImageFit;

const RoundingClasses = {
  none: '',
  sm: 'rounded-sm',
  md: 'rounded-md',
  full: 'rounded-full',
} as const;
export type ImageRounding = keyof typeof RoundingClasses;

/** The point that stays visible when the frame crops a picture, as fractions of its size. */
export interface FocalRatio {
  readonly x?: number | null;
  readonly y?: number | null;
}

const toPercent = (ratio?: number | null): string =>
  `${Number.isFinite(ratio) ? Number(ratio) * 100 : 50}%`;

/** A stored picture, of which the browser loads the size that fits. */
@Component({
  selector: 'kui-image',
  template: `
    <img
      class="h-full w-full"
      [class]="classes()"
      [attr.sizes]="sizes()"
      [attr.srcset]="sources().srcset || null"
      [attr.src]="sources().src || null"
      [alt]="alt()"
      [style.object-position]="objectPosition()"
      (error)="loadFailed.emit()"
    />
  `,
  host: { class: 'block' },
})
export class KuiImageComponent {
  readonly imageData = input<ImageModel | null>();
  readonly type = input<ImageType>('other');
  readonly fit = input<ImageFit>('contain');
  readonly focalRatio = input<FocalRatio | null>();
  readonly alt = input('');
  readonly rounded = input<ImageRounding>('none');
  readonly imageFallback = input('');

  readonly loadFailed = output();

  private readonly width = injectRenderedWidth();

  protected readonly sources = computed((): ImageSources => {
    // Before the width is known the browser would load a size that is too large.
    if (this.width() === undefined) return { src: '', srcset: '' };
    const uri = this.imageData()?.uri;
    return uri ? imageSources(uri, this.type()) : { src: this.imageFallback(), srcset: '' };
  });
  protected readonly sizes = computed(() =>
    this.sources().srcset && this.width() ? `${this.width()}px` : null,
  );
  protected readonly objectPosition = computed(() => {
    const ratio = this.focalRatio();
    return `${toPercent(ratio?.x)} ${toPercent(ratio?.y)}`;
  });
  protected readonly classes = computed(
    () =>
      `${this.fit() === 'cover' ? 'object-cover' : 'object-contain'} ${RoundingClasses[this.rounded()]}`,
  );
}
