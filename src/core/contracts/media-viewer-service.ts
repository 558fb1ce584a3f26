import type { DocumentDto } from '#api/shared-records';

export abstract class MediaViewerService {
  abstract showMedia(title: string, documents: DocumentDto[], startDocumentId: string): void;
}
