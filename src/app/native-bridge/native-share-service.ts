import { Injectable } from '@angular/core';
import { safeFileName } from '#base/safe-file-name';
import { toDataUrl } from '#base/to-data-url';
import { ShareService } from '#core/contracts/share-service';

/** How the phones report that the owner closed the share sheet. */
const CANCELLED_MESSAGE = /\bcancell?ed\b/i;

@Injectable()
export class NativeShareService extends ShareService {
  blobToBase64 = toDataUrl;

  async share(fileName: string, blob: Blob): Promise<void> {
    const [{ Directory, Filesystem }, { Share }] = await Promise.all([
      import('@capacitor/filesystem'),
      import('@capacitor/share'),
    ]);
    const path = safeFileName(fileName);
    const file = { path, directory: Directory.Cache };
    await Filesystem.writeFile({ ...file, data: await this.blobToBase64(blob) });
    const { uri } = await Filesystem.getUri(file);
    try {
      await Share.share({ title: path, text: path, url: uri });
    } catch (error) {
      if (!(error instanceof Error && CANCELLED_MESSAGE.test(error.message))) throw error;
    }
  }
}
