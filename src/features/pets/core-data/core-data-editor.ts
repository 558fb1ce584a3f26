import { inject } from '@angular/core';
import type { PatientUpdateModel } from '#api/shared-records';
import { PatientService } from '#core/contracts/patient-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { FormConfig } from '#core/validation/form-config';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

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

  return async (patient, [animalFormConfig, livestockFormConfig]) => {
    const dialog = await openDialog(
      () =>
        import('./core-data-dialog/patient-core-data-form-dialog').then(
          (file) => file.PatientCoreDataFormDialogComponent,
        ),
      () => ({ patient, animalFormConfig, livestockFormConfig }),
    );
    dialog?.events.saveButtonPressed.subscribe((update) => {
      const body = keepStockSize(update, patient);
      void dialog.instance.closeAfter(() => patientService.update(body, patient.patientId));
    });
  };
}

/** The backend replaces the whole record, and the form has no field for the size of a livestock group. */
function keepStockSize(update: PatientUpdateModel, patient: PatientModel): PatientUpdateModel {
  if (!update.livestockSpecificData) return update;
  const sizeOfStock = patient.livestockSpecificData?.sizeOfStock;
  return { ...update, livestockSpecificData: { ...update.livestockSpecificData, sizeOfStock } };
}
