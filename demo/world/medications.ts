/*
 * Keeps an owner's medications beside the papers that name them. Adding a paper builds its source
 * with a PDF, files the medications that are not known yet, and then stores a record tying the
 * source to the medication ids. The details go the other way and pick medications by those ids.
 */
import type {
  MedicationDto,
  MedicationSourceDetailsDto,
  MedicationSourceDto,
} from '#api/medication';
import type { Paper } from '../documents/pdf.ts';
import { addPdf } from './documents.ts';
import type { World } from './world.ts';

/** A paper of a practice and the medications that it names. */
export interface MedicationSourceRecord {
  readonly source: MedicationSourceDto;
  readonly medicationIds: string[];
}

export type MedicationDraft = Pick<
  MedicationDto,
  'id' | 'text' | 'patientId' | 'veterinarianId' | 'medicationTypeId' | 'treatmentDateUtc'
> &
  Partial<MedicationDto>;

interface SourceDraft {
  readonly medicationSourceTypeId: string;
  readonly createdUtc: string;
  readonly veterinarianId: string;
  readonly paper: Omit<Paper, 'sender'>;
  readonly medications: readonly MedicationDraft[];
  readonly attachedMessage?: MedicationSourceDto['attachedMessage'];
}

/** Stores a paper with its medications; one that is already known keeps its first paper. */
export function addMedicationSource(
  world: World,
  owner: { readonly id: string },
  { medications, paper, attachedMessage = null, ...draft }: SourceDraft,
): MedicationSourceRecord {
  const source: MedicationSourceDto = {
    id: world.newId(),
    medicationSourceTypeId: draft.medicationSourceTypeId,
    document: addPdf(world, owner, draft, paper),
    attachedMessage,
  };
  const known = world.medications.of(owner);
  for (const medication of medications) {
    // New entries join this same list, so an id repeated within one paper is stored once. If paper
    // A names m1 and m2, and B names m2 and m3, B adds only m3.
    if (known.some(({ id }) => id === medication.id)) continue;
    known.push({
      amount: null,
      unit: null,
      usageInstructions: null,
      remarks: null,
      notes: [],
      lumoProductId: null,
      firstSeen: source,
      ...medication,
    });
  }
  // The ids come from the draft, so medications known before are listed too.
  const record = { source, medicationIds: medications.map(({ id }) => id) };
  world.medicationSources.of(owner).push(record);
  return record;
}

export function toSourceDetails(
  { source, medicationIds }: MedicationSourceRecord,
  medications: readonly MedicationDto[],
): MedicationSourceDetailsDto {
  return {
    medicationSource: source,
    medications: medications.filter(({ id }) => medicationIds.includes(id)),
  };
}
