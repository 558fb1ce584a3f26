import { Component, inject, input, output, viewChild } from '@angular/core';
import type { PatientUpdateModel } from '#api/shared-records';
import type { DialogComponent } from '#core/contracts/dialog-service';
import { PatientService } from '#core/contracts/patient-service';
import type { FormConfig } from '#core/validation/form-config';
import { PatientCoreDataFormDialogComponent } from '../core-data-dialog/patient-core-data-form-dialog';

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
})
export class AddPatientDialogComponent implements DialogComponent {
  private readonly patientService = inject(PatientService);

  readonly animalFormConfig = input<FormConfig>({});
  readonly livestockFormConfig = input<FormConfig>({});
  readonly hideBackdrop = input(false);

  /** The id of the new patient. */
  readonly saved = output<string>();
  readonly onClose = output();

  private readonly formDialog = viewChild.required(PatientCoreDataFormDialogComponent);

  open(): void {
    this.formDialog().hideBackdrop.set(this.hideBackdrop());
    this.formDialog().open();
  }

  close(): void {
    this.formDialog().close();
  }

  protected createPatient(patient: PatientUpdateModel): void {
    const create = async () => (await this.patientService.add(patient)).patientId;
    void this.formDialog().closeAfter(create, this.saved);
  }
}
