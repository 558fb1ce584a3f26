import { Component, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import type { CommonReferenceDataDto } from '#api/reference-data';
import type { TermsOfUse } from '#api/terms-of-use';
import type { VeterinarianDto } from '#api/veterinarian';
import { escapeMarkup } from '#base/escape-markup';
import { AccountService } from '#core/contracts/account-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { isCheckedIn } from '#core/models/is-checked-in';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiProgressAccordionComponent } from '#design-system/progress-accordion/progress-accordion';
import { KuiProgressAccordionItemComponent } from '#design-system/progress-accordion/progress-accordion-item';
import { KuiSlideToggleComponent } from '#design-system/slide-toggle/slide-toggle';
import { versionsOf } from '#features/account-access/terms-of-use/accepted-versions';
import { TermsOfUseComponent } from '#features/account-access/terms-of-use/terms-of-use';
import { joinPatientNames } from '#features/appointments/join-patient-names';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { SendState } from '#shared/save-state/send-state';
import { EnterEmailAndPasswordComponent } from '../../newcomer-steps/enter-email-and-password';
import { Newcomer, type NewcomerEntries } from '../../newcomer-steps/newcomer';
import { NewcomerPatientDataComponent } from '../../newcomer-steps/patient-data';
import { NewcomerPersonalDataComponent } from '../../newcomer-steps/personal-data';
import {
  type NumberOfPatientsTexts,
  PickNumberOfPatientsComponent,
} from '../../newcomer-steps/pick-number-of-patients';
import { CHECK_IN_UNKNOWN, CheckInAttempts } from '../check-in-attempts';
import { SelfCheckInSummaryComponent } from './self-check-in-summary';

const Step = { Number: 1, Person: 2, Patients: 3, Email: 4, Consent: 5, Result: 6 } as const;

/** A newcomer checks in, and either registers on the way or stays a guest. */
@Component({
  selector: 'kal-guest-check-in-steps',
  imports: [
    ComesIntoViewDirective,
    EnterEmailAndPasswordComponent,
    KuiAlertComponent,
    KuiProgressAccordionComponent,
    KuiProgressAccordionItemComponent,
    KuiSlideToggleComponent,
    NewcomerPatientDataComponent,
    NewcomerPersonalDataComponent,
    PickNumberOfPatientsComponent,
    ReactiveFormsModule,
    SavingFailedComponent,
    SelfCheckInSummaryComponent,
    TermsOfUseComponent,
    TranslatePipe,
  ],
  templateUrl: './guest-check-in-steps.html',
})
export class GuestCheckInStepsComponent {
  private readonly router = inject(Router);
  private readonly accountService = inject(AccountService);
  private readonly selfCheckInService = inject(SelfCheckInService);

  readonly veterinarian = input.required<VeterinarianDto>();
  readonly commonData = input.required<CommonReferenceDataDto>();

  readonly closePressed = output();

  protected readonly Step = Step;
  protected readonly numberTexts: NumberOfPatientsTexts = {
    question:
      'kalmio.ui.account.self-check-in-registration-process.pick-number-of-patients.patient-select-message',
    labels: [
      'kalmio.ui.account.self-check-in-registration-process.pick-number-of-patients.one',
      'kalmio.ui.account.self-check-in-registration-process.pick-number-of-patients.two',
      'kalmio.ui.account.self-check-in-registration-process.pick-number-of-patients.three',
    ],
  };
  protected readonly clinicName = computed(() => [
    { name: 'VETERINARIAN_CLINIC_NAME', text: escapeMarkup(this.veterinarian().clinicName ?? '') },
  ]);

  protected readonly $currentStep = signal<number>(Step.Number);
  protected readonly newcomer = new Newcomer();
  protected readonly attempts = new CheckInAttempts();
  protected readonly saving = new SendState();

  protected readonly noAccountSwitch = new FormControl(false, { nonNullable: true });
  protected readonly $createNoAccount = toSignal(this.noAccountSwitch.valueChanges, {
    initialValue: false,
  });
  /** An account needs the terms agreed to; a guest only consents to the transmission of the data. */
  protected readonly agreedTerms = signal<TermsOfUse | null>(null);
  protected readonly transmissionSwitch = new FormControl(false, { nonNullable: true });
  private readonly agreesToTransmission = toSignal(this.transmissionSwitch.valueChanges);
  protected readonly hasConsented = computed(
    () => !!this.agreedTerms() || !!this.agreesToTransmission(),
  );

  /** Only a registration that was refused can be corrected in the earlier steps. */
  protected readonly areHeadsLocked = computed(
    () =>
      this.$currentStep() === Step.Result &&
      (this.$createNoAccount() || this.attempts.hasSucceeded()),
  );
  protected readonly patientNames = computed(() =>
    joinPatientNames(this.newcomer.patients() ?? [], ', '),
  );
  protected readonly unknownText = computed(() =>
    this.$createNoAccount() ? CHECK_IN_UNKNOWN : 'kalmio.ui.global.errors.outcome-unknown',
  );
  protected readonly sendLabel = computed(() =>
    this.$createNoAccount()
      ? 'kalmio.ui.self-check-in-process-dialog.button.check-in'
      : 'kalmio.ui.self-check-in-process-dialog.button.create-account',
  );
  protected readonly resultButton = computed(() => {
    if (this.attempts.canRetry()) return { label: this.sendLabel(), press: () => this.send() };
    return this.attempts.hasSucceeded()
      ? {
          label: 'kalmio.ui.account.self-check-in-with-registration-started.button-go-to-login',
          press: () => this.gotoLogin(),
        }
      : {
          label: 'kalmio.ui.self-check-in-process-dialog.button.close',
          press: () => this.closePressed.emit(),
        };
  });

  constructor() {
    this.noAccountSwitch.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      // What was agreed to or refused for one kind of check-in does not hold for the other.
      this.agreedTerms.set(null);
      this.transmissionSwitch.reset();
      this.newcomer.refusedEmail.set(null);
    });
  }

  protected openStep(step: number): void {
    this.saving.clearFailure();
    this.$currentStep.set(step);
  }

  protected stepBackwardToEmail(): void {
    this.newcomer.refusedEmail.set(null);
    this.openStep(Step.Email);
  }

  protected send(): void {
    const entries = this.newcomer.entries();
    if (!entries) return;
    void this.saving.run(() =>
      this.$createNoAccount() ? this.checkIn(entries) : this.createAccount(entries),
    );
  }

  private async checkIn(entries: NewcomerEntries): Promise<void> {
    const request = {
      user: entries.userCoreData,
      patients: entries.patients,
      userEmail: entries.email,
      userAddress: entries.addressData,
      veterinarianId: this.veterinarian().id,
    };
    const results = await this.selfCheckInService.FinishSelfCheckInWithoutRegisteringUser(request);
    this.attempts.record(isCheckedIn(results));
    this.$currentStep.set(Step.Result);
  }

  private async createAccount(entries: NewcomerEntries): Promise<void> {
    const versions = versionsOf(this.agreedTerms());
    if (!versions) throw new Error('terms of use missing');
    const { success, emailAlreadyInUse } =
      await this.accountService.initiateRegistrationFromSelfCheckIn(
        entries.email,
        entries.password,
        entries.userCoreData,
        entries.addressData,
        entries.patients,
        this.veterinarian().id,
        versions.eula,
        versions.privacyPolicy,
      );
    this.attempts.record(success);
    this.newcomer.refusedEmail.set(emailAlreadyInUse ? entries.email : null);
    this.$currentStep.set(emailAlreadyInUse ? Step.Consent : Step.Result);
  }

  private gotoLogin(): void {
    void this.router.navigate(['/', AppRoutePaths.SignIn]);
    this.closePressed.emit();
  }
}
