import type { ImageDto, TemporaryImageViewPort } from '#api/shared-records';
import type { OpenDialog } from '#shared/dialog-opener/dialog-opener';
import type { ImageUploadType } from './image-upload-manager';

/** A picture of an animal or of the owner, and how it is stored. */
export interface EditableImage {
  readonly uploadType: ImageUploadType;
  readonly image: ImageDto | null;
  readonly save: (crop: TemporaryImageViewPort) => Promise<unknown>;
  readonly remove: () => Promise<unknown>;
}

/** Opens the image dialog and stores what the owner does in it. */
export async function editImage(
  openDialog: OpenDialog,
  { uploadType, image, save, remove }: EditableImage,
): Promise<void> {
  const dialog = await openDialog(
    () => import('./image-upload-manager'),
    () => ({ uploadType, image }),
  );
  dialog?.events.saveCroppedImage.subscribe(({ temporaryImageViewPort }) => {
    void dialog.instance.closeAfter(() => save(temporaryImageViewPort));
  });
  dialog?.events.imageDeleted.subscribe(() => void dialog.instance.removeImageAfter(remove));
}
