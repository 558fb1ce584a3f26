/*
 * Drives the image dialog as on a phone, with a substitute camera that returns a drawn picture.
 * The tests check the reported crop, the order in which stored and uploaded pictures are deleted,
 * and which failures are told to the owner. `openOnPhone` sets up the camera and platform before
 * it opens the dialog, and the tests listen to the dialog's events in place of its opener.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { CameraService } from '#core/contracts/camera-service';
import { PlatformService } from '#core/contracts/platform-service';
import type { ComponentInputs } from '#core/models/dialog-ref';
import ImageUploadManagerComponent from './image-upload-manager';

describe('image upload manager', () => {
  const noPicture = page.getByText('No picture yet. Choose one.');
  // Shared by all tests, which is why `openOnPhone` resets it each time.
  const camera = { getPictureFromCamera: vi.fn<() => Promise<Blob>>() };

  // Makes a real image of 1720 by 1000 pixels, as the cropper has to decode it and measure the
  // crop against it.
  function photo(): Promise<Blob> {
    const canvas = new OffscreenCanvas(1720, 1000);
    canvas.getContext('2d')?.fillRect(0, 0, 1720, 1000);
    return canvas.convertToBlob();
  }

  async function openOnPhone(inputs: ComponentInputs<ImageUploadManagerComponent>) {
    camera.getPictureFromCamera.mockReset().mockImplementation(photo);
    const app = await startApp(undefined, [{ provide: CameraService, useValue: camera }]);
    // Must come before the dialog opens, because the component reads the platform once while it is
    // created.
    vi.spyOn(TestBed.inject(PlatformService), 'isNativePlatform').mockReturnValue(true);
    return app.openDialog(ImageUploadManagerComponent, inputs);
  }

  // Expected sizes of the largest centred crop. The avatar is a square limited by the height of
  // 1000, starting at x 360 and y 0. The background takes the full width, and 1720 × 300 / 860
  // gives a height of 600, starting at x 0 and y 200.
  it.each([
    ['avatar', 1000, 1000],
    ['background', 1720, 600],
  ] as const)(
    'reports the crop for the %s in the photo’s own pixels',
    async (uploadType, width, height) => {
      const saved = vi.fn();
      (await openOnPhone({ uploadType })).events.saveCroppedImage.subscribe(saved);
      await expect.element(button('Done')).toBeDisabled();
      await button('Take a photo').click();
      await button('Done').click();
      // A precision of -1.3 allows a difference of just under 10 pixels, as 10 to the power of
      // 1.3, halved, is about 9.98.
      const about = (pixels: number) => expect.closeTo(pixels, -1.3);
      expect(saved.mock.lastCall?.[0].temporaryImageViewPort).toMatchObject({
        x: about((1720 - width) / 2),
        y: about((1000 - height) / 2),
        width: about(width),
        height: about(height),
      });
    },
  );

  it('removes the stored picture once that has succeeded, and only then the uploaded one', async () => {
    const image = { id: '1', uri: '', createdUtc: '', focalRatioX: null, focalRatioY: null };
    const { events, instance } = await openOnPhone({ uploadType: 'avatar', image });
    // Fails at the first attempt and succeeds from the second on.
    const deletion = vi
      .fn()
      .mockRejectedValueOnce(new Error('refused'))
      .mockResolvedValue(undefined);
    events.imageDeleted.subscribe(() => void instance.removeImageAfter(deletion));
    await button('Delete').click();
    await expect.element(page.getByText(/couldn’t save/)).toBeVisible();
    await expect.element(noPicture).not.toBeInTheDocument();

    await button('Take a photo').click();
    await expect.element(button('Done')).toBeEnabled();
    // This press deletes the stored picture. Done stays enabled because the uploaded photo is
    // still in the cropper, and the next press removes that one without another deletion, which
    // leaves the count at two.
    await button('Delete').click();
    await expect.element(button('Done')).toBeEnabled();
    await button('Delete').click();
    await expect.element(noPicture).toBeVisible();
    await expect.element(button('Done')).toBeDisabled();
    await expect.element(button('Delete')).toBeDisabled();
    expect(deletion).toHaveBeenCalledTimes(2);
  });

  it('says when a picture cannot be uploaded or read, but not when the owner cancels', async () => {
    await openOnPhone({ uploadType: 'avatar' });
    camera.getPictureFromCamera.mockRejectedValueOnce(new Error('User cancelled photos app'));
    await button('Take a photo').click();
    await expect.element(page.getByRole('alert')).not.toBeInTheDocument();

    await refuse('/api/user/temp');
    await button('Take a photo').click();
    await expect.element(page.getByText(/couldn’t upload/)).toBeVisible();

    await setFaults({});
    // The first 20 bytes of the image are enough to upload but not to decode, so the failure
    // arises in the cropper.
    camera.getPictureFromCamera.mockResolvedValueOnce((await photo()).slice(0, 20));
    await button('Take a photo').click();
    await expect.element(page.getByText(/can’t open this picture/)).toBeVisible();
    await expect.element(button('Done')).toBeDisabled();
  });
});
