/*
 * Leads the owner through the steps of a booking and sends it, or moves an existing appointment in
 * the same way. The inputs are merged into choices of animal, practice and time; the steps whose
 * answers are known drop out, and the current step is a number within those that remain.
 * makeAppointment freezes the summary, shows the booking step and sends the request through a save
 * state, whose error decides what follows. An outcome that stays unknown is treated apart from a
 * refusal throughout: it affects the times on offer, a repeated attempt and the closing of the
 * dialog.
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
} from '@angular/core';
import { firstValueFrom, forkJoin } from 'rxjs';
import type { AppointmentLinkageModel, AppointmentModel } from '#api/appointment-records';
import type { AppointmentCategoryType } from '#api/enumerations';
import { isUnanswered, OutcomeUnknownError } from '#api/request-failures';
import type { VeterinarianDto } from '#api/veterinarian';
import { boldParameter } from '#base/bold-parameter';
import { DateFormats } from '#base/dates/date-formats';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { sortBy } from '#base/lists';
import type { TranslationParameter } from '#base/translation-parameter';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import {
  type AppointmentChangeResult,
  AppointmentService,
  type BookingRequest,
} from '#core/contracts/appointment-service';
import { UserService } from '#core/contracts/user-service';
import { AppointmentSlotUnavailableError } from '#core/models/appointments/appointment-slot-unavailable-error';
import { messageOf } from '#core/models/appointments/appointment-view-model';
import type { AssignmentGroupModel } from '#core/models/assignments/assignment-group-model';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';
import type { PatientModel } from '#core/models/patients/patient-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiAppointmentsCalendarComponent } from '#design-system/appointments-calendar/appointments-calendar';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiProgressAccordionComponent } from '#design-system/progress-accordion/progress-accordion';
import { KuiProgressAccordionItemComponent } from '#design-system/progress-accordion/progress-accordion-item';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { BaseProcessDataOverviewComponent } from '#features/account/data-overview/base-process-data-overview';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { LoadingFailedComponent } from '#shared/loaded-data/loading-failed';
import { DateFormatPipe } from '#shared/pipes/date-format-pipe';
import { Refusal } from '#shared/save-state/refusal';
import { SaveState } from '#shared/save-state/save-state';
import { joinPatientNames } from '../join-patient-names';
import { ANIMAL_FORM_CONFIG, LIVESTOCK_FORM_CONFIG } from '../patient-form-configs';
import { AppointmentReasonComponent } from '../reason/appointment-reason';
import { AppointmentReasonStepComponent } from '../reason/appointment-reason-step';
import type { TimeslotGroup } from '../timeslots/group-timeslots';
import { SlotChoice } from '../timeslots/slot-choice';
import { AppointmentStep } from './appointment-step';
import { BookableTimes } from './bookable-times';
import { BookingLook } from './booking-look';
import {
  buildAppointmentLinkageModels,
  initialReasonText,
  suggestedCategoryType,
} from './booking-purpose';
import { AppointmentBookingStepComponent } from './booking-step';
import { PatientChoice } from './patient-choice';
import { AppointmentPatientStepComponent } from './patient-step';
import { PracticeChoice } from './practice-choice';
import { AppointmentPracticeStepComponent } from './practice-step';

/**
 * Raised before anything is sent, when the task or plan turns out to have an appointment already.
 */
const ALREADY_BOOKED = {
  text: 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.already-booked',
};
/**
 * Raised after a failed move, once a look has shown that the appointment to move is gone.
 */
const CHANGED_MEANWHILE = {
  text: 'kalmio.ui.dashboard.appointment.appointment-process.book-appointment-request.errors.changed-meanwhile',
};

