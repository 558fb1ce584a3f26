/*
 * Puts the core-data form dialog to use for a new patient and stores what it yields. The inner
 * dialog emits a function that reads the form, `createPatient` wraps it in a task, and
 * `closeAfter` gets that task together with the output for the new id. No patient id is bound, so
 * the inner dialog keeps its null and treats the patient as new.
 */
import { Component, inject, input, output, viewChild } from '@angular/core';
import type { PatientUpdateModel } from '#api/shared-records';
import { MixinBase } from '#base/mixin-base';
import { PatientService } from '#core/contracts/patient-service';
import type { FormConfig } from '#core/validation/form-config';
import { withDialog } from '#design-system/dialog/with-dialog';
import PatientCoreDataFormDialogComponent from '../core-data-dialog/patient-core-data-form-dialog';

/** Creates an animal or a livestock group. The frame and the save state are the core-data dialog's. */
@Component({
  selector: 'kal-add-patient-dialog',
  imports: [PatientCoreDataFormDialogComponent],
  template: `
    <kal-patient-core-data-form-dialog
      title="kalmio.ui.shared.kal.kal-patient-core-data.add-patient-headline"
      [animalFormConfig]="animalFormConfig()"
      [livestockFormConfig]="livestockFormConfig()"
      (saveButtonPressed)="createPatient($event)"
      (onClose)="onClose.emit()"
    />
  `,
  outputs: ['onClose'],
})
export default class AddPatientDialogComponent extends withDialog(MixinBase) {
  private readonly patientService = inject(PatientService);

  readonly animalFormConfig = input<FormConfig>({});
  readonly livestockFormConfig = input<FormConfig>({});

  /** The id of the new patient. */
  readonly saved = output<string>();

  readonly dialog = viewChild(PatientCoreDataFormDialogComponent);

  protected createPatient(read: () => PatientUpdateModel): void {
    // The form is read inside the task, so a repeated save takes its current values. Called
    // without an argument, `read` has no stored record to merge with. As the function is async, a
    // failure while reading also becomes a rejected promise, just like a failed `add`.
    const create = async () => (await this.patientService.add(read())).patientId;
    void this.dialog()?.closeAfter(create, this.saved);
  }
}
