import type { PatientWeight } from '#api/patient-records';
import { isAfterToday } from '#base/dates/current-day';
import { SortComparers } from '#base/sort-comparers';

/** A weight dated in the future by mistake must not set a dose. One of today may have a later time, as a mere day has. */
export const isWeighed = ({ timeStampUtc }: PatientWeight): boolean =>
  !isAfterToday(Date.parse(timeStampUtc));

export const latestWeight = (weights: readonly PatientWeight[]): PatientWeight | null =>
  weights.filter(isWeighed).toSorted(SortComparers.byDate).at(0) ?? null;
