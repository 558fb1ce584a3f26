import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import type { PrimaryAndEmergencyVeterinarians } from '#api/patient-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { SortComparers } from '#base/sort-comparers';
import { changesBetween, type RecordChanges } from '#core/models/patients/record-changes';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { VeterinarianSelectTileGroupComponent } from '../../tile-groups/veterinarian-select-tile-group';
import { loadPracticeChoice } from '../stored-details';
import { practicesWithIds } from './practices-with-ids';

/** Chooses an animal's practices. The opener stores the result and closes it with `closeAfter`. */
@Component({
  selector: 'kal-primary-and-emergency-veterinarian-dialog',
  imports: [
    KuiDialogComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    VeterinarianSelectTileGroupComponent,
  ],
  template: `
    <kui-dialog
      navigationIcon="arrow-back"
      actionButton="kalmio.ui.shared.kal.kal-patient-primary-veterinarian.buttons.done"
      [title]="title()"
      [actionButtonDisabled]="!choice.value()"
      (actionButtonPressed)="save()"
    >
      <kal-loaded skeleton="tiles" [data]="choice">
        <div class="flex flex-col gap-5">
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
          @if (!practices().length) {
            <kui-text-block
              title="kalmio.ui.dashboard.veterinarians.veterinarians-overview.no-veterinarians-headline"
              bodyText="kalmio.ui.dashboard.veterinarians.veterinarians-overview.no-veterinarians-text"
            />
          }
        </div>
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class PrimaryAndEmergencyVeterinarianDialogComponent extends DialogBase {
  readonly patientId = input.required<string>();
  readonly showPrimary = input(false, { transform: booleanAttribute });
  readonly showEmergency = input(false, { transform: booleanAttribute });

  readonly saveSelection = output<RecordChanges<PrimaryAndEmergencyVeterinarians>>();

  protected readonly choice = loadPracticeChoice(this.patientId);
  protected readonly title = computed(() => {
    if (!this.showPrimary())
      return 'kalmio.ui.shared.kal.kal-patient-emergency-veterinarian-modal.headline';
    return this.showEmergency()
      ? 'kalmio.ui.shared.kal.kal-patient-both-veterinarian-modal.headline'
      : 'kalmio.ui.shared.kal.kal-patient-primary-veterinarian-modal.headline';
  });
  protected readonly practices = computed(
    () =>
      this.choice.value()?.available.referencedVeterinarians.toSorted(SortComparers.byClinicName) ??
      [],
  );
  protected readonly primary = linkedSignal(() => this.preselected('primary'));
  protected readonly emergency = linkedSignal(() => this.preselected('emergency'));

  protected save(): void {
    const choice = this.choice.value();
    if (!choice) return;
    const edited = {
      primary: this.primary().map(({ id }) => id),
      emergency: this.emergency().map(({ id }) => id),
    };
    this.saveSelection.emit(changesBetween(choice.chosen, edited));
  }

  private preselected(role: 'primary' | 'emergency'): readonly VeterinarianDto[] {
    const choice = this.choice.value();
    return choice ? practicesWithIds(choice.available, choice.chosen[role]) : [];
  }
}
