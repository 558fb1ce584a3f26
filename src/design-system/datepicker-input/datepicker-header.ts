/*
 * Drives the Material calendar that it is placed in and keeps no page or view of its own. The
 * calendar's active date and view come in through one signal, renewed at each state change, and
 * the label and the icon are computed from it. The buttons go the other way: they write to the
 * calendar, whose next state change brings the result back to the label.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DateAdapter } from '@angular/material/core';
import { MatCalendar, yearsPerPage } from '@angular/material/datepicker';
import { map, startWith } from 'rxjs';
import { KuiButtonComponent } from '../button/button';
import { KuiIconComponent } from '../icon/icon';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { DATEPICKER_DATE_FORMATS } from './date-adapter';

/** The calendar's head: the month, which opens the choice of years, and arrows to change the page. */
@Component({
  selector: 'kui-datepicker-header',
  imports: [KuiButtonComponent, KuiIconButtonComponent, KuiIconComponent],
  template: `
    <kui-button
      type="secondary"
      ignoreReverted
      class="whitespace-nowrap [&_button]:px-3"
      (pressed)="setYear()"
    >
      <span aria-live="polite">{{ periodLabel() }}</span>
      <kui-icon [iconName]="$isYearView() ? 'collapse' : 'expand'" />
    </kui-button>
    <div class="flex">
      <kui-icon-button ignoreReverted iconName="arrow-back" (pressed)="turn(-1)" />
      <kui-icon-button ignoreReverted iconName="arrow-forward" (pressed)="turn(1)" />
    </div>
  `,
  host: { class: 'flex flex-wrap items-center justify-between gap-2 p-3' },
})
export class KuiDatepickerHeaderComponent {
  private readonly calendar = inject<MatCalendar<Date>>(MatCalendar);
  private readonly dates = inject<DateAdapter<Date>>(DateAdapter);

  /**
   * `requireSync` throws unless a value arrives on subscription, and `stateChanges` stays silent
   * until something changes; `startWith` supplies that first value. The map builds a new object
   * each time because the calendar is changed in place, and a signal of the calendar itself would
   * see no difference.
   */
  private readonly shown = toSignal(
    this.calendar.stateChanges.pipe(
      startWith(undefined),
      map(() => ({ date: this.calendar.activeDate, view: this.calendar.currentView })),
    ),
    { requireSync: true },
  );

  /**
   * The views 'year' and 'multi-year' both count, so the icon stays on 'collapse' while a month is
   * picked after the year.
   */
  protected readonly $isYearView = computed(() => this.shown().view !== 'month');
  protected readonly periodLabel = computed(() => {
    const { monthYearA11yLabel } = DATEPICKER_DATE_FORMATS.display;
    return this.dates.format(this.shown().date, monthYearA11yLabel).toUpperCase();
  });

  /**
   * Leads from the months of a chosen year straight back to the days, too, not to the list of
   * years. The active date stays as it is.
   */
  protected setYear(): void {
    this.calendar.currentView = this.$isYearView() ? 'month' : 'multi-year';
  }

  /** Goes one page forward or back: a month, a year of months or two dozen years. */
  protected turn(pages: 1 | -1): void {
    const { activeDate, currentView } = this.calendar;
    // From 1 May 2024, a step back leads to April 2024 in the month view, to May 2023 in the year
    // view and to May 2000 in the view of 24 years. This moves only the page; the selected date is
    // untouched.
    this.calendar.activeDate =
      currentView === 'month'
        ? this.dates.addCalendarMonths(activeDate, pages)
        : this.dates.addCalendarYears(
            activeDate,
            pages * (currentView === 'year' ? 1 : yearsPerPage),
          );
  }
}
