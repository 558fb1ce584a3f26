/*
 * Leads a newcomer from the number of pets through reason, time and reservation to the
 * registration. The current step is a single signal; openStep moves it, and releases the
 * reservation when the target lies before the reservation step. The offered times, the chosen slot
 * and the held reservation feed one another through signals, and what depends on one reservation
 * is reset when that changes. Registering sends the entries together with the held reservation,
 * and its answer completes the process, shows a refusal or counts as a failed save.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { quietly } from '#api/quiet-requests';
import type { TermsOfUse } from '#api/terms-of-use';
import type { VeterinarianDto } from '#api/veterinarian';
import { DateFormats } from '#base/dates/date-formats';
import { AccountService } from '#core/contracts/account-service';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiAppointmentsCalendarComponent } from '#design-system/appointments-calendar/appointments-calendar';
import { KuiProgressAccordionComponent } from '#design-system/progress-accordion/progress-accordion';
import { KuiProgressAccordionItemComponent } from '#design-system/progress-accordion/progress-accordion-item';
import { versionsOf } from '#features/account-access/terms-of-use/accepted-versions';
import { TermsOfUseComponent } from '#features/account-access/terms-of-use/terms-of-use';
import { AppointmentProcessConnectingComponent } from '#features/appointments/connecting/appointment-process-connecting';
import { joinPatientNames } from '#features/appointments/join-patient-names';
import { AppointmentReasonComponent } from '#features/appointments/reason/appointment-reason';
import { AppointmentReasonStepComponent } from '#features/appointments/reason/appointment-reason-step';
import { SlotChoice } from '#features/appointments/timeslots/slot-choice';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';
import { DateFormatPipe } from '#shared/pipes/date-format-pipe';
import { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { SendState } from '#shared/save-state/send-state';
import { EnterEmailAndPasswordComponent } from '../../newcomer-steps/enter-email-and-password';
import { Newcomer, type NewcomerEntries } from '../../newcomer-steps/newcomer';
import { NewcomerPatientDataComponent } from '../../newcomer-steps/patient-data';
import { NewcomerPersonalDataComponent } from '../../newcomer-steps/personal-data';
import { PickNumberOfPatientsComponent } from '../../newcomer-steps/pick-number-of-patients';
import { RegistrationStartedComponent } from '../../outcome/registration-started';
import { ReservableTimes } from './reservable-times';
import { type HeldReservation, Reservation } from './reservation';
import { AppointmentReservationSummaryComponent } from './reservation-summary';
import {
  COMPLETED_TEXTS,
  EMAIL_IN_USE,
  NUMBER_TEXTS,
  RESERVATION_EXPIRED,
} from './reservation-texts';

/**
 * The order of the numbers matters: openStep compares steps with < and caps them with Math.min. A
 * new step has to take its place in the sequence, with those after it renumbered.
 */
const Step = {
  Number: 1,
  Reason: 2,
  Time: 3,
  Reservation: 4,
  Person: 5,
  Patients: 6,
  Email: 7,
  Terms: 8,
  Completed: 9,
} as const;

