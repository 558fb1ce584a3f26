import type { DocumentDto } from '#api/shared-records';

export abstract class PdfViewerService {
  abstract showPdf(document: DocumentDto, title: string, fileName: string): void;
  /** Saves the PDF that was shown last. `getBlob` and `getPdfFileName` refer to the same one. */
  abstract downloadPdf(): void;
  abstract getBlob(): Blob | null;
  abstract getPdfFileName(): string;
}
