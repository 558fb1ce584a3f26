import { Component, inject, model } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { PatientService } from '#core/contracts/patient-service';
import { ReloadEvent } from '#core/models/events/application-events';
import type { PatientModel } from '#core/models/patients/patient-model';
import { ValidationConstraints } from '#core/validation/validation-constraints';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { coreDataEditor } from '../../core-data/core-data-editor';
import { PatientCoreDataShowComponent } from '../../core-data/core-data-show/patient-core-data-show';
import { PatientDetailsAdditionalNotesShowComponent } from '../notes/patient-details-additional-notes-show';
import { PrimaryAndEmergencyVeterinarianShowComponent } from '../practices/primary-and-emergency-veterinarian-show';
import { PatientDetailsNonDomesticTravelShowComponent } from '../stays-abroad/patient-details-non-domestic-travel-show';
import { DetailsSectionComponent } from './details-section';
import { PatientDetails, type PatientDetailsRecord } from './patient-details';

/** What the owner keeps about an animal besides its medical data. Each section is saved on its own. */
@Component({
  selector: 'kal-patient-details-dialog',
  imports: [
    DetailsSectionComponent,
    KuiDialogComponent,
    LoadedComponent,
    PatientCoreDataShowComponent,
    PatientDetailsAdditionalNotesShowComponent,
    PatientDetailsNonDomesticTravelShowComponent,
    PrimaryAndEmergencyVeterinarianShowComponent,
  ],
  templateUrl: './patient-details-dialog.html',
})
export class PatientDetailsDialogComponent extends DialogBase {
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly openDialog = dialogOpener();
  private readonly editCoreData = coreDataEditor();

  /** From the opener, and then from every change of the owner's animals. */
  readonly patient = model.required<PatientModel>();

  protected readonly details = new PatientDetails(() => this.patient().patientId ?? '');

  constructor() {
    super();
    inject(PatientService)
      .onPatientsChanged()
      .pipe(takeUntilDestroyed())
      .subscribe((patients) =>
        this.patient.update(
          (shown) => patients.find(({ patientId }) => patientId === shown.patientId) ?? shown,
        ),
      );
  }

  override close(): void {
    this.applicationStateService.raiseEventSpecific(new ReloadEvent());
    super.close();
  }

  protected openPatientCoreDataFormDialog(): void {
    void this.editCoreData(this.patient(), ValidationConstraints.getCommonPatientConstraints());
  }

  protected async openPatientDetailsNonDomesticTravelDialog({
    additional,
  }: PatientDetailsRecord): Promise<void> {
    const dialog = await this.openDialog(
      () =>
        import('../stays-abroad/patient-detail-domestic-travel-dialog').then(
          (file) => file.PatientDetailDomesticTravelDialogComponent,
        ),
      () => ({ nonDomesticTravel: additional.nonDomesticTravels }),
    );
    dialog?.events.savePressed.subscribe((nonDomesticTravels) => {
      void dialog.instance.closeAfter(() => this.details.saveAdditional({ nonDomesticTravels }));
    });
  }

  protected async openPatientAdditionalNotesDialog({
    additional,
  }: PatientDetailsRecord): Promise<void> {
    const dialog = await this.openDialog(
      () =>
        import('../notes/patient-details-additional-notes-dialog').then(
          (file) => file.PatientDetailsAdditionalNotesDialogComponent,
        ),
      () => ({ notes: additional.notes }),
    );
    dialog?.events.savePressed.subscribe((notes) => {
      void dialog.instance.closeAfter(() => this.details.saveAdditional({ notes }));
    });
  }

  protected async openPrimaryAndEmergencyVeterinarianDialog(
    { practiceList, chosenPractices }: PatientDetailsRecord,
    role: 'primary' | 'emergency',
  ): Promise<void> {
    const dialog = await this.openDialog(
      () =>
        import('../practices/primary-and-emergency-veterinarian-dialog').then(
          (file) => file.PrimaryAndEmergencyVeterinarianDialogComponent,
        ),
      () => ({
        patient: this.patient(),
        availableVeterinarians: practiceList,
        primaryAndEmergencyVeterinarians: chosenPractices,
        showPrimary: role === 'primary',
        showEmergency: role === 'emergency',
      }),
    );
    dialog?.events.saveSelection.subscribe((selection) => {
      void dialog.instance.closeAfter(() => this.details.savePractices(selection));
    });
  }
}
