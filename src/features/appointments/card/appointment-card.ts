import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import type { AppointmentModel } from '#api/appointment-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { appointmentLook } from '#core/models/appointments/appointment-view-model';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiCardFooterContentDirective } from '#design-system/card/card-footer-content';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { buildTranslationParameters } from '#i18n/translation-parameters';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { loadAppointmentDetailsDialog } from '../appointment-dialogs';

/** An appointment in a list. It opens the details. */
@Component({
  selector: 'kal-appointment-card',
  imports: [
    KuiCardComponent,
    KuiCardFooterContentDirective,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  template: `
    <kui-card
      label=""
      illustration="tl-appointment-reminder"
      [title]="'kalmio.ui.appointments.appointment.title' | translate: parameters()"
      [subTitle]="'kalmio.ui.appointments.appointment.subtitle' | translate: parameters()"
      [attentionLevel]="$statebased().attentionLevel"
      [icon]="$statebased().iconName"
      [stateText]="
        appointment().hasBeenCanceled
          ? ('kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.appointment-canceled.headline'
            | translate)
          : ''
      "
      [patientName]="patient()?.name ?? ''"
      [patientAvatarImageData]="patient()?.avatarImage"
      [patientVisible]="!!patient() && !patientHidden()"
      (pressed)="openDetails()"
    >
      @if (veterinarian(); as veterinarian) {
        <kal-veterinarian-bar kuiCardFooterContent size="sm" [veterinarian]="veterinarian" />
      }
    </kui-card>
  `,
  host: { class: 'block' },
})
export class AppointmentCardComponent {
  private readonly languageService = inject(LanguageService);
  private readonly openDialog = dialogOpener();

  readonly appointment = input.required<AppointmentModel>();
  readonly veterinarian = input<VeterinarianDto>();
  readonly patient = input<PatientModel>();
  readonly patientHidden = input(false, { transform: booleanAttribute });

  protected readonly parameters = computed(() =>
    buildTranslationParameters(this.languageService, { appointment: this.appointment() }),
  );
  protected readonly $statebased = computed(() => {
    const { hasBeenCanceled, startUtc } = this.appointment();
    return appointmentLook(hasBeenCanceled, Date.parse(startUtc) < Date.now());
  });

  protected openDetails(): void {
    void this.openDialog(loadAppointmentDetailsDialog, () => ({ appointment: this.appointment() }));
  }
}
