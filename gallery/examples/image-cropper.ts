/*
 * Shows the round image cropper and, below it, the size and picture of the latest crop.
 */
import { Component, signal } from '@angular/core';
import {
  type CropResult,
  ImageAspectRatio,
  KuiImageCropperComponent,
} from '#design-system/image-cropper/image-cropper';

@Component({
  imports: [KuiImageCropperComponent],
  template: `
    <div class="flex max-w-xl flex-col gap-6 p-5">
      <kui-image-cropper
        roundCropper
        imageUrl="/example-picture/original.jpeg"
        [cropperAspectRatio]="ratio['1/1']"
        (cropped)="crop.set($event)"
      />
      @if (crop(); as crop) {
        <p>{{ crop.width }} × {{ crop.height }}</p>
        <img class="h-32 w-32 rounded-full" alt="" [src]="crop.croppedImageUrl" />
      }
    </div>
  `,
})
export default class ImageCropperExamples {
  protected readonly ratio = ImageAspectRatio;
  /**
   * Stays null until the first cropped event, which hides the preview. Inside the block the alias
   * crop shadows this signal, so the template reads crop.width without a call.
   */
  protected readonly crop = signal<CropResult | null>(null);
}
