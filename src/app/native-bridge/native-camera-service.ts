import { Injectable } from '@angular/core';
import type { CameraPermissionType, CameraSource } from '@capacitor/camera';
import { CameraService } from '#core/contracts/camera-service';

@Injectable()
export class NativeCameraService extends CameraService {
  getPictureFromCamera = () => this.getPicture('camera', 'CAMERA');
  getPictureFromMediaLibrary = () => this.getPicture('photos', 'PHOTOS');

  async urlToBlob(url: string): Promise<Blob> {
    return (await fetch(url)).blob();
  }

  private async getPicture(
    permission: CameraPermissionType,
    source: `${CameraSource}`,
  ): Promise<Blob> {
    const { Camera, CameraResultType } = await import('@capacitor/camera');
    const answer = await Camera.requestPermissions({ permissions: [permission] });
    if (answer[permission] === 'denied') throw new Error('Permission was denied');

    const { dataUrl } = await Camera.getPhoto({
      quality: 90,
      allowEditing: false,
      resultType: CameraResultType.DataUrl,
      source: source as CameraSource,
    });
    if (!dataUrl) throw new Error('got no data');
    return this.urlToBlob(dataUrl);
  }
}
