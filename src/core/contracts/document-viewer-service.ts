import type { DocumentDto } from '#api/shared-records';

export interface ShowDocumentRequest {
  readonly document: DocumentDto;
  readonly title: string;
  /** The file name without its extension; defaults to the title. */
  readonly filename?: string;
  /** The documents among which the reader can move; only this one when missing. */
  readonly allDocuments?: DocumentDto[];
}

/** Opens what a practice has sent, whatever kind of document it is. */
export abstract class DocumentViewerService {
  abstract show(request: ShowDocumentRequest): void;
}
