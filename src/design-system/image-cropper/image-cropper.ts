import {
  booleanAttribute,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { type ImageCroppedEvent, ImageCropperComponent } from 'ngx-image-cropper';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiLoadingDataComponent } from '../loading-data/loading-data';

/** The proportions in which pictures are cropped: width by height. */
export const ImageAspectRatio = {
  '1/1': 1,
  '4/3': 4 / 3,
  '16/9': 16 / 9,
  '9/16': 9 / 16,
  '860/300': 860 / 300,
} as const;

export interface CropRect {
  readonly x1: number;
  readonly y1: number;
  readonly x2: number;
  readonly y2: number;
}

export interface CropResult {
  readonly width: number;
  readonly height: number;
  /** The crop frame, in displayed pixels. */
  readonly cropperPosition: CropRect;
  /** The part inside the frame, in pixels of the picture. */
  readonly imagePosition: CropRect;
  readonly offsetImagePosition?: CropRect;
  /** The URL of a preview of the cropped picture. */
  readonly croppedImageUrl: string;
}

/** Lets the user choose the part of a picture to keep, and emits it after each change. */
@Component({
  selector: 'kui-image-cropper',
  imports: [ImageCropperComponent, KuiLoadingDataComponent, TranslatePipe],
  template: `
    <kui-loading-data type="image" [loadingComplete]="loaded()">
      @defer (when shown()) {
        <image-cropper
          class="mx-auto w-fit! rounded-lg [&_img]:max-h-[calc(100dvh-16rem)]! [--cropper-outline-color:rgb(0_0_0/0.6)] [--cropper-overlay-color:transparent]"
          alignImage="left"
          format="png"
          role="group"
          [attr.aria-label]="'kalmio.ui.design-system.image-cropper.frame' | translate"
          [maintainAspectRatio]="true"
          [resizeToWidth]="previewWidth"
          [onlyScaleDown]="true"
          [imageURL]="imageUrl()"
          [aspectRatio]="cropperAspectRatio()"
          [roundCropper]="roundCropper()"
          [cropper]="cropperPosition()"
          [hidden]="!loaded() || !shown()"
          (imageLoaded)="loaded.set(true)"
          (loadImageFailed)="loadFailed.emit()"
          (imageCropped)="report($event)"
        />
      }
    </kui-loading-data>
  `,
  host: { class: 'block' },
})
export class KuiImageCropperComponent {
  readonly imageUrl = input<string>();
  readonly roundCropper = input(false, { transform: booleanAttribute });
  readonly cropperAspectRatio = input<number>(ImageAspectRatio['16/9']);
  readonly cropperPosition = input<CropRect>();

  readonly cropped = output<CropResult>();
  /** Emits when the picture could not be fetched or decoded. */
  readonly loadFailed = output();

  /**
   * Limits the preview: each crop event waits for it to be encoded, which takes seconds at a camera's full
   * size.
   */
  protected readonly previewWidth = 860;
  protected readonly loaded = signal(false);
  /** Whether the page shows the component: the control can't measure a hidden picture. */
  protected readonly shown = signal(false);

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    const observer = new ResizeObserver(() => this.shown.set(host.clientWidth > 0));
    observer.observe(host);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }

  protected report({ objectUrl, ...crop }: ImageCroppedEvent): void {
    if (!objectUrl) return;
    const { cropperPosition, imagePosition, offsetImagePosition } = crop;
    this.cropped.emit({
      width: imagePosition.x2 - imagePosition.x1,
      height: imagePosition.y2 - imagePosition.y1,
      cropperPosition,
      imagePosition,
      offsetImagePosition,
      croppedImageUrl: objectUrl,
    });
  }
}
