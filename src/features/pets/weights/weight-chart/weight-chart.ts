import { Component, input, signal } from '@angular/core';
import type { PatientWeight } from '#api/patient-records';
import { KuiObserveVisibilityDirective } from '#design-system/infinite-scroll/observe-visibility';
import { KuiInfoTextComponent } from '#design-system/info-text/info-text';
import { WeightCurveComponent } from './weight-curve';

/**
 * The container of an animal's weight curve. The curve and the chart library load when it comes into view.
 */
@Component({
  selector: 'kal-weight-chart',
  imports: [KuiInfoTextComponent, KuiObserveVisibilityDirective, WeightCurveComponent],
  template: `
    <div class="h-64" kuiObserveVisibility (visible)="isSeen.set(true)">
      @defer (when isSeen()) {
        <kal-weight-curve [weights]="weights()" />
      } @error {
        <kui-info-text level="error" text="kalmio.ui.global.errors.not-loaded" />
      }
    </div>
  `,
  host: { class: 'block' },
})
export class WeightChartComponent {
  readonly weights = input<readonly PatientWeight[]>([]);

  /**
   * Goes from false to true and not back, so scrolling away does not undo the loading.
   */
  protected readonly isSeen = signal(false);
}
