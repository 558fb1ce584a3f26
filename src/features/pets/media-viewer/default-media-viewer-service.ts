/*
 * Asks the backend for the address of a viewer page and shows that page in a dialog whose code is
 * loaded on demand. `showMedia` gives the opener two functions: the first loads the dialog and
 * requests the address side by side, the second supplies the inputs. The address must pass the
 * protocol check before it is marked as acceptable for a frame.
 */
import { inject, Injectable } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { DocumentBackendService } from '#api/document';
import type { DocumentDto } from '#api/shared-records';
import { MediaViewerService } from '#core/contracts/media-viewer-service';
import { ThemeService } from '#core/contracts/theme-service';
import { BackendSession } from '#core/services/backend-session';
import { hasHttpProtocol } from '#core/validation/web-address';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

/** Opens documents that are no PDF, such as X-rays, in the viewer page that the backend names. */
@Injectable()
export class DefaultMediaViewerService extends MediaViewerService {
  private readonly documentBackendService = inject(DocumentBackendService);
  private readonly session = inject(BackendSession);
  private readonly themeService = inject(ThemeService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly openDialog = dialogOpener();

  showMedia(title: string, documents: DocumentDto[], startDocumentId: string): void {
    // Filled by the first function and read by the second, so the inputs must not be built before
    // the loading has finished.
    let mediaUrl: SafeResourceUrl;
    void this.openDialog(
      async () => {
        // Either failure rejects the whole step, so a dialog without an address is never handed
        // on.
        const [file, url] = await Promise.all([
          import('./media-viewer-dialog'),
          this.fetchViewerUrl(documents, startDocumentId),
        ]);
        mediaUrl = url;
        return file;
      },
      () => ({ mediaUrl, title }),
    );
  }

  private async fetchViewerUrl(
    documents: DocumentDto[],
    startId: string,
  ): Promise<SafeResourceUrl> {
    const ids = documents.map(({ id }) => id);
    const isDark = this.themeService.darkSchemePreference;
    const { url } = await this.session.promise((...session) =>
      this.documentBackendService.createViewerUrl(ids, ...session, startId, false, isDark),
    );
    // A frame would run a "javascript:" address with the rights of the application.
    if (!hasHttpProtocol(url)) throw new Error('The viewer has no http or https address');
    // Angular rejects a plain string as the source of a frame. This call switches that check off,
    // so the test above has to stay in front of it.
    return this.sanitizer.bypassSecurityTrustResourceUrl(url);
  }
}
