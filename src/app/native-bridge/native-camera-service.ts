import { Injectable } from '@angular/core';
import type { CameraPermissionType, CameraPlugin, MediaResult } from '@capacitor/camera';
import { CameraService } from '#core/contracts/camera-service';

const QUALITY = { quality: 90 };

@Injectable()
export class NativeCameraService extends CameraService {
  getPictureFromCamera = () => this.getPicture('camera', (camera) => camera.takePhoto(QUALITY));

  getPictureFromMediaLibrary = () =>
    this.getPicture(
      'photos',
      async (camera) => (await camera.chooseFromGallery(QUALITY)).results[0],
    );

  async urlToBlob(url: string): Promise<Blob> {
    return (await fetch(url)).blob();
  }

  private async getPicture(
    permission: CameraPermissionType,
    choose: (camera: CameraPlugin) => Promise<MediaResult | undefined>,
  ): Promise<Blob> {
    const { Camera } = await import('@capacitor/camera');
    const answer = await Camera.requestPermissions({ permissions: [permission] });
    if (answer[permission] === 'denied') throw new Error('Permission was denied');

    // The phone serves the file to its web view under this address.
    const address = (await choose(Camera))?.webPath;
    if (!address) throw new Error('got no data');
    return this.urlToBlob(address);
  }
}
