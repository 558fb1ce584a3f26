import { Component, input, linkedSignal, output } from '@angular/core';
import type { NonDomesticTravel, PatientAdditionalDetails } from '#api/patient-records';
import { changesBetween, type RecordChanges } from '#core/models/patients/record-changes';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { loadAdditionalDetails } from '../stored-details';
import { PatientDetailsNonDomesticTravelShowComponent } from './patient-details-non-domestic-travel-show';

/** Edits a copy of the stays abroad. The opener stores the result and closes it with `closeAfter`. */
@Component({
  selector: 'kal-patient-detail-domestic-travel-dialog',
  imports: [
    KuiButtonComponent,
    KuiDialogComponent,
    LoadedComponent,
    PatientDetailsNonDomesticTravelShowComponent,
    TranslatePipe,
  ],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard.patients.patient-detail.non-domestic-travel.headline"
      actionButton="kalmio.ui.shared.kal.kal-patient-medical-data-modal.button.save"
      [actionButtonDisabled]="!additional.value()"
      (actionButtonPressed)="save()"
    >
      <kal-loaded [data]="additional">
        <div class="flex flex-col gap-5">
          <kal-patient-details-non-domestic-travel-show
            showEditDeleteButton
            [nonDomesticTravel]="draft()"
            (editPressed)="openNonDomesticTravelDialog($event)"
            (deletePressed)="deleteNonDomesticTravel($event)"
          />
          <kui-button type="secondary" fullWidth (pressed)="openNonDomesticTravelDialog()">{{
            'kalmio.ui.shared.kal.kal-patient-extended-medical-data-non-domestic-travel-modal.headline-add'
              | translate
          }}</kui-button>
        </div>
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class PatientDetailDomesticTravelDialogComponent extends DialogBase {
  private readonly openDialog = dialogOpener();

  readonly patientId = input.required<string>();

  readonly savePressed = output<RecordChanges<PatientAdditionalDetails>>();

  protected readonly additional = loadAdditionalDetails(this.patientId);
  protected readonly draft = linkedSignal(() => this.additional.value()?.nonDomesticTravels ?? []);

  protected save(): void {
    const loaded = this.additional.value();
    if (loaded) this.savePressed.emit(changesBetween(loaded, { nonDomesticTravels: this.draft() }));
  }

  protected async openNonDomesticTravelDialog(
    nonDomesticTravel?: NonDomesticTravel,
  ): Promise<void> {
    const dialog = await this.openDialog(
      () => import('./patient-details-add-non-domestic-travel-dialog'),
      () => ({ nonDomesticTravel }),
    );
    dialog?.events.nonDomesticTravelAdded.subscribe((added) =>
      this.draft.update((stays) => [...stays, { ...added, sortOrder: nextSortOrder(stays) }]),
    );
    dialog?.events.nonDomesticTravelEdited.subscribe((edited) =>
      this.draft.update((stays) => stays.map((stay) => (stay.id === edited.id ? edited : stay))),
    );
  }

  protected deleteNonDomesticTravel({ id }: NonDomesticTravel): void {
    this.draft.update((stays) => stays.filter((stay) => stay.id !== id));
  }
}

/** Deleting leaves gaps in the numbers, so the length of the list would not put a new stay last. */
const nextSortOrder = (stays: readonly NonDomesticTravel[]) =>
  Math.max(0, ...stays.map(({ sortOrder }) => sortOrder)) + 1;
