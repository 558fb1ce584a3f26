/*
 * Builds the `LoadedData` objects for an animal's additional details and for its choice of
 * practices. Each function takes its services at once and leaves the requests to a loader that
 * receives the patient id. The details pass through `sortDetails` before they become the loaded
 * value.
 */
import { inject } from '@angular/core';
import type {
  PatientAdditionalDetails,
  PrimaryAndEmergencyVeterinarians,
} from '#api/patient-records';
import type { VeterinarianListDto } from '#api/veterinarian';
import { SortComparers } from '#base/sort-comparers';
import { PatientService } from '#core/contracts/patient-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/** An animal's stays abroad and notes. Needs an injection context. */
export function loadAdditionalDetails(
  patientId: () => string,
): LoadedData<PatientAdditionalDetails> {
  // Injected here and not in the loader, which can run after the injection context has ended.
  const patientService = inject(PatientService);
  return new LoadedData(
    (id) => patientService.getPatientExtendedMedicalData(id).then(sortDetails),
    patientId,
  );
}

/**
 * Returns a copy with sorted lists; `toSorted` leaves the arrays of the given details in their
 * order.
 */
export const sortDetails = (details: PatientAdditionalDetails): PatientAdditionalDetails => ({
  ...details,
  notes: details.notes.toSorted(SortComparers.byDate),
  nonDomesticTravels: details.nonDomesticTravels.toSorted(SortComparers.bySortOrder),
});

interface PracticeChoice {
  /** The practices to choose from. */
  readonly available: VeterinarianListDto;
  readonly chosen: PrimaryAndEmergencyVeterinarians;
}

/** The practices that usually treat an animal, and those for emergencies. Needs an injection context. */
export function loadPracticeChoice(patientId: () => string): LoadedData<PracticeChoice> {
  const patientService = inject(PatientService);
  const veterinarianService = inject(VeterinarianService);
  return new LoadedData(async (id) => {
    // Both requests run side by side, and if either fails the whole load fails, so a choice
    // without its list does not occur.
    const [available, chosen] = await Promise.all([
      veterinarianService.getVeterinarianList(),
      patientService.getPrimaryAndEmergencyVeterinarians(id),
    ]);
    return { available, chosen };
  }, patientId);
}
