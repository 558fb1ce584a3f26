/*
 * Builds a function that opens the core-data dialog for a patient and writes the owner's changes
 * back. The injections happen when it is built, so the returned function can be called later from
 * an event handler.
 */
import { inject } from '@angular/core';
import { PatientService } from '#core/contracts/patient-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { FormConfig } from '#core/validation/form-config';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

/**
 * The promise settles once the dialog is open and connected, not when the data are stored.
 */
export type EditCoreData = (
  patient: PatientModel,
  constraints: readonly [animal: FormConfig, livestock: FormConfig],
) => Promise<void>;

/**
 * Lets the owner edit a patient's core data, and stores them. The result arrives on
 * `PatientService.onPatientsChanged`. Needs an injection context.
 */
export function coreDataEditor(): EditCoreData {
  const patientService = inject(PatientService);
  const openDialog = dialogOpener();

  return async ({ patientId }, [animalFormConfig, livestockFormConfig]) => {
    const dialog = await openDialog(
      () => import('./core-data-dialog/patient-core-data-form-dialog'),
      () => ({ patientId, animalFormConfig, livestockFormConfig }),
    );
    dialog?.events.saveButtonPressed.subscribe((applyChanges) => {
      void dialog.instance.closeAfter(async () => {
        // The record is read afresh at the save, so that the changes are laid over what is stored
        // by now and not over the patient passed in. Both calls sit in one task, so a failed read
        // prevents the update.
        const stored = await patientService.getPatientWithPatientId(patientId);
        await patientService.update(applyChanges(stored), patientId);
      });
    });
  };
}
