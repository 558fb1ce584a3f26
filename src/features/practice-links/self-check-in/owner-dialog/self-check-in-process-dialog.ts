import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { AddressDto } from '#api/shared-records';
import type { UserDto } from '#api/user';
import type { VeterinarianDto } from '#api/veterinarian';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { PatientService } from '#core/contracts/patient-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { TimelineReloadEvent } from '#core/models/events/application-events';
import { isCheckedIn } from '#core/models/is-checked-in';
import { patientIdsOf } from '#core/models/patients/patient-ids-of';
import type { PatientModel } from '#core/models/patients/patient-model';
import { findPatient } from '#core/models/referenced-data';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiProgressAccordionComponent } from '#design-system/progress-accordion/progress-accordion';
import { KuiProgressAccordionItemComponent } from '#design-system/progress-accordion/progress-accordion-item';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { BaseProcessDataOverviewComponent } from '#features/account/data-overview/base-process-data-overview';
import { joinPatientNames } from '#features/appointments/join-patient-names';
import {
  ANIMAL_FORM_CONFIG,
  LIVESTOCK_FORM_CONFIG,
} from '#features/appointments/patient-form-configs';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { SendState } from '#shared/save-state/send-state';
import { CHECK_IN_UNKNOWN, CheckInAttempts } from '../check-in-attempts';
import { SelfCheckInPatientSelectionComponent } from './self-check-in-patient-selection';
import { SelfCheckInResultComponent } from './self-check-in-result';

const Step = { Patients: 1, DataOverview: 2, Result: 3 } as const;

/** An owner who has arrived at the practice tells it which animals are waiting. */
@Component({
  selector: 'kal-self-check-in-process-dialog',
  imports: [
    BaseProcessDataOverviewComponent,
    KuiDialogComponent,
    KuiProgressAccordionComponent,
    KuiProgressAccordionItemComponent,
    KuiTextBlockComponent,
    SelfCheckInPatientSelectionComponent,
    SelfCheckInResultComponent,
  ],
  templateUrl: './self-check-in-process-dialog.html',
})
export default class SelfCheckInProcessDialogComponent extends DialogBase {
  private readonly selfCheckInService = inject(SelfCheckInService);
  private readonly applicationState = inject(ApplicationStateService);

  readonly veterinarian = input.required<VeterinarianDto>();
  readonly patients = input<readonly PatientModel[]>([]);
  readonly user = input<UserDto | null>();
  readonly address = input<AddressDto | null>();

  protected readonly Step = Step;
  protected readonly animalFormConfig = ANIMAL_FORM_CONFIG;
  protected readonly livestockFormConfig = LIVESTOCK_FORM_CONFIG;

  protected readonly $currentStep = signal<number>(Step.Patients);
  protected readonly $allRequiredFieldsValid = signal(false);
  protected readonly attempts = new CheckInAttempts();
  protected override readonly saving = new SendState();
  protected override readonly unknownText = CHECK_IN_UNKNOWN;

  private readonly knownPatients = linkedSignal(() => this.patients());
  protected readonly $patients = computed(() =>
    this.knownPatients().filter(({ isHidden, deceased }) => !isHidden && !deceased),
  );
  private readonly selectedIds = signal<readonly string[]>([]);
  /** In the order of choosing. Follows edits, and drops an animal that is no longer offered. */
  protected readonly $selectedPatients = computed(() =>
    this.selectedIds().flatMap((id) => findPatient(this.$patients(), id) ?? []),
  );
  protected readonly $selectedPatientsSubtitle = computed(() =>
    joinPatientNames(this.$selectedPatients()),
  );

  constructor() {
    super();
    inject(PatientService)
      .onPatientsChanged()
      .pipe(takeUntilDestroyed())
      .subscribe((patients) => this.knownPatients.set(patients));
  }

  protected patientSelectionChange(patients: readonly PatientModel[]): void {
    this.selectedIds.set(patientIdsOf(patients));
  }

  protected selectAdded(patientId: string): void {
    this.selectedIds.update((ids) => [...ids, patientId]);
  }

  protected checkIn(): void {
    void this.saving.run(async () => {
      const request = {
        patientIds: patientIdsOf(this.$selectedPatients()),
        veterinarianId: this.veterinarian().id,
      };
      const results = await this.selfCheckInService.selfCheckIn(request);
      this.attempts.record(isCheckedIn(results));
      this.$currentStep.set(Step.Result);
      this.applicationState.raiseEventSpecific(new TimelineReloadEvent());
    });
  }
}
