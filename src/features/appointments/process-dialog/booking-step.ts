import { afterRenderEffect, Component, computed, ElementRef, inject, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import type { TranslationParameter } from '#base/translation-parameter';
import { AppointmentChangeUnconfirmedError } from '#core/models/appointments/appointment-change-unconfirmed-error';
import { AppointmentSlotUnavailableError } from '#core/models/appointments/appointment-slot-unavailable-error';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import type { SaveState } from '#shared/save-state/save-state';
import { AppointmentProcessConnectingComponent } from '../connecting/appointment-process-connecting';

/** The last step: the wait for the booking, and its outcome. */
@Component({
  selector: 'kal-appointment-booking-step',
  imports: [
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
    } @else if (done()) {
      <img class="h-32 w-auto self-center" alt="" [src]="illustration" />
      <kui-text-block
        class="text-center"
        title="kalmio.ui.dashboard.appointment.appointment-process.appointment-process-success.top-text"
        [bodyText]="
          'kalmio.ui.dashboard.appointment.appointment-process.appointment-process-success.summary-text'
            | translate: summary()
        "
      />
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
  readonly done = input(false);
  readonly isPartlyBooked = input(false);
  readonly veterinarian = input<VeterinarianDto>();
  readonly summary = input<readonly TranslationParameter[]>([]);

  protected readonly illustration = PageHeaderIllustrations.appointments;
  protected readonly bookingError = computed(() => {
    const error = this.booking().error();
    if (error instanceof AppointmentSlotUnavailableError) {
      return 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-slot-unavailable';
    }
    return error instanceof AppointmentChangeUnconfirmedError
      ? 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-unconfirmed'
      : 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-request-failed';
  });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The outcome is taller than the wait, and would push the step's button out of view.
    afterRenderEffect(() => {
      if (this.done() || this.booking().hasFailed()) element.scrollIntoView({ block: 'center' });
    });
  }
}
