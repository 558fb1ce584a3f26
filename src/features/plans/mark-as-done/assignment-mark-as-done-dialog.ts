/*
 * Asks for the day and time at which a task was done, and emits either that moment or that it was
 * not done. An effect fills the form from `dateTime` until the user edits it, and both the warning
 * and the emitted date are worked out from the fields by `getAdjustedDate`. The opener may set the
 * inputs again while the dialog is open, after which the news and an untouched proposal follow.
 * Nothing is stored here, and the dialog doesn't close itself.
 */
import { Component, computed, effect, inject, input, output, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { DateFormats } from '#base/dates/date-formats';
import { DateTime } from '#base/dates/date-time';
import { HOUR_MS } from '#base/dates/durations';
import { parseTimeOfDay } from '#base/dates/parse-time-of-day';
import { PassingTime } from '#base/dates/passing-time';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiAvatarBarComponent } from '#design-system/avatar-bar/avatar-bar';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTimeInputComponent } from '#design-system/time-input/time-input';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { assignmentStateText } from '../assignment-state/assignment-states';
import { getPlanOrAssignmentIconName } from '../plan-icons';
import { atTimeOfDay, hasOtherClock } from '../time-of-day/time-of-day';

/** Asks when a task was done, if at all. The opener stores the answer and closes it with `closeAfter`. */
@Component({
  selector: 'kal-assignment-mark-as-done-dialog',
  imports: [
    KuiAlertComponent,
    KuiAvatarBarComponent,
    KuiButtonComponent,
    KuiDatepickerInputComponent,
    KuiDialogComponent,
    KuiTimeInputComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './assignment-mark-as-done-dialog.html',
})
export default class AssignmentMarkAsDoneDialogComponent extends DialogBase {
  private readonly languageService = inject(LanguageService);
  private readonly now = inject(PassingTime).now;

  /** The dialog names it, and says how it stands when somebody has recorded it already. */
  readonly assignment = input<AssignmentModel>();
  /** Prefills the time, and the day too when it lies before today. */
  readonly dateTime = input<Date | null>();

  readonly markedAsDone = output<Date>();
  readonly markedAsUnDone = output();

  protected readonly iconName = computed(() => getPlanOrAssignmentIconName(this.assignment()));
  /** What has become of the task meanwhile, perhaps on another device. */
  protected readonly news = computed(() => {
    const task = this.assignment();
    // Comes before the check for a recorded state, so a dose that its plans no longer contain is
    // reported as such even if it was handled.
    if (task?.isMedication() && !new MedicationPlansGroup(task.plans).findPlanned(task.id)) {
      return {
        level: 'warning' as const,
        text: this.languageService.translate(
          'kalmio.ui.dashboard.treatment-details.date-time-modal.no-longer-planned',
        ),
      };
    }
    // Handled means that an answer exists, and performed that the answer was yes. A task recorded
    // as not done therefore gets the warning level.
    if (!task?.isHandled()) return null;
    return {
      level: task.isPerformed() ? ('success' as const) : ('warning' as const),
      text: this.languageService.translate(
        'kalmio.ui.dashboard.treatment-details.date-time-modal.already-recorded',
        [{ name: 'STATE', text: assignmentStateText(task, this.languageService) }],
      ),
    };
  });

  protected readonly form = new FormGroup({
    date: new FormControl<Date | null>(null, [AppValidators.required(), AppValidators.date()]),
    time: new FormControl<string | null>(null, AppValidators.required()),
  });
  protected readonly formStatus = toSignal(this.form.statusChanges);
  /**
   * Read only for its change, since the form itself isn't a signal. It subscribes while the fields
   * are initialised, before the effect first fills in the form, so that change isn't missed.
   */
  private readonly formValue = toSignal(this.form.valueChanges);

  /** The evening's dose, opened by mistake in the morning, or PM for AM: nobody would be asked in the evening. */
  protected readonly isStillToCome = computed(() => {
    this.formValue();
    // At 08:10 the limit is 09:10, so a dose for 20:00 warns and one for 09:00 doesn't. The hour
    // leaves room for a dose given a little early. With a field empty the date is undefined,
    // `Number` makes it NaN, and the comparison is false.
    return Number(this.getAdjustedDate()) > this.now() + HOUR_MS;
  });
  /** The fields have the device's time, and the cards have the practice's. */
  protected readonly isAway = computed(() =>
    hasOtherClock(this.assignment()?.veterinarian, this.dateTime() ?? undefined),
  );

  constructor() {
    super();
    // `dateTime` is read before the pristine check, so the effect runs again whenever that input
    // changes.
    effect(() => {
      const proposal = new DateTime(this.dateTime() ?? undefined);
      // At 00:20 a dose for 23:55 of the day before keeps its own date. One for tomorrow at 09:00
      // is proposed as today at 09:00, since the day is only taken over from the past.
      const date = proposal.isBeforeToday ? proposal.toDate() : new Date();
      const time = proposal.toFormat(DateFormats.time);
      // Setting the value from code leaves the form pristine, so a later input still replaces the
      // proposal, but never what the user has entered. `untracked` keeps signals that are read
      // during the update from becoming dependencies of the effect.
      if (this.form.pristine) untracked(() => this.form.setValue({ date, time }));
    });
  }

  /**
   * Emits nothing while the day or the time is missing. A time that is still to come isn't held
   * back here: `isStillToCome` only informs.
   */
  protected markAsDone(): void {
    const date = this.getAdjustedDate();
    if (date) this.markedAsDone.emit(date);
  }

  /**
   * Carries no date, and the opener in `markAsDoneOpener` saves null in its place.
   */
  protected markAsUnDone(): void {
    this.markedAsUnDone.emit();
  }

  /**
   * Joins the two fields into one moment, the day from one and the time of day from the other. It
   * reads the form directly, so a computed value that calls it must read `formValue` as well to
   * stay up to date.
   */
  private getAdjustedDate(): Date | undefined {
    const { date, time } = this.form.getRawValue();
    return date && time ? atTimeOfDay(date, 0, parseTimeOfDay(time)) : undefined;
  }
}
