import { Component, computed, input, output } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { boldParameter } from '#base/bold-parameter';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import {
  ANIMAL_FORM_CONFIG,
  LIVESTOCK_FORM_CONFIG,
} from '#features/appointments/patient-form-configs';
import { loadAddPatientDialog } from '#features/pets/pet-dialogs';
import { PatientSelectTileGroupComponent } from '#features/pets/tile-groups/patient-select-tile-group';
import { TranslatePipe } from '#i18n/translate-pipe';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';

/** The step in which the owner picks the animals, or adds one. */
@Component({
  selector: 'kal-self-check-in-patient-selection',
  imports: [KuiTextBlockComponent, PatientSelectTileGroupComponent, TranslatePipe],
  template: `
    <kui-text-block
      title="kalmio.ui.self-check-in.patient-selection.headline"
      [bodyText]="
        'kalmio.ui.self-check-in-process.patient-selection.info-text' | translate: parameters()
      "
    />
    <kal-patient-select-tile-group
      multiSelection
      actionTileTitle="kalmio.ui.self-check-in-process.patient-selection.button-add-patient"
      [patients]="patients()"
      [selectedPatients]="selectedPatients()"
      (selectionChanged)="patientSelectionChange.emit($event)"
      (actionTilePressed)="openAddPatientDialog()"
    />
  `,
  host: { class: 'flex flex-col gap-5' },
})
export class SelfCheckInPatientSelectionComponent {
  private readonly openDialog = dialogOpener();

  readonly veterinarian = input.required<VeterinarianDto>();
  readonly patients = input.required<readonly PatientModel[]>();
  readonly selectedPatients = input.required<readonly PatientModel[]>();

  readonly patientSelectionChange = output<PatientModel[]>();
  /** The id of a new animal, which comes in through `patients`. */
  readonly patientAdded = output<string>();

  protected readonly parameters = computed(() => [
    boldParameter('VETERINARIAN_CLINIC_NAME', this.veterinarian().clinicName),
  ]);

  protected async openAddPatientDialog(): Promise<void> {
    const dialog = await this.openDialog(loadAddPatientDialog, () => ({
      animalFormConfig: ANIMAL_FORM_CONFIG,
      livestockFormConfig: LIVESTOCK_FORM_CONFIG,
    }));
    dialog?.events.saved.subscribe((patientId) => this.patientAdded.emit(patientId));
  }
}
