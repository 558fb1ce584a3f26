import { Camera, type Photo } from '@capacitor/camera';
import { NativeCameraService } from './native-camera-service';

vi.mock('@capacitor/camera', () => ({
  CameraResultType: { DataUrl: 'dataUrl' },
  Camera: { requestPermissions: vi.fn(), getPhoto: vi.fn() },
}));

describe('camera', () => {
  const photo = (dataUrl?: string): Photo => ({ dataUrl, format: 'jpeg', saved: false });
  const service = new NativeCameraService();

  it('takes a picture from where the owner allows it', async () => {
    // Only the requested permission matters, and limited access to the library counts as granted.
    vi.mocked(Camera.requestPermissions).mockResolvedValue({ camera: 'denied', photos: 'limited' });
    vi.mocked(Camera.getPhoto).mockResolvedValue(photo('data:image/jpeg;base64,SGk='));

    const picture = await service.getPictureFromMediaLibrary();
    expect([picture.type, await picture.text()]).toEqual(['image/jpeg', 'Hi']);
    expect(Camera.getPhoto).toHaveBeenCalledExactlyOnceWith({
      quality: 90,
      allowEditing: false,
      resultType: 'dataUrl',
      source: 'PHOTOS',
    });
    await expect(service.getPictureFromCamera()).rejects.toThrow('Permission was denied');
    expect(Camera.getPhoto).toHaveBeenCalledOnce();
  });

  it('fails without a picture, instead of delivering an empty one', async () => {
    vi.mocked(Camera.requestPermissions).mockResolvedValue({ camera: 'granted', photos: 'prompt' });
    vi.mocked(Camera.getPhoto).mockResolvedValue(photo());
    await expect(service.getPictureFromCamera()).rejects.toThrow('got no data');
  });
});
