/*
 * Lets the user enter a number and a unit as the lead time of a reminder, and emits it as
 * settings. The form is the source: its events drive `settings`, from which `isTooLate` judges the
 * given tasks, and `canSave` combines that verdict with the state of the form. Existing settings
 * are filled in on init, once the inputs are set. Saving only emits, so the dialog stays open
 * until the opener closes it.
 */
import { Component, computed, inject, input, type OnInit, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { FormatService } from '#core/contracts/format-service';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import {
  type ReminderTimeSettings,
  reminderTimeUnitOf,
} from '#core/models/assignments/reminder-time-settings';
import { AppValidators } from '#core/validation/app-validators';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiInputComponent } from '#design-system/input/input';
import { KuiSelectComponent } from '#design-system/select/select';
import type { SelectItem } from '#design-system/select/select-value';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { FormHelperService } from '#shared/form-helper/form-helper-service';
import { isTooLateForAll, LEAD_TIME_UNIT_KEYS, reminderLeadTimeValue } from './lead-time';

/** Keeps the reminder date within the range of `Date`, whatever the unit. */
const TOO_LARGE = 100_000;
/**
 * Spread before the chosen unit, so that exactly one unit has a value: 2 and months give `months:
 * 2` and null for the rest.
 */
const NO_UNITS = { minutes: null, hours: null, days: null, weeks: null, months: null, years: null };

/** Asks how long before a task to remind. The opener stores that and closes the dialog with `closeAfter`. */
@Component({
  selector: 'kal-reminder-time-settings-dialog',
  imports: [
    KuiAlertComponent,
    KuiDialogComponent,
    KuiInputComponent,
    KuiSelectComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './reminder-time-settings-dialog.html',
})
export default class ReminderTimeSettingsDialogComponent extends DialogBase implements OnInit {
  private readonly formatService = inject(FormatService);
  private readonly formHelperService = inject(FormHelperService);

  /** Without one the fields start empty. */
  readonly reminderTimeSettings = input<ReminderTimeSettings | null>(null);

  /** The tasks that are to get the lead time. It is refused if none of their reminders could come any more. */
  readonly tasks = input.required<readonly AssignmentModel[]>();

  readonly saved = output<ReminderTimeSettings>();

  /**
   * The order of the keys in `LEAD_TIME_UNIT_KEYS` becomes the sort order of the list. This field
   * and the form use the services above while they are initialised, so they must come after them.
   */
  protected readonly units = Object.entries(LEAD_TIME_UNIT_KEYS).map(
    ([id, resourceKey], sortOrder) =>
      this.formHelperService.buildSelectListItem({ id, resourceKey, sortOrder }),
  );
  protected readonly form = new FormGroup({
    time: new FormControl('', [
      AppValidators.required(),
      AppValidators.isNumber(this.formatService, undefined, -1, TOO_LARGE, false),
    ]),
    timeUnit: new FormControl<SelectItem | undefined>(undefined, AppValidators.required()),
  });
  /**
   * A form isn't a signal, so the computed values below read this one to run again. `events` also
   * reports touched and pristine changes, which `valueChanges` would leave out and `canSave`
   * needs.
   */
  private readonly formEvent = toSignal(this.form.events);

  /**
   * Null until a unit is chosen. An empty time gives 0 here, as `Number('')` does, so it is
   * `form.valid` in `canSave` that holds back an empty field.
   */
  private readonly settings = computed((): ReminderTimeSettings | null => {
    this.formEvent();
    const { time, timeUnit } = this.form.getRawValue();
    // The id of the existing settings is kept, so that a changed lead time still belongs to the
    // same record.
    const id = this.reminderTimeSettings()?.id ?? '';
    return timeUnit ? { id, ...NO_UNITS, [String(timeUnit.value)]: Number(time) } : null;
  });
  protected readonly isTooLate = computed(() => {
    const settings = this.settings();
    return !!settings && isTooLateForAll(this.tasks(), settings);
  });
  /**
   * Filling in the form from code makes it neither dirty nor touched, so existing settings can't
   * be saved until the user has been in a field.
   */
  protected readonly canSave = computed(() => {
    this.formEvent();
    return this.form.valid && (this.form.dirty || this.form.touched) && !this.isTooLate();
  });

  override ngOnInit(): void {
    super.ngOnInit();
    const settings = this.reminderTimeSettings();
    const time = reminderLeadTimeValue(settings);
    const timeUnit = this.units.find(({ value }) => value === reminderTimeUnitOf(settings));
    // A lead time of zero leaves both fields empty, like missing settings do.
    if (time) this.form.setValue({ time: String(time), timeUnit });
  }

  /**
   * Checks `canSave` itself, so a call while saving isn't allowed emits nothing.
   */
  protected save(): void {
    const settings = this.settings();
    if (this.canSave() && settings) this.saved.emit(settings);
  }
}