/** A newcomer reserves a time and registers. The link in the welcome e-mail books the appointment. */
@Component({
  selector: 'kal-reservation-steps',
  imports: [
    AppointmentProcessConnectingComponent,
    AppointmentReasonComponent,
    AppointmentReasonStepComponent,
    AppointmentReservationSummaryComponent,
    ComesIntoViewDirective,
    DateFormatPipe,
    EnterEmailAndPasswordComponent,
    KuiAlertComponent,
    KuiAppointmentsCalendarComponent,
    KuiProgressAccordionComponent,
    KuiProgressAccordionItemComponent,
    LoadingFailedComponent,
    NewcomerPatientDataComponent,
    NewcomerPersonalDataComponent,
    PickNumberOfPatientsComponent,
    RegistrationStartedComponent,
    SavingFailedComponent,
    TermsOfUseComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './reservation-steps.html',
})
export class ReservationStepsComponent {
  private readonly accountService = inject(AccountService);

  readonly veterinarian = input.required<VeterinarianDto>();

  readonly closePressed = output();

  protected readonly Step = Step;
  protected readonly numberTexts = NUMBER_TEXTS;
  protected readonly completedTexts = COMPLETED_TEXTS;
  protected readonly slotFormat = DateFormats.dateTimeAlt;

  protected readonly $currentStepIndex = signal<number>(Step.Number);
  protected readonly newcomer = new Newcomer();
  protected readonly reservation = new Reservation();
  /**
   * The reservation is passed as a function and read anew each time. While it is held, the known
   * offer is kept, as a fresh one would lack the reserved time.
   */
  protected readonly times = new ReservableTimes(this.veterinarian, () =>
    this.reservation.isHeld(),
  );
  /**
   * Reads members of times and newcomer while the fields are being set up, so both must be
   * declared above it.
   */
  protected readonly slotChoice = new SlotChoice(
    this.times.offer.value,
    this.newcomer.numberOfPatients,
    () => this.$currentStepIndex() === Step.Time,
  );
  /** The next reservation must wait for it: the former one may still hold the very same slots. */
  private readonly cancelling = new SaveState();
  /** The registration. Its step shows the wait itself. */
  protected readonly saving = new SendState({ overlay: false });

  /** What the newcomer has entered outlasts a change of reservation, and so do the lists of the forms. */
  protected readonly firstReservation = linkedSignal<
    HeldReservation | null,
    HeldReservation | null
  >({
    source: this.reservation.current,
    // Keeps the first reservation for good: null, then A gives A, and a later null or B still
    // gives A.
    computation: (current, previous) => previous?.value ?? current,
  });
  /** The agreement belongs to one reservation, and the expiry shows until there is another. */
  protected readonly agreedTerms = linkedSignal({
    source: this.reservation.current,
    computation: (): TermsOfUse | null => null,
  });
  protected readonly $reservationExpired = linkedSignal({
    source: this.reservation.current,
    computation: () => false,
  });

  /**
   * While the offer is loading, a jump to another step could act on times that are about to be
   * replaced.
   */
  protected readonly areHeadsLocked = computed(
    () => this.times.offer.isLoading() || this.$currentStepIndex() === Step.Completed,
  );
  /** Why the backend has refused the registration, as long as that still holds. */
  protected readonly refusals = computed(() => [
    ...(this.newcomer.isEmailInUse() ? [EMAIL_IN_USE] : []),
    ...(this.$reservationExpired() ? [RESERVATION_EXPIRED] : []),
  ]);
  protected readonly patientNames = computed(() =>
    joinPatientNames(this.newcomer.patients() ?? []),
  );

  /** Closing would lose the reserved time, and what the newcomer has entered since. */
  readonly holdsReservation = computed(
    () => !!this.reservation.current() && this.$currentStepIndex() !== Step.Completed,
  );

  constructor() {
    effect(() => {
      // Leaving early keeps the effect to the reservation step. On the later steps a reservation
      // that has run out is therefore not dropped here, but when the newcomer comes back.
      if (this.$currentStepIndex() !== Step.Reservation) return;
      // After the cancellation the step can offer the same time again. If that has gone too, no
      // slot is chosen, and the branch below leads back to the calendar.
      if (this.reservation.hasRunOut()) void quietly(() => this.reservation.cancel());
      else if (!this.reservation.current() && !this.slotChoice.chosenSlot()) {
        // openStep reads signals of its own. Untracked, they do not become triggers of this
        // effect.
        untracked(() => this.openStep(Step.Time));
      }
    });
  }

  /** The steps before the reservation decide what is reserved, so opening one gives the time back. */
  protected openStep(step: number): void {
    // The cancellation is not awaited, so the step changes at once, and a failed one does not hold
    // the newcomer back. The cancelling state tells how far it is.
    if (step < Step.Reservation) void this.cancelling.run(() => this.reservation.cancel());
    if (this.reservation.isSlotTaken()) this.slotChoice.dropTaken();
    this.reservation.reserving.clearFailure();
    this.saving.clearFailure();
    // The later steps need a reservation.
    const lastStep = this.reservation.current() ? Step.Terms : Step.Reservation;
    // Without a reservation, a request for step 7 ends at 4; with one it goes to 7. Terms is the
    // highest step that can be opened this way, as Completed is set by register alone.
    this.$currentStepIndex.set(Math.min(step, lastStep));
  }

  protected reserveCurrentAppointment(): void {
    // Slot and request id are both read at the moment of the press, so the id is that of the offer
    // loaded last. If either is missing, nothing is sent.
    const [entry, optionsId] = [this.slotChoice.chosenSlot(), this.times.offer.value()?.requestId];
    if (entry && optionsId) void this.reservation.reserve(this.veterinarian().id, optionsId, entry);
  }

  protected stepBackwardToEmail(): void {
    // Drops the address that register has noted as in use, before the step for entering another
    // one opens.
    this.newcomer.refusedEmail.set(null);
    this.openStep(Step.Email);
  }

  protected startAppointmentRegistration(): void {
    // Takes both values before the request starts, so the whole attempt works with one set of
    // entries and one reservation. It does nothing while the forms are incomplete or no time is
    // held.
    const [entries, reservation] = [this.newcomer.entries(), this.reservation.current()];
    if (!entries || !reservation) return;
    void this.saving.run(() => this.register(entries, reservation));
  }

  /**
   * Ends in one of three ways: success completes the steps, an address in use or an expired
   * reservation shows as a refusal, and anything else is thrown so that saving reports a failure.
   */
  private async register(entries: NewcomerEntries, reservation: HeldReservation): Promise<void> {
    const versions = versionsOf(this.agreedTerms());
    // Without loaded terms there are no versions to agree to, so the attempt fails before anything
    // is sent.
    if (!versions) throw new Error('terms of use missing');
    const { success, emailAlreadyInUse, reservationExpired } =
      await this.accountService.initiateRegistrationFromAppointmentReservation(
        entries.email,
        entries.password,
        entries.userCoreData,
        entries.addressData,
        entries.patients,
        reservation.savedReservationsId,
        this.veterinarian().id,
        versions.eula,
        versions.privacyPolicy,
      );
    // An answer that no longer objects to the address clears the earlier note.
    this.newcomer.refusedEmail.set(emailAlreadyInUse ? entries.email : null);
    if (reservationExpired) await this.reservation.cancel();
    // Must follow the cancellation. That changes the current reservation, which resets this signal
    // to false, so a true set before it would be lost and the newcomer would not learn of the
    // expiry.
    this.$reservationExpired.set(reservationExpired);
    // Sets the step directly, because openStep would stop at Terms. Completing also makes
    // holdsReservation false, so the dialog can be closed without a question.
    if (success) this.$currentStepIndex.set(Step.Completed);
    else if (!emailAlreadyInUse && !reservationExpired) throw new Error('registration refused');
  }
}
