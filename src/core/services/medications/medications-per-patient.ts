/*
 * Turns a flat list of medications into groups by animal, each split into days. The outer function
 * groups and sorts the animals by name, and leaves the order of days and of the medications within
 * a day to the inner one.
 */
import { groupBy, mapByKey, sortBy } from '#base/lists';
import { SortComparers } from '#base/sort-comparers';
import { MedicationsPerPatient } from '../../models/medications/medication-source-detail-view-model';
import type { MedicationViewModel } from '../../models/medications/medication-view-model';
import type { PatientModel } from '../../models/patients/patient-model';

/** The medications of a document by animal and by day, each in the order in which they begin. */
export function groupMedicationsByPatient(
  medications: readonly MedicationViewModel[],
  patients: readonly PatientModel[],
): MedicationsPerPatient[] {
  // An animal that is not in the list keeps its medications. Its group has no patient, and is
  // compared by an empty object below.
  const patientsById = mapByKey(patients, 'patientId');
  const byPatient = groupBy(medications, ({ medicationModel }) => medicationModel.patientId);
  return [...byPatient]
    .map(
      ([patientId, own]) => new MedicationsPerPatient(patientsById.get(patientId), groupByDay(own)),
    )
    .sort((a, b) => SortComparers.byName(a.patient ?? {}, b.patient ?? {}));
}

function groupByDay(medications: readonly MedicationViewModel[]) {
  // The whole date string is the key, so two medications share a day only if their strings are
  // equal.
  const byDay = groupBy(medications, ({ medicationModel }) => medicationModel.treatmentDateUtc);
  // A missing start counts as an empty string, which compares lower than any date text.
  const days = [...byDay].map(([dayString, ofDay]) => ({
    dayString,
    medications: sortBy(
      ofDay,
      ({ medicationModel }) => medicationModel.usageInstructions?.startUtc ?? '',
    ),
  }));
  return sortBy(days, ({ dayString }) => dayString);
}
