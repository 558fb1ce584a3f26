import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import type { PrimaryAndEmergencyVeterinarians } from '#api/patient-records';
import type { VeterinarianDto, VeterinarianListDto } from '#api/veterinarian';
import { SortComparers } from '#base/sort-comparers';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { VeterinarianSelectTileGroupComponent } from '../../tile-groups/veterinarian-select-tile-group';
import { practicesWithIds } from './practices-with-ids';

/** Chooses an animal's practices. The opener stores the result and closes it with `closeAfter`. */
@Component({
  selector: 'kal-primary-and-emergency-veterinarian-dialog',
  imports: [KuiDialogComponent, SavingFailedComponent, VeterinarianSelectTileGroupComponent],
  template: `
    <kui-dialog
      navigationIcon="arrow-back"
      actionButton="kalmio.ui.shared.kal.kal-patient-primary-veterinarian.buttons.done"
      [title]="title()"
      [actionButtonDisabled]="saving.isSaving()"
      (navigationButtonPressed)="close()"
      (actionButtonPressed)="save()"
    >
      <div class="flex flex-col gap-5">
        @if (saving.hasFailed()) {
          <kal-saving-failed />
        }
        @if (showPrimary()) {
          <kal-veterinarian-select-tile-group
            multiSelection
            title="kalmio.ui.shared.kal.kal-patient-primary-veterinarian.labels.primary-veterinarian"
            [veterinarians]="practices()"
            [(selectedVeterinarians)]="primary"
          />
        }
        @if (showEmergency()) {
          <kal-veterinarian-select-tile-group
            multiSelection
            title="kalmio.ui.shared.kal.kal-patient-primary-veterinarian.labels.emergency-veterinarian"
            [veterinarians]="practices()"
            [(selectedVeterinarians)]="emergency"
          />
        }
      </div>
    </kui-dialog>
  `,
})
export class PrimaryAndEmergencyVeterinarianDialogComponent extends DialogBase {
  readonly patient = input<PatientModel | null>();
  readonly availableVeterinarians = input.required<VeterinarianListDto>();
  readonly primaryAndEmergencyVeterinarians = input.required<PrimaryAndEmergencyVeterinarians>();
  readonly showPrimary = input(false, { transform: booleanAttribute });
  readonly showEmergency = input(false, { transform: booleanAttribute });

  /** Carries both lists, also the one that is not shown. */
  readonly saveSelection = output<PrimaryAndEmergencyVeterinarians>();

  protected readonly title = computed(() => {
    if (!this.showPrimary())
      return 'kalmio.ui.shared.kal.kal-patient-emergency-veterinarian-modal.headline';
    return this.showEmergency()
      ? 'kalmio.ui.shared.kal.kal-patient-both-veterinarian-modal.headline'
      : 'kalmio.ui.shared.kal.kal-patient-primary-veterinarian-modal.headline';
  });
  protected readonly practices = computed(() =>
    this.availableVeterinarians().referencedVeterinarians.toSorted(SortComparers.byClinicName),
  );
  protected readonly primary = linkedSignal(() => this.preselected('primary'));
  protected readonly emergency = linkedSignal(() => this.preselected('emergency'));

  protected save(): void {
    this.saveSelection.emit({
      ...this.primaryAndEmergencyVeterinarians(),
      patientId: this.patient()?.patientId ?? '',
      primary: this.primary().map(({ id }) => id),
      emergency: this.emergency().map(({ id }) => id),
    });
  }

  private preselected(role: 'primary' | 'emergency'): readonly VeterinarianDto[] {
    return practicesWithIds(
      this.availableVeterinarians(),
      this.primaryAndEmergencyVeterinarians()[role],
    );
  }
}
