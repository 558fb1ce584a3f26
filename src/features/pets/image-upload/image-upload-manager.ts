/*
 * Lets the owner pick or photograph a picture, crop it, or remove the present one. A picked
 * picture is uploaded first and becomes `temporaryImage`; the cropper then reports a crop of it,
 * and `done` emits that crop. Storing and deleting are left to the opener, which answers the
 * events by calling back into the dialog. Upload failures and save failures are tracked in
 * separate states, and each new attempt clears both.
 */
import {
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { ImageDto, TemporaryImage, TemporaryImageViewPort } from '#api/shared-records';
import { LoggingService } from '#base/logging-service';
import { CameraService } from '#core/contracts/camera-service';
import { ImageService } from '#core/contracts/image-service';
import { PlatformService } from '#core/contracts/platform-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiDialogFooterContentDirective } from '#design-system/dialog/dialog-footer-content';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import {
  type CropResult,
  ImageAspectRatio,
  KuiImageCropperComponent,
} from '#design-system/image-cropper/image-cropper';
import { KuiImageComponent } from '#design-system/image/image';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { SaveState, type SaveWork } from '#shared/save-state/save-state';

export type ImageUploadType = 'avatar' | 'background';

export interface CroppedImageEvent {
  /**
   * Names the uploaded picture by its temporary id and gives the crop as a corner with width and
   * height, in the pixels of that picture.
   */
  readonly temporaryImageViewPort: TemporaryImageViewPort;
  /** A local address of the cropped picture. */
  readonly croppedImageUrl: string;
}

/**
 * Replaces or removes an avatar or a background picture. The opener stores the result: a crop with
 * `closeAfter`, a deletion with `removeImageAfter`. `editImage` does both.
 */
@Component({
  selector: 'kal-image-upload-manager',
  imports: [
    KuiAlertComponent,
    KuiDialogComponent,
    KuiDialogFooterContentDirective,
    KuiIconButtonComponent,
    KuiImageComponent,
    KuiImageCropperComponent,
    KuiInfoTextComponent,
    TranslatePipe,
  ],
  templateUrl: './image-upload-manager.html',
})
export default class ImageUploadManagerComponent extends DialogBase {
  private readonly cameraService = inject(CameraService);
  private readonly imageService = inject(ImageService);
  private readonly log = inject(LoggingService);
  protected readonly isNative = inject(PlatformService).isNativePlatform();

  readonly uploadType = input<ImageUploadType>();
  readonly image = input<ImageDto | null>();

  readonly saveCroppedImage = output<CroppedImageEvent>();
  readonly imageDeleted = output();

  private readonly fileInput = viewChild.required<ElementRef<HTMLInputElement>>('fileInput');

  protected readonly isAvatar = computed(() => this.uploadType() === 'avatar');
  /**
   * An avatar is square and a background 860 to 300; while no type is given, 16 to 9 applies.
   */
  protected readonly aspectRatio = computed(() => {
    if (!this.uploadType()) return ImageAspectRatio['16/9'];
    return ImageAspectRatio[this.isAvatar() ? '1/1' : '860/300'];
  });

  /**
   * Follows the input but can be emptied here after a deletion, without waiting for the opener to
   * pass a new value.
   */
  protected readonly currentImage = linkedSignal(() => this.image() ?? null);
  /**
   * Uploaded but not yet stored for the animal or owner; null while the cropper has nothing to
   * show.
   */
  protected readonly temporaryImage = signal<TemporaryImage | null>(null);
  /** A crop belongs to the picture in the cropper and is dropped with it. */
  protected readonly crop = linkedSignal<TemporaryImage | null, CroppedImageEvent | null>({
    source: this.temporaryImage,
    // Each change of the picture resets the crop until the cropper reports again, so `done` cannot
    // send a crop with the id of an earlier picture.
    computation: () => null,
  });

