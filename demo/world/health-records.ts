/*
 * Files a new health record under an owner: the draft is completed with defaults, wrapped in a
 * package of its own and appended to the owner's packages.
 */
import type { AttachedMessageDto } from '#api/shared-records';
import type { HealthRecordDto } from '#api/health-record';
import type { World } from './world.ts';

/** The health records that a practice has sent together for an animal. */
export interface HealthRecordPackage {
  readonly id: string;
  readonly patientId: string;
  readonly records: HealthRecordDto[];
  readonly attachedMessage: AttachedMessageDto | null;
}

/**
 * The picked fields are required because `addHealthRecord` has no default for them.
 */
type RecordDraft = Pick<
  HealthRecordDto,
  'veterinarianId' | 'lastDateTimeLocal' | 'lastShortReport' | 'lastIndexCard'
> &
  Partial<HealthRecordDto>;

export function addHealthRecord(
  world: World,
  owner: { readonly id: string },
  patientId: string,
  draft: RecordDraft,
  attachedMessage: AttachedMessageDto | null = null,
): HealthRecordPackage {
  // The draft is spread last, so that any field it names replaces the default above it, including
  // the new identifier.
  const record: HealthRecordDto = {
    ids: [world.newId()],
    createdDateTimeUtc: draft.lastDateTimeLocal,
    lastEmployee: null,
    examinations: [],
    imagingDiagnostics: null,
    documents: null,
    findingSheets: null,
    electrocardiograms: null,
    ...draft,
  };
  const sent = { id: world.newId(), patientId, records: [record], attachedMessage };
  world.healthRecordPackages.of(owner).push(sent);
  return sent;
}
