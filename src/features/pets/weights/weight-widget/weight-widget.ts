import { Component, effect, input, output } from '@angular/core';
import type { PatientWeight } from '#api/patient-records';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiButtonComponent } from '#design-system/button/button';
import { TranslatePipe } from '#i18n/translate-pipe';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { loadPatientWeightDialog } from '../../pet-dialogs';
import { PatientWeights } from '../patient-weights';
import { WeightChartComponent } from '../weight-chart/weight-chart';

/** An animal's weights on its page, which shows them once there are any. */
@Component({
  selector: 'kal-weight-widget',
  imports: [KuiButtonComponent, LoadedComponent, TranslatePipe, WeightChartComponent],
  template: `
    <kal-loaded
      failureText="kalmio.ui.global.errors.not-loaded-weights"
      skeleton="image"
      [data]="weights"
    >
      <kal-weight-chart [weights]="weights.list() ?? []" />
      <div class="mt-4 flex flex-col gap-2 sm:flex-row">
        <kui-button type="secondary" fullWidth (pressed)="weights.enter()">{{
          'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-widget.weight.action.add-weight'
            | translate
        }}</kui-button>
        <kui-button type="secondary" fullWidth (pressed)="showWeights()">{{
          'kalmio.ui.dashboard.patient-dashboard.patient-dashboard-widget.weight.action.show-weights'
            | translate
        }}</kui-button>
      </div>
    </kal-loaded>
  `,
  host: { class: 'block' },
})
export class WeightWidgetComponent {
  private readonly openDialog = dialogOpener();

  readonly patient = input<PatientModel | null>();

  /** Emits the animal's weights, newest first, once they have loaded and after each change. */
  readonly weightListChanged = output<readonly PatientWeight[]>();

  protected readonly weights = new PatientWeights(() => this.patient()?.patientId ?? null);

  /** The pet's page then shows the widget unasked: a disabled button would read as "no weights". */
  readonly hasFailed = this.weights.hasFailed;

  constructor() {
    effect(() => {
      const weights = this.weights.list();
      if (weights) this.weightListChanged.emit(weights);
    });
  }

  protected showWeights(): void {
    const patient = this.patient();
    if (patient) void this.openDialog(loadPatientWeightDialog, () => ({ patient }));
  }
}
