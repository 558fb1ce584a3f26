/*
 * Shows date and time inputs, with and without a value, and two plain buttons that open their
 * pickers from outside.
 */
import { Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { KuiDatepickerInputComponent } from '#design-system/datepicker-input/datepicker-input';
import { KuiTimeInputComponent } from '#design-system/time-input/time-input';

@Component({
  imports: [KuiDatepickerInputComponent, KuiTimeInputComponent, ReactiveFormsModule],
  template: `
    <form class="flex max-w-sm flex-col gap-6 p-6">
      <kui-datepicker-input label="Date of birth" isRequired [formControl]="date" />
      <kui-datepicker-input label="Start" [formControl]="empty" />
      <kui-time-input label="Reminder" [formControl]="time" />
      <button type="button" data-picture="calendar" (click)="open('kui-datepicker-input')">
        Open the calendar
      </button>
      <button type="button" data-picture="clock" (click)="open('kui-time-input')">
        Open the clock
      </button>
    </form>
  `,
})
export default class DateTimeExamples {
  /**
   * 24 December 2026, as months count from zero.
   */
  protected readonly date = new FormControl(new Date(2026, 11, 24), Validators.required);
  /**
   * The type is spelled out because null alone would not let the control accept a Date later.
   */
  protected readonly empty = new FormControl<Date | null>(null);
  protected readonly time = new FormControl('08:30');

  /**
   * Clicks the first button inside the first matching element of the document. With two date
   * inputs, that is the one for the date of birth. Without a match nothing happens.
   */
  protected open(field: string): void {
    document.querySelector<HTMLElement>(`${field} button`)?.click();
  }
}