  private readonly uploading = new SaveState();
  private readonly isUnreadable = signal(false);
  /**
   * An unreadable picture comes first, since its upload may well have succeeded. An empty text
   * means there is no failure.
   */
  protected readonly pictureFailure = computed(() => {
    if (this.isUnreadable())
      return 'kalmio.ui.shared.kal.kal-image-cropper-modal.errors.unreadable';
    return this.uploading.hasFailed()
      ? 'kalmio.ui.shared.kal.kal-image-cropper-modal.errors.not-uploaded'
      : '';
  });

  /** Shows the stored picture until its deletion has succeeded. */
  async removeImageAfter(deletion: SaveWork): Promise<void> {
    // A failed deletion leaves the picture in place, so the owner can try again.
    if (await this.saving.run(deletion)) this.currentImage.set(null);
  }

  protected takePhoto(): void {
    void this.uploadFromPhone(this.cameraService.getPictureFromCamera());
  }

  protected pickPicture(): void {
    // On a phone the media library is asked; in a browser the file input opens the picker, and
    // that input is read on this path alone.
    if (this.isNative) {
      void this.uploadFromPhone(this.cameraService.getPictureFromMediaLibrary());
      return;
    }
    const { nativeElement: fileInput } = this.fileInput();
    // Choosing the same file again raises no change event unless the input is cleared.
    fileInput.value = '';
    fileInput.click();
  }

  protected async upload(picture: Blob | null | undefined): Promise<void> {
    // Nothing was picked, for instance after a cancelled dialog, so messages from an earlier
    // attempt are left as they are.
    if (!picture) return;
    this.clearFailures();
    // The picture is set inside the tracked work and only after the upload has returned, so a
    // failed upload keeps the previous picture and its crop.
    await this.uploading.run(async () => {
      this.temporaryImage.set(await this.imageService.saveTemporaryImage(picture));
    });
  }

  /**
   * The id comes from the picture that was cropped, and the upper left corner from `x1` and `y1`.
   * Each further report replaces the last one.
   */
  protected cropped({ temporaryId }: TemporaryImage, result: CropResult): void {
    const { imagePosition, width, height, croppedImageUrl } = result;
    this.crop.set({
      temporaryImageViewPort: {
        temporaryImageId: temporaryId,
        x: imagePosition.x1,
        y: imagePosition.y1,
        width,
        height,
      },
      croppedImageUrl,
    });
  }

  /**
   * Clearing the picture also drops its crop, while the flag keeps the reason for the message
   * after the picture has gone.
   */
  protected dropUnreadablePicture(): void {
    this.temporaryImage.set(null);
    this.isUnreadable.set(true);
  }

  protected remove(): void {
    this.clearFailures();
    // The stored picture goes first. With both a stored and an uploaded one, the first press asks
    // the opener to delete; once that has succeeded, a second press drops the upload locally
    // without an event.
    if (this.currentImage()) this.imageDeleted.emit();
    else this.temporaryImage.set(null);
  }

  /**
   * Does nothing without a crop. The dialog stays open after the event until the opener closes it,
   * so a failed save can still be shown.
   */
  protected done(): void {
    const crop = this.crop();
    if (crop) this.saveCroppedImage.emit(crop);
  }

  /** The phone also rejects when the owner cancels or refuses the permission, which needs no message. */
  private async uploadFromPhone(picking: Promise<Blob>): Promise<void> {
    // Catches failures of the picking alone and turns them into null, at which `upload` stops; a
    // failure of the upload itself is recorded there and shown.
    const picture = await picking.catch((error: unknown) => {
      this.log.warn('no picture picked', error);
      return null;
    });
    await this.upload(picture);
  }

  /**
   * Includes the inherited `saving` state, so the message about a failed save or deletion also
   * disappears when the owner starts something new.
   */
  private clearFailures(): void {
    this.isUnreadable.set(false);
    this.uploading.clearFailure();
    this.saving.clearFailure();
  }
}
