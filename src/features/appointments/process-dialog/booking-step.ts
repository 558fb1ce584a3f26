import { afterRenderEffect, Component, computed, ElementRef, inject, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import type { TranslationParameter } from '#base/translation-parameter';
import type { AppointmentChangeResult } from '#core/contracts/appointment-service';
import { AppointmentSlotUnavailableError } from '#core/models/appointments/appointment-slot-unavailable-error';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import type { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { AppointmentProcessConnectingComponent } from '../connecting/appointment-process-connecting';

/** The last step: the wait for the booking, and its outcome. */
@Component({
  selector: 'kal-appointment-booking-step',
  imports: [
    AppointmentProcessConnectingComponent,
    KuiAlertComponent,
    KuiTextBlockComponent,
    SavingFailedComponent,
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
      <img class="h-32 w-auto self-center cramped:hidden" alt="" [src]="illustration" />
      <kui-text-block
        class="text-center"
        title="kalmio.ui.dashboard.appointment.appointment-process.appointment-process-success.top-text"
        [bodyText]="
          'kalmio.ui.dashboard.appointment.appointment-process.appointment-process-success.summary-text'
            | translate: summary()
        "
      />
    } @else if (saving().hasFailed()) {
      <kal-saving-failed
        unknownText="kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-unconfirmed"
        [text]="errorText()"
        [saving]="saving()"
      />
      <kal-veterinarian-bar size="md" [veterinarian]="veterinarian()" />
    } @else if (saving().isSaving()) {
      <kal-appointment-process-connecting />
    }
  `,
  host: {
    id: 'booking-outcome',
    class: 'flex flex-col gap-5 -outline-offset-2',
    role: 'group',
    tabindex: '-1',
    'aria-labelledby': 'booking-outcome',
  },
})
export class AppointmentBookingStepComponent {
  readonly saving = input.required<SaveState>();
  readonly result = input<AppointmentChangeResult>();
  readonly numberOfPatients = input.required<number>();
  readonly veterinarian = input<VeterinarianDto>();
  readonly summary = input<readonly TranslationParameter[]>();

  /** After a lost answer the practice may have stored the appointments of some animals only. */
  protected readonly isPartlyBooked = computed(() => {
    const result = this.result();
    if (!result) return false;
    const { created, rescheduled } = result;
    return created.length + Object.keys(rescheduled).length < this.numberOfPatients();
  });
  protected readonly illustration = PageHeaderIllustrations.appointments;
  protected readonly errorText = computed(() =>
    this.saving().error() instanceof AppointmentSlotUnavailableError
      ? 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-slot-unavailable'
      : 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.appointment-request-failed',
  );

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      if (this.saving().isSaving() || !(this.result() || this.saving().hasFailed())) return;
      // Screen readers say nothing of what was written while the dialog could not be used.
      element.focus({ preventScroll: true });
      // A quick outcome comes while the step still scrolls to its top, and would end that halfway.
      element.scrollIntoView();
    });
  }
}
