import { inject, Injectable } from '@angular/core';
import { ImageBackendService } from '#api/image';
import type { TemporaryImage } from '#api/shared-records';
import { LoggingService } from '#base/logging-service';
import { toDataUrl } from '#base/to-data-url';
import { ImageService } from '../../contracts/image-service';
import { BackendSession } from '../backend-session';

@Injectable()
export class DefaultImageService extends ImageService {
  private readonly session = inject(BackendSession);
  private readonly imageBackendService = inject(ImageBackendService);
  private readonly log = inject(LoggingService);

  async blobToBase64(blob: Blob): Promise<string> {
    const dataUrl = await toDataUrl(blob);
    return `"${dataUrl.slice(dataUrl.indexOf(',') + 1)}"`;
  }

  async saveTemporaryImage(blob: Blob): Promise<TemporaryImage> {
    const content = await this.blobToBase64(blob);
    return this.session.promise((...session) =>
      this.imageBackendService.saveTemporaryImage(content, ...session),
    );
  }

  async deleteTemporaryImage({ temporaryId }: TemporaryImage): Promise<void> {
    try {
      await this.session.promise((...session) =>
        this.imageBackendService.deleteTemporaryImage(temporaryId, ...session),
      );
    } catch (error) {
      this.log.error('temporary image not deleted', error);
    }
  }
}
