import { booleanAttribute, Component, input } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiLoadingDataComponent } from '#design-system/loading-data/loading-data';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { LoadState } from '#shared/loaded-data/loaded-data';
import { LoadingFailedComponent, NOT_LOADED } from '#shared/loaded-data/loading-failed';

/** Stands in a newcomer's dialog until the reference data and the code of the steps have arrived. */
@Component({
  selector: 'kal-steps-placeholder',
  imports: [KuiAlertComponent, KuiLoadingDataComponent, LoadingFailedComponent, TranslatePipe],
  template: `
    @if (codeFailed()) {
      <kui-alert level="error" iconName="warning-error" [text]="notLoaded | translate" />
    } @else if (data().hasFailed()) {
      <kal-loading-failed (retryPressed)="data().reload()" />
    } @else {
      <kui-loading-data />
    }
  `,
  host: { class: 'block p-5 sm:p-6' },
})
export class StepsPlaceholderComponent {
  readonly data = input.required<LoadState>();
  /** A deferred block cannot be loaded again, so there is no retry for it. */
  readonly codeFailed = input(false, { transform: booleanAttribute });

  protected readonly notLoaded = NOT_LOADED;
}