/** Books an appointment step by step, or moves one. What the caller knows is filled in. */
@Component({
  selector: 'kal-appointment-process-dialog',
  imports: [
    AppointmentBookingStepComponent,
    AppointmentPatientStepComponent,
    AppointmentPracticeStepComponent,
    AppointmentReasonComponent,
    AppointmentReasonStepComponent,
    BaseProcessDataOverviewComponent,
    DateFormatPipe,
    KuiAlertComponent,
    KuiAppointmentsCalendarComponent,
    KuiDialogComponent,
    KuiProgressAccordionComponent,
    KuiProgressAccordionItemComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    LoadingFailedComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './appointment-process-dialog.html',
})
export default class AppointmentProcessDialogComponent extends DialogBase {
  private readonly appointmentService = inject(AppointmentService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly userService = inject(UserService);
  private readonly languageService = inject(LanguageService);
  private readonly look = new BookingLook();

  readonly patientId = input<string | null>();
  readonly patient = input<PatientModel | null>();
  readonly veterinarianId = input<string | null>();
  readonly veterinarian = input<VeterinarianDto | null>();
  /** The type of the suggested categories, in place of the one derived from the task or plan. */
  readonly categoryFilter = input<AppointmentCategoryType | null>();
  readonly assignment = input<AssignmentModel | null>();
  readonly assignmentGroup = input<AssignmentGroupModel | null>();
  /** Also decides the animal and the practice. */
  readonly plan = input<PlanModel | null>();
  /** Replace the link to the group, task or plan. */
  readonly appointmentLinkageModels = input<readonly AppointmentLinkageModel[] | null>();
  readonly skipPatientSelection = input(false);
  readonly skipVeterinarianSelection = input(false);
  /** The appointment to move. */
  readonly reschedule = input<{ appointment: AppointmentModel; patient: PatientModel } | null>();

  readonly appointmentChanges = output<AppointmentChangeResult>();

  protected readonly slotFormat = DateFormats.dateTimeAlt;
  protected readonly animalFormConfig = ANIMAL_FORM_CONFIG;
  protected readonly livestockFormConfig = LIVESTOCK_FORM_CONFIG;

  /**
   * What the booking is for. The suggested category, the first reason text, the link and the check
   * for an existing appointment all start from it.
   */
  private readonly purpose = computed(() => ({
    assignmentGroup: this.assignmentGroup(),
    assignment: this.assignment(),
    plan: this.plan(),
  }));
  /** None if it has left, so that the owner chooses another one. */
  private readonly givenPractice = computed(() => {
    const practice = this.plan()?.veterinarian ?? this.veterinarian();
    return practice?.isActive ? practice : undefined;
  });
  /**
   * The practice of a moved appointment comes first. A given practice that is not active yields no
   * id here, so the separately passed id is used next.
   */
  private readonly givenPracticeId = computed(
    () =>
      this.reschedule()?.appointment.veterinarianId ??
      this.givenPractice()?.id ??
      this.veterinarianId(),
  );

  protected readonly patients = new PatientChoice(
    () => this.reschedule()?.patient ?? this.plan()?.patient ?? this.patient(),
    this.patientId,
  );
  protected readonly practices = new PracticeChoice(this.givenPractice, this.givenPracticeId);
  /**
   * The last argument is wrapped in a function because mayBeBooked is a field initialised further
   * down. Passed directly, it would still be undefined at this point.
   */
  protected readonly times = new BookableTimes(
    this.patients,
    this.practices,
    () => this.reschedule()?.appointment.id,
    () => this.mayBeBooked(),
  );
  /**
   * forkJoin gives a value when both requests have completed, and fails as a whole if either
   * fails.
   */
  protected readonly owner = new LoadedData(() =>
    forkJoin({
      user: this.userService.getUser(),
      address: this.userService.getAddress(),
    }),
  );

  // A step is skipped only when its answer is known; the booking could not be completed otherwise.
  private readonly skipsPatients = computed(
    () =>
      !!this.reschedule() ||
      ((this.skipPatientSelection() || !!this.plan()?.patient) && this.patients.isPreselected()),
  );
  /**
   * An id is enough here, unlike for the animals, where the choice itself reports whether it was
   * preselected.
   */
  private readonly skipsPractice = computed(
    () =>
      !!this.givenPracticeId() &&
      (this.skipVeterinarianSelection() || !!this.plan()?.veterinarian || !!this.reschedule()),
  );
  /**
   * The order in which AppointmentStep declares its values is the order of the steps on screen.
   * Each run builds a new array, which matters for currentStep.
   */
  private readonly steps = computed(() =>
    Object.values(AppointmentStep).filter(
      (step) =>
        !(step === AppointmentStep.PatientSelection && this.skipsPatients()) &&
        !(step === AppointmentStep.VeterinarianSelect && this.skipsPractice()),
    ),
  );
  /** Counts from 1. */
  protected readonly currentStep = linkedSignal({ source: this.steps, computation: () => 1 });

  protected readonly favoriteCategoryType = computed(
    () => this.categoryFilter() ?? suggestedCategoryType(this.purpose()),
  );
  /**
   * A moved appointment brings its own message, so the purpose is not asked for a text.
   */
  protected readonly initialReasonText = computed(() => {
    const moved = this.reschedule()?.appointment;
    return moved ? messageOf(moved) : initialReasonText(this.purpose(), this.languageService);
  });
  /** What the owner has typed for the chosen practice. Other animals start the reason form anew, which takes it over. */
  protected readonly message = linkedSignal({
    source: this.practices.chosenId,
    // The annotation lets the signal take a string later, although each change of practice sets it
    // back to undefined.
    computation: (): string | undefined => undefined,
  });
  /**
   * The number of animals and the step in view are passed as functions, so the choice follows them
   * as they change.
   */
  protected readonly slotChoice = new SlotChoice(
    this.times.offer.value,
    () => this.patients.selectedIds().length,
    () => this.currentStep() === this.stepNumber(AppointmentStep.Timeslot),
  );

  protected readonly allRequiredFieldsFilled = signal(false);

  /** The last step shows the wait itself. */
  protected override readonly saving = new SaveState({ overlay: false });
  protected readonly result = signal<AppointmentChangeResult | undefined>(undefined);
  /** The summary of what was sent, whatever becomes of the chosen time. */
  protected readonly submitted = signal<readonly TranslationParameter[] | undefined>(undefined);
  /**
   * True while sending, after a success and after an unknown outcome. A clear refusal makes it
   * false again, because nothing was booked then.
   */
  private readonly mayBeBooked = computed(
    () =>
      this.saving.isSaving() ||
      !!this.result() ||
      this.saving.error() instanceof OutcomeUnknownError,
  );
  /**
   * Once a request has been submitted, the step headers no longer lead back to other answers. They
   * also wait while the times are loading.
   */
  protected readonly isItemPressDisabled = computed(
    () => !!this.submitted() || this.times.offer.isLoading(),
  );

  protected readonly patientNames = computed(() => joinPatientNames(this.patients.selected()));
  protected readonly summary = computed(() =>
    [
      { name: 'ANIMALS', text: joinPatientNames(this.patients.selected(), ', ') },
      { name: 'VETERINARIAN_CLINIC_NAME', text: this.practices.chosen()?.clinicName },
      ...dateTranslationParameters('APPOINTMENT', this.slotChoice.chosenSlot()?.startUtc),
    ].map(({ name, text }) => boldParameter(name, text)),
  );

  constructor() {
    super();
    effect(() => {
      // Only the steps between time and booking need a chosen time. With the time as step 2 and
      // booking as step 4, losing it on step 3 leads back to 2, while step 4 stays, as the request
      // has been made by then.
      const [step, timeStep] = [this.currentStep(), this.stepNumber(AppointmentStep.Timeslot)];
      const needsTime = step > timeStep && step < this.stepNumber(AppointmentStep.Booking);
      if (needsTime && !this.slotChoice.chosenSlot()) this.currentStep.set(timeStep);
    });
  }

  override close(): void {
    // The owner now looks whether it is booked. A list that cannot be loaded must not read as a no.
    if (this.saving.error() instanceof OutcomeUnknownError) {
      this.applicationStateService.raiseEventSpecific(AppointmentChangedEvent.unconfirmed());
    }
    super.close();
  }

  /** 0 for a step that is skipped. */
  protected stepNumber(step: AppointmentStep): number {
    return this.steps().indexOf(step) + 1;
  }

  /** Counts from the pressed step, so that a second press before the next render skips nothing. */
  protected next(from: AppointmentStep): void {
    // Pressed twice on step 2, this sets 3 both times. Adding one to the current step would give
    // 4.
    this.currentStep.set(this.stepNumber(from) + 1);
  }

  protected back(from: AppointmentStep): void {
    this.currentStep.set(this.stepNumber(from) - 1);
  }

  protected async makeAppointment(): Promise<void> {
    // Both are read before the run starts: the request, because a missing time or practice has to
    // throw before the view changes, and the error, because the new attempt may replace it.
    const [request, earlier] = [this.buildRequest(), this.saving.error()];
    // A copy of the present values. The times can load again while the request is under way, and
    // the summary would then lose its date.
    this.submitted.set(this.summary());
    this.currentStep.set(this.stepNumber(AppointmentStep.Booking));
    await this.saving.run(async () => {
      const result = await this.send(request).catch((error: unknown) => {
        // Without an answer, it is still open whether the earlier attempt has booked.
        const isOpen = earlier instanceof OutcomeUnknownError && isUnanswered(error);
        // Suppose the first try timed out and the second finds no network: the first may still
        // have booked, so its error is kept. A real refusal of the second try is an answer and
        // replaces it.
        throw isOpen ? earlier : error;
      });
      this.result.set(result);
      // The dialog may be closed before the answer arrives, and Angular throws when a destroyed
      // output emits.
      if (!this.destroyRef.destroyed) this.appointmentChanges.emit(result);
    });
    // The failure is kept in the save state and not thrown, so it is read here. The refused slot
    // leaves the choice, and the owner has to pick another one.
    if (this.saving.error() instanceof AppointmentSlotUnavailableError) this.slotChoice.dropTaken();
  }

  private async send(request: BookingRequest): Promise<AppointmentChangeResult> {
    const moved = request.rescheduleData?.appointment;
    // A move is left out of this check, since its purpose has an appointment by nature.
    if (!moved && (await this.look.hasAppointment(this.purpose()))) {
      throw new Refusal([ALREADY_BOOKED]);
    }
    try {
      return await firstValueFrom(this.appointmentService.makeOrRescheduleAppointment(request));
    } catch (error) {
      // Without an answer, the look would prove nothing: the old appointment may be gone because
      // the move itself succeeded. The unknown outcome is passed on as it is.
      const isAnswered = !(error instanceof OutcomeUnknownError);
      if (moved && isAnswered && (await this.look.isGone(moved))) {
        throw new Refusal([CHANGED_MEANWHILE]);
      }
      throw error;
    }
  }

  private buildRequest(): BookingRequest {
    const [slot, veterinarianId] = [this.slotChoice.chosenSlot(), this.practices.chosenId()];
    // The steps normally prevent both cases. The checks also narrow the types, so that the request
    // below holds no undefined slot or practice.
    if (!slot) throw new Error('No Slot selected');
    if (!veterinarianId) throw new Error('No Vet selected');
    // Builds a sort key: 0 for the group of the named employee and 1 for the others, which brings
    // that group to the front.
    const first = (name?: string | null) => (group: TimeslotGroup) =>
      group.employeeName === name ? 0 : 1;
    // The favourite is sorted first and the employee of the moved appointment second, so the later
    // sort has the last word. From Lee, Hart, Reed with Hart as favourite and Reed on the old
    // appointment come Hart, Lee, Reed and then Reed, Hart, Lee. This needs a sort that keeps the
    // order of equal keys.
    const favoriteFirst = sortBy(slot.slotGroups, first(this.slotChoice.options()?.favoriteColumn));
    return {
      veterinarianId,
      // Whoever moves an appointment expects to see the same vet.
      slot: {
        slotGroups: sortBy(favoriteFirst, first(this.reschedule()?.appointment.employeeName)),
      },
      patientIds: this.patients.selectedIds(),
      reason: this.slotChoice.reasonData()?.info ?? '',
      rescheduleData: this.reschedule(),
      appointmentLinkageModels: buildAppointmentLinkageModels(
        this.appointmentLinkageModels(),
        this.purpose(),
      ),
    };
  }
}
