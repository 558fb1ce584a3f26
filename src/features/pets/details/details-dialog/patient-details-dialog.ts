import { Component, computed, inject, model } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { PatientAdditionalDetails } from '#api/patient-records';
import { quietly } from '#api/quiet-requests';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { PatientService } from '#core/contracts/patient-service';
import { ReloadEvent } from '#core/models/events/application-events';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { RecordChanges } from '#core/models/patients/record-changes';
import { ValidationConstraints } from '#core/validation/validation-constraints';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { coreDataEditor } from '../../core-data/core-data-editor';
import { PatientCoreDataShowComponent } from '../../core-data/core-data-show/patient-core-data-show';
import { PatientDetailsAdditionalNotesShowComponent } from '../notes/patient-details-additional-notes-show';
import { PrimaryAndEmergencyVeterinarianShowComponent } from '../practices/primary-and-emergency-veterinarian-show';
import { loadAdditionalDetails, loadPracticeChoice, sortDetails } from '../stored-details';
import { PatientDetailsNonDomesticTravelShowComponent } from '../stays-abroad/patient-details-non-domestic-travel-show';
import { DetailsSectionComponent } from './details-section';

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
export default class PatientDetailsDialogComponent extends DialogBase {
  private readonly patientService = inject(PatientService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly openDialog = dialogOpener();
  private readonly editCoreData = coreDataEditor();

  /** From the opener, and then from every change of the owner's animals. */
  readonly patient = model.required<PatientModel>();

  private readonly patientId = computed(() => this.patient().patientId ?? '');
  protected readonly additional = loadAdditionalDetails(this.patientId);
  protected readonly practices = loadPracticeChoice(this.patientId);

  constructor() {
    super();
    this.patientService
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

  protected async openPatientDetailsNonDomesticTravelDialog(): Promise<void> {
    const dialog = await this.openDialog(
      () => import('../stays-abroad/patient-detail-domestic-travel-dialog'),
      () => ({ patientId: this.patientId() }),
    );
    dialog?.events.savePressed.subscribe((changes) => {
      void dialog.instance.closeAfter(() => this.saveAdditional(changes));
    });
  }

  protected async openPatientAdditionalNotesDialog(): Promise<void> {
    const dialog = await this.openDialog(
      () => import('../notes/patient-details-additional-notes-dialog'),
      () => ({ patientId: this.patientId() }),
    );
    dialog?.events.savePressed.subscribe((changes) => {
      void dialog.instance.closeAfter(() => this.saveAdditional(changes));
    });
  }

  protected async openPrimaryAndEmergencyVeterinarianDialog(
    role: 'primary' | 'emergency',
  ): Promise<void> {
    const dialog = await this.openDialog(
      () => import('../practices/primary-and-emergency-veterinarian-dialog'),
      () => ({
        patientId: this.patientId(),
        showPrimary: role === 'primary',
        showEmergency: role === 'emergency',
      }),
    );
    dialog?.events.saveSelection.subscribe((applyChanges) => {
      void dialog.instance.closeAfter(async () => {
        const stored = await this.patientService.getPrimaryAndEmergencyVeterinarians(
          this.patientId(),
        );
        await this.patientService.savePrimaryAndEmergencyVeterinarians(applyChanges(stored));
        // The chosen practices may include one that was linked after this dialog had loaded the list.
        await quietly(() => this.practices.invalidate());
      });
    });
  }

  private async saveAdditional(
    applyChanges: RecordChanges<PatientAdditionalDetails>,
  ): Promise<void> {
    const stored = await this.patientService.getPatientExtendedMedicalData(this.patientId());
    const saved = sortDetails(applyChanges(stored));
    await this.patientService.saveExtendedMedicalData(saved);
    this.additional.value.set(saved);
  }
}
