/*
 * Shows where a Reservation stands: a connecting indicator while its reserve call runs, otherwise
 * a summary text, or a success text once something is held. Computed signals derive the texts from
 * the inputs, so the component keeps no state of its own and starts no request. The same
 * Reservation instance supplies the saving state, the held time and the kind of error, so its
 * owner drives this view by calling the methods on it.
 */
import { Component, computed, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { boldParameter } from '#base/bold-parameter';
import { DateTime } from '#base/dates/date-time';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { AppointmentProcessConnectingComponent } from '#features/appointments/connecting/appointment-process-connecting';
import { TranslatePipe } from '#i18n/translate-pipe';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import type { Reservation } from './reservation';

const RESERVED = {
  title:
    'kalmio.ui.account.appointment-registration-process.appointment-reservation-success.headline',
  body: 'kalmio.ui.account.appointment-registration-process.appointment-reservation-success.text1',
};
const SUMMARY_FOR_ONE = {
  title:
    'kalmio.ui.account.appointment-registration-process.appointment-reservation-summary.headline',
  body: 'kalmio.ui.account.appointment-registration-process.appointment-reservation-summary.text1.single-patient',
};
/**
 * The spread keeps the headline of the single-patient summary; the later body key overrides the
 * one that was spread in, so it has to come after it.
 */
const SUMMARY_FOR_SEVERAL = {
  ...SUMMARY_FOR_ONE,
  body: 'kalmio.ui.account.appointment-registration-process.appointment-reservation-summary.text1.multiple-patients',
};

/** The step in which the chosen time is reserved: its summary, the wait, and the outcome. */
@Component({
  selector: 'kal-appointment-reservation-summary',
  imports: [
    AppointmentProcessConnectingComponent,
    KuiTextBlockComponent,
    SavingFailedComponent,
    TranslatePipe,
  ],
  template: `
    @if (reservation().reserving.isSaving()) {
      <kal-appointment-process-connecting />
    } @else {
      <kui-text-block [title]="texts().title" [bodyText]="texts().body | translate: parameters()" />
      @if (deviceTime(); as parameters) {
        <kui-text-block
          [bodyText]="
            'kalmio.ui.account.appointment-registration-process.appointment-reservation-summary.device-time'
              | translate: parameters
          "
        />
      }
      <kal-saving-failed [text]="errorText()" [saving]="reservation().reserving" />
    }
  `,
  host: { class: 'flex flex-col gap-5', 'aria-live': 'polite' },
})
export class AppointmentReservationSummaryComponent {
  readonly reservation = input.required<Reservation>();
  readonly veterinarian = input.required<VeterinarianDto>();
  readonly date = input.required<Date>();
  /**
   * May be left out or null; RESERVED_MINUTES then gets an undefined text instead of a number.
   */
  readonly reservedMinutes = input<number | null>();
  readonly numberOfPatients = input(1);

  /**
   * One list fills the placeholders of all three body texts, whichever texts() picks. The date is
   * worked out for the practice's time zone, and each value passes through boldParameter.
   */
  protected readonly parameters = computed(() => {
    const { clinicName, lastKnownTimeZoneIana } = this.veterinarian();
    return [
      ...dateTranslationParameters('APPOINTMENT', this.date(), lastKnownTimeZoneIana),
      { name: 'VETERINARIAN_CLINIC_NAME', text: clinicName },
      { name: 'RESERVED_MINUTES', text: this.reservedMinutes()?.toString() },
    ].map(({ name, text }) => boldParameter(name, text));
  });
  /** The texts give the practice's time; the calendar and all later screens give the device's. */
  protected readonly deviceTime = computed(() => {
    const clockIn = (zone?: string) => new DateTime(this.date()).toLocalizedDateTimeFormat(zone);
    // Compares the formatted texts and not the zone names, so two differently named zones that
    // give the same text for this date add no second block. An undefined practice zone makes both
    // calls identical, which also gives undefined.
    if (clockIn(this.veterinarian().lastKnownTimeZoneIana) === clockIn()) return undefined;
    const parameters = dateTranslationParameters('APPOINTMENT', this.date());
    return parameters.map(({ name, text }) => boldParameter(name, text));
  });
  /**
   * The held reservation is tested first, so it wins over the number of patients. Since current()
   * is emptied only by cancel(), the success text stays until then. Without a reservation, 1 picks
   * the single-patient body, and 2 or 3 the one for several.
   */
  protected readonly texts = computed(() => {
    if (this.reservation().current()) return RESERVED;
    return this.numberOfPatients() === 1 ? SUMMARY_FOR_ONE : SUMMARY_FOR_SEVERAL;
  });
  /**
   * Yields a text even when nothing has failed, so the saving state passed beside it has to tell
   * whether there is an error. The slot text covers both a failure reported by the backend and the
   * error that reserve() throws itself when the start time has passed.
   */
  protected readonly errorText = computed(() =>
    this.reservation().isSlotTaken()
      ? 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-slot-unavailable'
      : 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-request-failed',
  );
}
