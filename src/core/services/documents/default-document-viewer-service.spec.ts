import { TestBed } from '@angular/core/testing';
import { DocumentType } from '#api/enumerations';
import type { DocumentDto } from '#api/shared-records';
import { DocumentViewerService } from '../../contracts/document-viewer-service';
import { MediaViewerService } from '../../contracts/media-viewer-service';
import { PdfViewerService } from '../../contracts/pdf-viewer-service';
import { DefaultDocumentViewerService } from './default-document-viewer-service';

it('opens each document in the viewer for its kind', () => {
  const [showPdf, showMedia] = [vi.fn(), vi.fn()];
  TestBed.configureTestingModule({
    providers: [
      { provide: DocumentViewerService, useClass: DefaultDocumentViewerService },
      { provide: PdfViewerService, useValue: { showPdf } },
      { provide: MediaViewerService, useValue: { showMedia } },
    ],
  });
  const viewer = TestBed.inject(DocumentViewerService);
  const pdf = { id: 'pdf', documentType: DocumentType.Pdf } as DocumentDto;
  const image = { id: 'x-ray', documentType: DocumentType.QuillmarkViewer } as DocumentDto;
  viewer.show({ document: pdf, title: 'Invoice' });
  viewer.show({ document: pdf, title: 'Invoice', filename: '2025-17' });
  viewer.show({ document: image, title: 'X-ray' });
  viewer.show({ document: image, title: 'X-ray', allDocuments: [pdf, image] });
  expect(showPdf.mock.calls).toEqual([
    [pdf, 'Invoice', 'Invoice.pdf'],
    [pdf, 'Invoice', '2025-17.pdf'],
  ]);
  expect(showMedia.mock.calls).toEqual([
    ['X-ray', [image], 'x-ray'],
    ['X-ray', [pdf, image], 'x-ray'],
  ]);
});
