/*
 * Shows one line with the latest weight and its date, and opens the dialog with all weights on
 * request. The weights are loaded for the current patient, and `latest` moves from the weight in
 * the record to the loaded list as soon as there is one. An empty `weightAndDate` is the signal
 * for the template to show the state of loading instead, or the notice that there are no weights.
 */
import { Component, computed, inject, input } from '@angular/core';
import { formatShortDate } from '#base/dates/format-date';
import { FormatService } from '#core/contracts/format-service';
import { latestWeight } from '#core/models/patients/latest-weight';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { loadPatientWeightDialog } from '../../pet-dialogs';
import { PatientWeights } from '../patient-weights';

/** An animal's latest weight, with a button that opens all weights. */
@Component({
  selector: 'kal-patient-weight-data-show',
  imports: [KuiInfoTextComponent, KuiTextBlockComponent, LoadedComponent],
  template: `
    <kui-text-block
      editButtonVisible
      title="kalmio.ui.dashboard.patients.patient-detail.weights.latest-weight"
      [bodyText]="weightAndDate()"
      (editButtonPressed)="openWeights()"
    />
    @if (!weightAndDate()) {
      <kal-loaded failureText="kalmio.ui.global.errors.not-loaded-weights" [data]="weights">
        <kui-info-text level="warning" text="kalmio.ui.shared.kal.kal-weight-list.no-weights" />
      </kal-loaded>
    }
  `,
  host: { class: 'block' },
})
export class PatientWeightDataShowComponent {
  private readonly formatService = inject(FormatService);
  private readonly openDialog = dialogOpener();

  readonly patient = input<PatientModel | null>();

  /**
   * Takes a function and not an id, so the patient is read when needed: the input has no value yet
   * while the fields are set up.
   */
  protected readonly weights = new PatientWeights(() => this.patient()?.patientId ?? null);
  /** Until the weights have loaded, show the one in the patient's record, which may be outdated. */
  private readonly latest = computed(() => {
    // An empty list is truthy, so once loaded it counts as having no weights and does not fall
    // back to the record.
    const weights = this.weights.list();
    return weights ? latestWeight(weights) : this.patient()?.weight;
  });

  protected readonly weightAndDate = computed(() => {
    const weight = this.latest();
    if (!weight) return '';
    const text = this.formatService.getFormattedWeightValueWithUnit(weight);
    return `${text} • ${formatShortDate(weight.timeStampUtc)}`;
  });

  protected openWeights(): void {
    // The opener returns a promise that nothing here waits for. The dialog gets the patient
    // through a function and loads the weights by itself.
    void this.openDialog(loadPatientWeightDialog, () => ({ patient: this.patient() }));
  }
}
