import { TestBed } from '@angular/core/testing';
import { setFaults } from '#api/testing/demo-world';
import { LoggingService } from '#base/logging-service';
import { ImageService } from '../../contracts/image-service';
import { provideDemoSession, startDemoSession } from '../../testing/demo-session';
import { DefaultImageService } from './default-image-service';

const PIXEL =
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

it('uploads a picture and takes it back, without a word when that fails', async () => {
  const error = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideDemoSession(),
      { provide: ImageService, useClass: DefaultImageService },
      { provide: LoggingService, useValue: { error } },
    ],
  });
  await startDemoSession();
  const images = TestBed.inject(ImageService);
  const picture = await (await fetch(`data:image/png;base64,${PIXEL}`)).blob();
  expect(await images.blobToBase64(picture)).toBe(`"${PIXEL}"`);

  const uploaded = await images.saveTemporaryImage(picture);
  expect(uploaded.temporaryId).toBeTruthy();
  await images.deleteTemporaryImage(uploaded);
  expect(error).not.toHaveBeenCalled();
  await setFaults({ failingPath: '/api/user/temp' });
  await images.deleteTemporaryImage(uploaded);
  expect(error).toHaveBeenCalled();
});
