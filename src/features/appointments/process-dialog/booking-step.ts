import { afterRenderEffect, Component, computed, ElementRef, inject, input } from '@angular/core';
import { OutcomeUnknownError } from '#api/request-failures';
import type { VeterinarianDto } from '#api/veterinarian';
import type { TranslationParameter } from '#base/translation-parameter';
import type { BookingResult } from '#core/contracts/appointment-service';
import { AppointmentSlotUnavailableError } from '#core/models/appointments/appointment-slot-unavailable-error';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import type { PatientModel } from '#core/models/patients/patient-model';
import { findPatient } from '#core/models/referenced-data';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import type { SaveState } from '#shared/save-state/save-state';
import { AppointmentCardComponent } from '../card/appointment-card';
import { AppointmentProcessConnectingComponent } from '../connecting/appointment-process-connecting';

/** The last step: the wait for the booking, and its outcome. */
@Component({
  selector: 'kal-appointment-booking-step',
  imports: [
    AppointmentCardComponent,
    AppointmentProcessConnectingComponent,
    KuiAlertComponent,
    KuiTextBlockComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  template: `
    @if (isPartlyBooked()) {
      <kui-alert
        level="warning"
        iconName="warning-error"
        [text]="
          'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-partly-booked'
            | translate
        "
      />
      <kal-veterinarian-bar size="md" [veterinarian]="veterinarian()" />
    } @else if (result()) {
      <img class="h-32 w-auto self-center" alt="" [src]="illustration" />
      @if (existing().length < patients().length) {
        <kui-text-block
          class="text-center"
          title="kalmio.ui.dashboard.appointment.appointment-process.appointment-process-success.top-text"
          [bodyText]="
            'kalmio.ui.dashboard.appointment.appointment-process.appointment-process-success.summary-text'
              | translate: summary()
          "
        />
      }
      @if (existing().length) {
        <kui-text-block
          class="text-center"
          title="kalmio.ui.dashboard.appointment.appointment-process.already-booked.headline"
          bodyText="kalmio.ui.dashboard.appointment.appointment-process.already-booked.text"
        />
        @for (one of existing(); track one.appointment.id) {
          <kal-appointment-card
            [appointment]="one.appointment"
            [patient]="one.patient"
            [veterinarian]="veterinarian()"
          />
        }
      }
    } @else if (booking().hasFailed()) {
      <kui-alert level="warning" iconName="warning-error" [text]="bookingError() | translate" />
      <kal-veterinarian-bar size="md" [veterinarian]="veterinarian()" />
    } @else if (booking().isSaving()) {
      <kal-appointment-process-connecting />
    }
  `,
  host: { class: 'flex flex-col gap-5', 'aria-live': 'polite' },
})
export class AppointmentBookingStepComponent {
  readonly booking = input.required<SaveState>();
  readonly result = input<BookingResult>();
  readonly patients = input.required<readonly PatientModel[]>();
  readonly veterinarian = input<VeterinarianDto>();
  readonly summary = input<readonly TranslationParameter[]>([]);

  protected readonly existing = computed(() =>
    (this.result()?.existing ?? []).map((appointment) => ({
      appointment,
      patient: findPatient(this.patients(), appointment.patientId),
    })),
  );
  /** After a lost answer the practice may have stored the appointments of some animals only. */
  protected readonly isPartlyBooked = computed(() => {
    const result = this.result();
    if (!result) return false;
    const { created, rescheduled, existing } = result;
    const known = created.length + Object.keys(rescheduled).length + existing.length;
    return known < this.patients().length;
  });
  protected readonly illustration = PageHeaderIllustrations.appointments;
  protected readonly bookingError = computed(() => {
    const error = this.booking().error();
    if (error instanceof AppointmentSlotUnavailableError) {
      return 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-slot-unavailable';
    }
    return error instanceof OutcomeUnknownError
      ? 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-unconfirmed'
      : 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-request-failed';
  });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The outcome is taller than the wait, and would push the step's button out of view.
    afterRenderEffect(() => {
      if (this.result() || this.booking().hasFailed()) element.scrollIntoView({ block: 'center' });
    });
  }
}
