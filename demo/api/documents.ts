/*
 * Serves an owner's documents and health records. Access to a single document goes through
 * findDocument, which searches only what belongs to the owner and refuses the rest with 404. The
 * record it returns holds the document that clients see and, for some, the paper from which a PDF
 * is created on download.
 */
import { z } from 'zod';
import type { DocumentBackendService } from '#api/document';
import type { HealthRecordBackendService } from '#api/health-record';
import { createPdf } from '../documents/pdf.ts';
import { openViewer } from '../documents/viewer.ts';
import type { DocumentRecord } from '../world/documents.ts';
import { type ApiRequest, type Operations, refuse } from './operations.ts';

function findDocument({ world, owner }: ApiRequest<unknown>, id: string): DocumentRecord {
  const found = world.documents.of(owner).find(({ document }) => document.id === id);
  return found ?? refuse(404, `the owner has no document ${id}`);
}

export const documents: Operations<DocumentBackendService> = {
  createViewerUrl: {
    endpoint: 'POST /api/document/viewer',
    body: z.array(z.guid()).min(1),
    query: ['startDocumentId', 'documentMode', 'darkTheme'],
    answer(request) {
      const { world, body, one, optional } = request;
      if (!['true', 'false'].includes(one('documentMode'))) refuse(400, 'documentMode is no flag');
      // The viewer gets a position instead of an id, so the start document has to be among those
      // in the body. Position 0 is valid, hence the test for a negative number.
      const start = body.indexOf(one('startDocumentId'));
      if (start < 0) refuse(400, 'startDocumentId is none of the documents');
      // The order of the body is kept, which makes the position found above fit this list. One
      // unknown id refuses the whole request.
      const shown = body.map((id) => findDocument(request, id).document);
      return { url: openViewer(world, shown, start, optional('darkTheme') === 'true') };
    },
  },
  downloadDocument: {
    endpoint: 'GET /api/document/download/{documentId}',
    answer(request) {
      const { paper } = findDocument(request, request.path['documentId']);
      // The document exists but has no paper to print, so this is a 400 and not a 404.
      if (!paper) refuse(400, 'only PDF documents can be downloaded');
      return createPdf(paper).toString('base64');
    },
  },
  get: {
    endpoint: 'GET /api/document',
    answer: ({ world, owner }) => world.documents.of(owner).map(({ document }) => document),
  },
  getById: {
    endpoint: 'GET /api/document/{id}',
    answer: (request) => findDocument(request, request.path['id']).document,
  },
};

export const healthRecords: Operations<HealthRecordBackendService> = {
  getByPatientId: {
    endpoint: 'GET /api/healthrecord',
    query: ['patientId'],
    // The sort works in place, but on the new array made by flatMap, so the stored packages keep
    // their order. Comparing b with a puts the latest record first.
    answer: ({ world, owner, one }) =>
      world.healthRecordPackages
        .of(owner)
        .filter(({ patientId }) => patientId === one('patientId'))
        .flatMap(({ records }) => records)
        .sort((a, b) => b.lastDateTimeLocal.localeCompare(a.lastDateTimeLocal)),
  },
};
