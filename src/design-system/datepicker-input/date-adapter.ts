import { Injectable } from '@angular/core';
import { type MatDateFormats, NativeDateAdapter } from '@angular/material/core';
import dayjs from '#base/dates/dayjs';
import { parseDate } from './date-text';

/** The calendar's formats: the date in digits, and the month by name. */
export const DATEPICKER_DATE_FORMATS: MatDateFormats = {
  parse: { dateInput: 'P' },
  display: {
    dateInput: 'P',
    monthYearLabel: 'MMMM yyyy',
    dateA11yLabel: 'P',
    monthYearA11yLabel: 'MMMM yyyy',
  },
};

/** Makes the calendar format and parse dates as the rest of the application does. */
@Injectable()
export class ShortWeekdayDateAdapter extends NativeDateAdapter {
  constructor() {
    super();
    this.setLocale(dayjs.locale());
  }

  override getDayOfWeekNames(): string[] {
    return super.getDayOfWeekNames('short');
  }

  override getFirstDayOfWeek(): number {
    return dayjs().startOf('week').day();
  }

  override parse(text: string): Date | null {
    return parseDate(text);
  }

  override format(date: Date, format: string): string {
    return dayjs(date).format(format.replace('P', 'L').replace('yyyy', 'YYYY'));
  }
}
