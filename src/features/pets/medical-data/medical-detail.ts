import type { SelectValue } from '#design-system/select/select-value';

/** One entry of the medical data as the detail form takes and returns it. */
export interface MedicalDetail {
  /** Absent for a new entry. */
  readonly id?: string;
  readonly firstDetailItem: SelectValue | null;
  /** The donor's blood group; only transfusions have a second choice. */
  readonly secondDetailItem?: SelectValue | null;
  readonly timeStampUtc?: string;
  readonly notes: string | null;
}
