import { inject, Injectable } from '@angular/core';
import { DocumentType } from '#api/enumerations';
import {
  DocumentViewerService,
  type ShowDocumentRequest,
} from '../../contracts/document-viewer-service';
import { MediaViewerService } from '../../contracts/media-viewer-service';
import { PdfViewerService } from '../../contracts/pdf-viewer-service';

@Injectable()
export class DefaultDocumentViewerService extends DocumentViewerService {
  private readonly pdfViewerService = inject(PdfViewerService);
  private readonly mediaViewerService = inject(MediaViewerService);

  show({
    document,
    title,
    filename = title,
    allDocuments = [document],
  }: ShowDocumentRequest): void {
    if (document.documentType === DocumentType.Pdf) {
      this.pdfViewerService.showPdf(document, title, `${filename}.pdf`);
    } else {
      this.mediaViewerService.showMedia(title, allDocuments, document.id);
    }
  }
}
