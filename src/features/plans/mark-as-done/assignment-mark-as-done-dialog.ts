import { Component, input, type OnInit, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { DateFormats } from '#base/dates/date-formats';
import { DateTime } from '#base/dates/date-time';
import { parseTimeOfDay } from '#base/dates/parse-time-of-day';
import { AppValidators } from '#core/validation/app-validators';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiTimeInputComponent } from '#design-system/time-input/time-input';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { atTimeOfDay } from '../time-of-day/time-of-day';

/** Asks when a task was done, if at all. The opener stores the answer and closes it with `closeAfter`. */
@Component({
  selector: 'kal-assignment-mark-as-done-dialog',
  imports: [
    KuiButtonComponent,
    KuiDatepickerInputComponent,
    KuiDialogComponent,
    KuiTimeInputComponent,
    ReactiveFormsModule,
    SavingFailedComponent,
    TranslatePipe,
  ],
  templateUrl: './assignment-mark-as-done-dialog.html',
})
export class AssignmentMarkAsDoneDialogComponent extends DialogBase implements OnInit {
  /** Prefills the time, and the day too when it lies before today. */
  readonly dateTime = input<Date | null>();

  readonly markedAsDone = output<Date>();
  readonly markedAsUnDone = output();

  protected readonly form = new FormGroup({
    date: new FormControl<Date | null>(null, [AppValidators.required(), AppValidators.date()]),
    time: new FormControl<string | null>(null, AppValidators.required()),
  });
  protected readonly formStatus = toSignal(this.form.statusChanges);

  override ngOnInit(): void {
    super.ngOnInit();
    const proposal = new DateTime(this.dateTime() ?? undefined);
    this.form.setValue({
      date: proposal.isBeforeToday ? proposal.toDate() : new Date(),
      time: proposal.toFormat(DateFormats.time),
    });
  }

  protected markAsDone(): void {
    const date = this.getAdjustedDate();
    if (date) this.markedAsDone.emit(date);
  }

  protected markAsUnDone(): void {
    this.markedAsUnDone.emit();
  }

  private getAdjustedDate(): Date | undefined {
    const { date, time } = this.form.getRawValue();
    return date && time ? atTimeOfDay(date, 0, parseTimeOfDay(time)) : undefined;
  }
}
