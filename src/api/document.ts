import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';
import type { DocumentDto } from './shared-records';

export interface ViewerAddress {
  url: string;
}

/** The documents and pictures that practices share. */
@Service()
export class DocumentBackendService extends RestBackendService {
  /** The address of a page that shows the documents, beginning with `startDocumentId`. */
  createViewerUrl(
    body: readonly string[],
    apiVersion: string,
    authorization: SessionToken,
    startDocumentId: string,
    documentMode: boolean,
    darkTheme?: boolean,
  ): Observable<ViewerAddress> {
    return this.request('POST /api/document/viewer', 'createViewerUrl', {
      session: [apiVersion, authorization],
      body,
      query: { startDocumentId, documentMode, darkTheme },
    });
  }

  /** The bytes of a PDF document in Base64. */
  downloadDocument(documentId: string, ...session: Session): Observable<string> {
    return this.request('GET /api/document/download/{documentId}', 'downloadDocument', {
      session,
      path: { documentId },
    });
  }

  get(...session: Session): Observable<DocumentDto[]> {
    return this.request('GET /api/document', 'get', { session });
  }

  getById(id: string, ...session: Session): Observable<DocumentDto> {
    return this.request('GET /api/document/{id}', 'getById', { session, path: { id } });
  }
}
