import type { ActivityStreamReferences } from '#api/activity-stream-records';
import { PatientModel } from '#core/models/patients/patient-model';
import type { ReferencedData } from '#core/models/referenced-data';

/** Turns the timeline's maps of referenced records into the lists that plan and task models are built from. */
export function referencedDataLists(
  references: ActivityStreamReferences,
): Required<Omit<ReferencedData, 'plans'>> {
  return {
    veterinarians: Object.values(references.referencedVeterinarians),
    medications: Object.values(references.referencedMedications),
    patients: Object.values(references.referencedPatients).map(
      (patient) => new PatientModel(patient),
    ),
    appointments: Object.values(references.referencedAppointments),
    medicationUnits: Object.values(references.referencedMedicationUnits),
    medicationRoutesOfAdministration: Object.values(references.referencedRouteOfAdministrations),
  };
}
