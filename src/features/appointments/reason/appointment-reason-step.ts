import { Component, computed, input } from '@angular/core';
import type { AppointmentOptionsModel } from '#api/appointment-records';
import { isOpenNow } from '#base/dates/opening-hours';
import { KuiAccordionItemComponent } from '#design-system/accordion/accordion-item';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { TranslatePipe } from '#i18n/translate-pipe';
import type { LoadState } from '#shared/loaded-data/loaded-data';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';
import { PracticeProfileBusinessHoursComponent } from '../business-hours/practice-profile-business-hours';
import { AppointmentProcessConnectingComponent } from '../connecting/appointment-process-connecting';

/**
 * The reason step of a booking or reservation: the wait for the practice, its failure, or the opening
 * hours. The host projects the reason form, which shows only when the practice can be reached.
 */
@Component({
  selector: 'kal-appointment-reason-step',
  imports: [
    AppointmentProcessConnectingComponent,
    KuiAccordionItemComponent,
    KuiAlertComponent,
    LoadingFailedComponent,
    PracticeProfileBusinessHoursComponent,
    TranslatePipe,
  ],
  templateUrl: './appointment-reason-step.html',
  host: { class: 'flex flex-col gap-5' },
})
export class AppointmentReasonStepComponent {
  /** The request for the options. */
  readonly request = input.required<LoadState>();
  readonly options = input<AppointmentOptionsModel>();

  protected readonly isOpen = computed(() => {
    const options = this.options();
    return !!options && isOpenNow(options.businessHours, options.timeZoneIana);
  });
}
