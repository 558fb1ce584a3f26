import { Camera, type MediaResult } from '@capacitor/camera';
import { NativeCameraService } from './native-camera-service';

vi.mock('@capacitor/camera', () => ({
  Camera: { requestPermissions: vi.fn(), takePhoto: vi.fn(), chooseFromGallery: vi.fn() },
}));

describe('camera', () => {
  const photo = (webPath?: string) => ({ webPath, saved: false }) as MediaResult;
  const service = new NativeCameraService();

  it('takes a picture from where the owner allows it', async () => {
    // Only the requested permission matters, and limited access to the library counts as granted.
    vi.mocked(Camera.requestPermissions).mockResolvedValue({ camera: 'denied', photos: 'limited' });
    vi.mocked(Camera.chooseFromGallery).mockResolvedValue({
      results: [photo('data:image/jpeg;base64,SGk=')],
    });

    const picture = await service.getPictureFromMediaLibrary();
    expect([picture.type, await picture.text()]).toEqual(['image/jpeg', 'Hi']);
    expect(Camera.chooseFromGallery).toHaveBeenCalledExactlyOnceWith({ quality: 90 });
    await expect(service.getPictureFromCamera()).rejects.toThrow('Permission was denied');
    expect(Camera.takePhoto).not.toHaveBeenCalled();
  });

  it('fails without a picture, instead of delivering an empty one', async () => {
    vi.mocked(Camera.requestPermissions).mockResolvedValue({
      camera: 'granted',
      photos: 'granted',
    });
    vi.mocked(Camera.takePhoto).mockResolvedValue(photo());
    await expect(service.getPictureFromCamera()).rejects.toThrow('got no data');
    vi.mocked(Camera.chooseFromGallery).mockResolvedValue({ results: [] });
    await expect(service.getPictureFromMediaLibrary()).rejects.toThrow('got no data');
  });
});
