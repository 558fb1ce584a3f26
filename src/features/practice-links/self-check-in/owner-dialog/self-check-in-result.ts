import { Component, computed, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { boldParameter } from '#base/bold-parameter';
import type { PatientModel } from '#core/models/patients/patient-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { joinPatientNames } from '#features/appointments/join-patient-names';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { OutcomePanelComponent } from '../../outcome/outcome-panel';
import type { CheckInAttempts } from '../check-in-attempts';

/** What has come of an owner's check-in. After the last attempt it shows whom to call. */
@Component({
  selector: 'kal-self-check-in-result',
  imports: [OutcomePanelComponent, TranslatePipe, VeterinarianBarComponent],
  template: `
    @if (attempts().hasSucceeded()) {
      <kal-outcome-panel
        kind="success"
        headline="kalmio.ui.self-check-in-process.success.headline"
        [text]="'kalmio.ui.self-check-in-process.success.info-text' | translate: parameters()"
      />
    } @else {
      <kal-outcome-panel
        kind="error"
        headline="kalmio.ui.self-check-in-process.error.headline"
        [text]="errorText() | translate: parameters()"
      >
        @if (attempts().areExhausted()) {
          <kal-veterinarian-bar class="self-center" size="md" [veterinarian]="veterinarian()" />
        }
      </kal-outcome-panel>
    }
  `,
})
export class SelfCheckInResultComponent {
  readonly attempts = input.required<CheckInAttempts>();
  readonly veterinarian = input.required<VeterinarianDto>();
  readonly patients = input.required<readonly PatientModel[]>();

  protected readonly parameters = computed(() => [
    boldParameter('VETERINARIAN_CLINIC_NAME', this.veterinarian().clinicName),
    boldParameter('PATIENT', joinPatientNames(this.patients(), ', ')),
  ]);
  protected readonly errorText = computed(() =>
    this.attempts().areExhausted()
      ? 'kalmio.ui.self-check-in-process.error.self-check.in-attempts-exceeded-details'
      : 'kalmio.ui.self-check-in-process.error.info-text',
  );
}
