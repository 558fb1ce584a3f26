/*
 * Turns tasks that are not yet performed into time fields, shows these by name and emits the
 * edited ones on saving. Fields, form and groups are all computed from `assignments`, so a new
 * list builds new controls and drops what was typed. Each emitted entry keeps the field's original
 * date, by which `isTimeOf` can match the tasks that shared the field.
 */
import { Component, computed, input, output } from '@angular/core';
import { FormArray, FormControl, ReactiveFormsModule } from '@angular/forms';
import { DateFormats } from '#base/dates/date-formats';
import { DateTime } from '#base/dates/date-time';
import { parseTimeOfDay } from '#base/dates/parse-time-of-day';
import { groupBy, sortBy } from '#base/lists';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AppValidators } from '#core/validation/app-validators';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { controlEvents } from '#design-system/form-control/control-events';
import { KuiTextComponent } from '#design-system/text/text';
import { KuiTimeInputComponent } from '#design-system/time-input/time-input';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { type AssignmentDateTime, atTimeOfDay, timeOfDay } from './time-of-day';

interface TimeField {
  readonly name: string;
  readonly date: Date;
  readonly control: FormControl<string>;
}

/** Asks for new times of day. The opener stores them and closes the dialog with `closeAfter`. */
@Component({
  selector: 'kal-assignment-date-time-dialog',
  imports: [KuiDialogComponent, KuiTextComponent, KuiTimeInputComponent, ReactiveFormsModule],
  templateUrl: './assignment-date-time-dialog.html',
})
export default class AssignmentDateTimeDialogComponent extends DialogBase {
  readonly assignments = input<readonly AssignmentModel[]>([]);

  /** Only the fields that differ from their starting time; possibly none. */
  readonly assignmentDateTimesUpdated = output<AssignmentDateTime[]>();

  private readonly fields = computed(() => timeFields(this.assignments()));
  private readonly form = computed(
    () => new FormArray(this.fields().map(({ control }) => control)),
  );
  private readonly formEvents = controlEvents(this.form);

  /**
   * Within a name the fields follow the clock and not the calendar: Tuesday's 07:00 comes before
   * Monday's 19:00.
   */
  protected readonly fieldsByName = computed(() =>
    [...groupBy(this.fields(), ({ name }) => name)].map(([name, fields]) => ({
      name,
      fields: sortBy(fields, ({ date }) => timeOfDay(date)),
    })),
  );
  protected readonly canSave = computed(() => {
    // The form's state is not a signal. Without this read the result would stay as first computed
    // while the user types.
    this.formEvents();
    const { valid, dirty, touched } = this.form();
    return valid && (dirty || touched);
  });

  /**
   * The parsed time is passed as minutes with hour 0, and `setHours` carries them over: 570
   * minutes become 09:30 on the same day.
   */
  protected save(): void {
    const changed = this.fields().filter(({ control }) => control.value !== control.defaultValue);
    this.assignmentDateTimesUpdated.emit(
      changed.map(({ name, date, control }) => ({
        name,
        assignmentDateTime: date,
        customDateTime: atTimeOfDay(date, 0, parseTimeOfDay(control.value)),
      })),
    );
  }
}

/** Tasks of one name at the same time of day share a field. The oldest comes first. */
function timeFields(assignments: readonly AssignmentModel[]): TimeField[] {
  // The key joins name and time: two tasks of one name at 08:00 on different days both end in
  // `_2880000` and share a field, while one at 08:00:30 ends in `_2883000` and gets its own.
  const sharing = groupBy(
    assignments.filter((assignment) => !assignment.isPerformed()),
    (assignment) => `${assignment.name}_${timeOfDay(assignment.getAssignmentDateUtc())}`,
  );
  const fields = [...sharing.values()].map(([first]) => {
    const date = first.getAssignmentDateUtc();
    // `nonNullable` makes the starting text the control's `defaultValue`, which `save` compares
    // with to find changes.
    const control = new FormControl(new DateTime(date).toFormat(DateFormats.time), {
      nonNullable: true,
      validators: AppValidators.required(),
    });
    return { name: first.name, date, control };
  });
  return sortBy(fields, ({ date }) => date);
}
