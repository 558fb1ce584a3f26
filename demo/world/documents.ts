/*
 * Files documents under an owner in two kinds: PDFs, whose content is kept as a paper beside the
 * record, and pictures for the viewer, which have none. Both functions store the entry and return
 * just the document, so that the caller can refer to it.
 */
import { DocumentType } from '#api/enumerations';
import type { DocumentDto } from '#api/shared-records';
import type { Paper } from '../documents/pdf.ts';
import { picture } from '../pictures/pictures.ts';
import { findPractice } from './practices.ts';
import type { World } from './world.ts';

export interface DocumentRecord {
  readonly document: DocumentDto;
  /** The content of a PDF document. */
  readonly paper: Paper | null;
}

type Source = Pick<DocumentDto, 'createdUtc' | 'veterinarianId'>;

export function addPdf(
  world: World,
  owner: { readonly id: string },
  { createdUtc, veterinarianId }: Source,
  paper: Omit<Paper, 'sender'>,
): DocumentDto {
  const document: DocumentDto = {
    id: world.newId(),
    documentType: DocumentType.Pdf,
    createdUtc,
    veterinarianId,
    image: picture('page-facing-up'),
  };
  // The sender's name comes from the practice, so callers can't pass one; an unknown practice
  // leaves it empty.
  const sender = findPractice(veterinarianId)?.clinicName ?? '';
  world.documents.of(owner).push({ document, paper: { sender, ...paper } });
  return document;
}

/** A picture such as an X-ray, which opens in the document viewer. */
export function addMedium(
  world: World,
  owner: { readonly id: string },
  { createdUtc, veterinarianId }: Source,
  scene: string,
): DocumentDto {
  const document: DocumentDto = {
    id: world.newId(),
    documentType: DocumentType.QuillmarkViewer,
    createdUtc,
    veterinarianId,
    image: picture(scene),
  };
  // The null paper marks that there is no PDF content; the scene lives on in the image alone.
  world.documents.of(owner).push({ document, paper: null });
  return document;
}
