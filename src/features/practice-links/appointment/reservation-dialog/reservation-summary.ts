import { Component, computed, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { boldParameter } from '#base/bold-parameter';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { AppointmentProcessConnectingComponent } from '#features/appointments/connecting/appointment-process-connecting';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import type { Reservation } from './reservation';

/** The step in which the chosen time is reserved: its summary, the wait, and the outcome. */
@Component({
  selector: 'kal-appointment-reservation-summary',
  imports: [
    AppointmentProcessConnectingComponent,
    ComesIntoViewDirective,
    KuiAlertComponent,
    KuiTextBlockComponent,
    TranslatePipe,
  ],
  template: `
    @if (reservation().reserving.isSaving()) {
      <kal-appointment-process-connecting />
    } @else if (reservation().current()) {
      <kui-text-block
        title="kalmio.ui.account.appointment-registration-process.appointment-reservation-success.headline"
        [bodyText]="
          'kalmio.ui.account.appointment-registration-process.appointment-reservation-success.text1'
            | translate: parameters()
        "
      />
    } @else {
      <kui-text-block
        title="kalmio.ui.account.appointment-registration-process.appointment-reservation-summary.headline"
        [bodyText]="summaryText() | translate: parameters()"
      />
      @if (reservation().reserving.hasFailed()) {
        <kui-alert
          kalComesIntoView
          level="error"
          iconName="warning-error"
          [text]="errorText() | translate"
        />
      }
    }
  `,
  host: { class: 'flex flex-col gap-5', 'aria-live': 'polite' },
})
export class AppointmentReservationSummaryComponent {
  readonly reservation = input.required<Reservation>();
  readonly veterinarian = input.required<VeterinarianDto>();
  readonly date = input.required<Date>();
  readonly reservedMinutes = input<number | null>();
  readonly numberOfPatients = input(1);

  protected readonly parameters = computed(() => {
    const { clinicName, lastKnownTimeZoneIana } = this.veterinarian();
    return [
      ...dateTranslationParameters('APPOINTMENT', this.date(), lastKnownTimeZoneIana),
      { name: 'VETERINARIAN_CLINIC_NAME', text: clinicName },
      { name: 'RESERVED_MINUTES', text: this.reservedMinutes()?.toString() },
    ].map(({ name, text }) => boldParameter(name, text));
  });
  protected readonly summaryText = computed(() =>
    this.numberOfPatients() === 1
      ? 'kalmio.ui.account.appointment-registration-process.appointment-reservation-summary.text1.single-patient'
      : 'kalmio.ui.account.appointment-registration-process.appointment-reservation-summary.text1.multiple-patients',
  );
  protected readonly errorText = computed(() =>
    this.reservation().isSlotTaken()
      ? 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-slot-unavailable'
      : 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-request-failed',
  );
}
