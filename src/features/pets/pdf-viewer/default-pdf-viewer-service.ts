/*
 * Fetches a PDF, keeps it as the one current file and opens the viewer dialog on it. `showPdf`
 * loads the dialog's code and the bytes side by side, and `keep` then stores the blob with an
 * object URL, which the dialog receives. `downloadPdf`, `getBlob` and `getPdfFileName` work on
 * that stored file, so they have something to offer only after `keep` has run.
 */
import { inject, Injectable } from '@angular/core';
import { DocumentBackendService } from '#api/document';
import type { DocumentDto } from '#api/shared-records';
import { safeFileName } from '#base/safe-file-name';
import { PdfViewerService } from '#core/contracts/pdf-viewer-service';
import { BackendSession } from '#core/services/backend-session';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

/** Downloads a PDF and opens it. The file stays available until the next one replaces it. */
@Injectable()
export class DefaultPdfViewerService extends PdfViewerService {
  private readonly documentBackendService = inject(DocumentBackendService);
  private readonly session = inject(BackendSession);
  private readonly openDialog = dialogOpener();

  /**
   * Blob and URL are set together, so the URL always belongs to this blob. Undefined until the
   * first PDF is shown.
   */
  private current?: { readonly blob: Blob; readonly url: string };
  private fileName = 'document';

  showPdf({ id }: DocumentDto, title: string, fileName: string): void {
    let blob: Blob;
    void this.openDialog(
      async () => {
        // The three loads run at the same time, and if one fails, the whole step rejects. The
        // library's module is not picked from the result; importing it is enough.
        const [file, document] = await Promise.all([
          import('./pdf-viewer-dialog'),
          this.fetchPdf(id),
          // Named here, the library gets a chunk of its own, which loads beside the dialog's.
          import('pdfjs-dist/legacy/build/pdf.mjs'),
        ]);
        // The function below that creates the inputs reads this variable, so it must not run
        // before this step is done.
        blob = document;
        return file;
      },
      () => ({ pdfUrl: this.keep(blob, fileName), dialogTitleResourceKey: title }),
    );
  }

  /**
   * The link is never added to the page; clicking it is enough to start the download under the
   * stored name.
   */
  downloadPdf(): void {
    if (!this.current) return;
    const link = document.createElement('a');
    link.href = this.current.url;
    link.download = this.fileName;
    link.click();
  }

  getBlob(): Blob | null {
    return this.current?.blob ?? null;
  }

  getPdfFileName(): string {
    return this.fileName;
  }

  private async fetchPdf(documentId: string): Promise<Blob> {
    const base64 = await this.session.promise((...session) =>
      this.documentBackendService.downloadDocument(documentId, ...session),
    );
    // `atob` gives a string with one character per byte, so each character code is a byte: "%PDF"
    // becomes 37, 80, 68, 70.
    const text = atob(base64);
    // For a scan of several megabytes a loop is many times faster than `Uint8Array.from`.
    const bytes = new Uint8Array(text.length);
    for (let index = 0; index < text.length; index++) bytes[index] = text.charCodeAt(index);
    return new Blob([bytes], { type: 'application/pdf' });
  }

  /**
   * An object URL holds its blob in memory until it is revoked, so the old one is released first.
   * From then on the previous URL no longer opens.
   */
  private keep(blob: Blob, fileName: string): string {
    if (this.current) URL.revokeObjectURL(this.current.url);
    this.current = { blob, url: URL.createObjectURL(blob) };
    if (fileName) this.fileName = safeFileName(fileName);
    return this.current.url;
  }
}
