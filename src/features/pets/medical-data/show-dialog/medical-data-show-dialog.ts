import { Component, computed, inject, input } from '@angular/core';
import { PatientService } from '#core/contracts/patient-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiInfoBoxComponent } from '#design-system/info-box/info-box';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { MedicalEntryComponent } from '../entry/medical-entry';
import { CHOICE_FIELDS, nameOfChoice } from '../medical-choice';
import { MEDICAL_LISTS, sortMedicalData } from '../medical-lists';

/** The medical data that the owner keeps for an animal. It loads the record, and saves it when edited. */
@Component({
  selector: 'kal-medical-data-show-dialog',
  imports: [
    KuiDialogComponent,
    KuiHeadlineComponent,
    KuiInfoBoxComponent,
    KuiInfoTextComponent,
    LoadedComponent,
    MedicalEntryComponent,
  ],
  templateUrl: './medical-data-show-dialog.html',
})
export default class MedicalDataShowDialogComponent extends DialogBase {
  private readonly patientService = inject(PatientService);
  private readonly openDialog = dialogOpener();

  readonly patientId = input<string | null>();

  protected readonly lists = MEDICAL_LISTS;
  protected readonly medicalData = new LoadedData(
    (patientId) => this.patientService.getPatientMedicalData(patientId).then(sortMedicalData),
    () => this.patientId() || null,
  ).keepCurrent();
  protected readonly bloodGroup = computed(() =>
    nameOfChoice(this.medicalData.value()?.bloodGroup, CHOICE_FIELDS.bloodGroup),
  );

  protected async editMedicalData(): Promise<void> {
    const patientId = this.patientId() ?? '';
    const dialog = await this.openDialog(
      () => import('../edit-dialog/medical-data-edit-dialog'),
      () => ({ patientId }),
    );
    dialog?.events.saveButtonPressed.subscribe((applyChanges) => {
      void dialog.instance.closeAfter(async () => {
        const stored = await this.patientService.getPatientMedicalData(patientId);
        const saved = sortMedicalData(applyChanges(stored));
        await this.patientService.updateMedicalData(saved);
        this.medicalData.value.set(saved);
      });
    });
  }
}
