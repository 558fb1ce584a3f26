import type { DocumentDto } from '#api/shared-records';

export abstract class PdfViewerService {
  abstract showPdf(document: DocumentDto, title: string, fileName: string): void;
  /** Saves the document that was shown last; so do the next two speak of it. */
  abstract downloadPdf(): void;
  abstract getBlob(): Blob | null;
  abstract getPdfFileName(): string;
}
