import type { DocumentDto } from '#api/shared-records';

export interface ShowDocumentRequest {
  readonly document: DocumentDto;
  readonly title: string;
  /** Without its ending; the title when missing. */
  readonly filename?: string;
  /** The documents among which the reader can move; only this one when missing. */
  readonly allDocuments?: DocumentDto[];
}

/** Opens what a practice has sent, whatever kind of document it is. */
export abstract class DocumentViewerService {
  abstract show(request: ShowDocumentRequest): void;
}
