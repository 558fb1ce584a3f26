import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type SessionToken } from './rest-backend-service';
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
      body,
      apiVersion,
      authorization,
      query: { startDocumentId, documentMode, darkTheme },
    });
  }

  /** The bytes of a PDF document in Base64. */
  downloadDocument(
    documentId: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<string> {
    return this.request('GET /api/document/download/{documentId}', 'downloadDocument', {
      path: { documentId },
      apiVersion,
      authorization,
    });
  }

  get(apiVersion: string, authorization: SessionToken): Observable<DocumentDto[]> {
    return this.request('GET /api/document', 'get', { apiVersion, authorization });
  }

  getById(id: string, apiVersion: string, authorization: SessionToken): Observable<DocumentDto> {
    return this.request('GET /api/document/{id}', 'getById', {
      path: { id },
      apiVersion,
      authorization,
    });
  }
}
