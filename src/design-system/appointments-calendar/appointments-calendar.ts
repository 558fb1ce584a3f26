import {
  ChangeDetectorRef,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  type Signal,
  signal,
  untracked,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import dayjs, { type Dayjs } from '#base/dates/dayjs';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiTextComponent } from '../text/text';
import { type CalendarTimeSlot, slotColumns, slotsByDay, toDateKey } from './calendar-time-slots';
import { calendarWeeks, type WeekDay } from './calendar-weeks';

const DAY_STEPS: Partial<Record<string, [number, 'day' | 'week' | 'month']>> = {
  ArrowLeft: [-1, 'day'],
  ArrowRight: [1, 'day'],
  ArrowUp: [-1, 'week'],
  ArrowDown: [1, 'week'],
  PageUp: [-1, 'month'],
  PageDown: [1, 'month'],
};
const TIME_STEPS: Partial<Record<string, { days: number; rows: number }>> = {
  ArrowLeft: { days: -1, rows: 0 },
  ArrowRight: { days: 1, rows: 0 },
  ArrowUp: { days: 0, rows: -1 },
  ArrowDown: { days: 0, rows: 1 },
};

/**
 * A month in which one free appointment is chosen: a press on a week opens it and shows the times of its
 * days. The parent loads the slots, up to the end of the month in view.
 */
@Component({
  selector: 'kui-appointments-calendar',
  imports: [KuiIconButtonComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './appointments-calendar.html',
  host: { class: 'flex flex-col gap-2 bg-inherit select-none text-primary dark:text-primary-dark' },
})
export class KuiAppointmentsCalendarComponent {
  readonly currentViewMonth = input(new Date());
  /** The earliest month that can be shown is this date's. */
  readonly minDate = input(new Date());
  readonly weekStartDay = input<WeekDay>('Monday');
  readonly selectedSlot = input<CalendarTimeSlot | null>();
  readonly timeSlots = input<readonly CalendarTimeSlot[] | null>();

  readonly selectedTimeSlotChanged = output<CalendarTimeSlot>();
  readonly monthViewChanged = output<Date>();

  private readonly changeDetector = inject(ChangeDetectorRef);
  private readonly dayButtons = viewChildren<unknown, ElementRef<HTMLElement>>('dayButton', {
    read: ElementRef,
  });
  private readonly timeButtons = viewChildren<ElementRef<HTMLElement>>('timeButton');
  private readonly currentCulture = toSignal(inject(LanguageService).onCultureChange());
  private readonly culture = computed(() => (this.currentCulture() ?? 'de').slice(0, 2));

  /** The selected slot, set by a press or by the input. It is cleared when a new list of slots lacks it. */
  protected readonly selected = linkedSignal<
    { given?: CalendarTimeSlot | null; slots?: readonly CalendarTimeSlot[] | null },
    CalendarTimeSlot | null
  >({
    source: () => ({ given: this.selectedSlot(), slots: this.timeSlots() }),
    computation: ({ given, slots }, previous) => {
      const isNew = !previous || previous.source.given !== given;
      const selected = (isNew ? given : previous.value) ?? null;
      const isGone = slots?.every(({ slotId }) => slotId !== selected?.slotId);
      return isGone ? null : selected;
    },
  });

  /** Stays the same when a reload brings another record of the chosen time. */
  private readonly selectedDay = computed(() => {
    const selected = this.selected();
    return selected && toDateKey(selected.startUtc);
  });

  protected readonly viewMonth = linkedSignal<Date, Date>({
    source: this.currentViewMonth,
    computation: (month, previous) => {
      // Untracked: choosing a slot must not reset the month to which the owner has moved.
      const shown = previous ? month : (untracked(this.selected)?.startUtc ?? month);
      return dayjs(shown).startOf('month').toDate();
    },
    // The caller gives back the month to which the owner has moved.
    equal: (one, other) => one.getTime() === other.getTime(),
  });
  protected readonly weeks = computed(() => calendarWeeks(this.viewMonth(), this.weekStartDay()));

  /** The index of the open week: that of the selected slot, or else none when the caller shows another month. */
  protected readonly selectedWeekIndex = linkedSignal<
    { weeks: Date[][]; day: string | null },
    number | null
  >({
    source: () => ({ weeks: this.weeks(), day: this.selectedDay() }),
    computation: ({ weeks, day }, previous) =>
      day
        ? weeks.findIndex((week) => week.some((date) => toDateKey(date) === day))
        : previous?.source.weeks === weeks
          ? previous.value
          : null,
  });

  private readonly slots = computed(() => slotsByDay(this.timeSlots() ?? []));
  protected readonly openColumns = computed(() => {
    const week = this.weeks()[this.selectedWeekIndex() ?? -1];
    return week ? slotColumns(week, this.slots()) : [];
  });

  /** The day or the time that had the focus last. */
  private readonly focused = signal<Date | null>(null);
  /** Of all days only this one is reached with Tab, and after it one of its times. */
  private readonly tabStopDay = computed(() => {
    const days = this.weeks().flat().map(toDateKey);
    const wanted = [this.focused(), this.selected()?.startUtc].map(
      (date) => date && toDateKey(date),
    );
    return (
      wanted.find((day) => day && days.includes(day)) ??
      days.find((day) => this.slots().has(day)) ??
      days[0]
    );
  });
  protected readonly tabStopSlot = computed(() => {
    const slots = this.openColumns()
      .flat()
      .filter((slot) => slot && toDateKey(slot.startUtc) === this.tabStopDay());
    return (
      slots.find((slot) => slot?.startUtc.getTime() === this.focused()?.getTime()) ??
      slots.find((slot) => slot?.slotId === this.selected()?.slotId) ??
      slots[0]
    );
  });

  private readonly formats = computed(() => {
    const format = (options: Intl.DateTimeFormatOptions) =>
      new Intl.DateTimeFormat(this.culture(), options);
    return {
      month: format({ month: 'long', year: 'numeric' }),
      weekDay: format({ weekday: 'short' }),
      day: format({ weekday: 'long', day: 'numeric', month: 'long' }),
      time: format({ hour: '2-digit', minute: '2-digit' }),
    };
  });
  protected readonly monthName = computed(() => this.formats().month.format(this.viewMonth()));
  protected readonly weekDays = computed(() =>
    this.weeks()[0].map((day) => this.formats().weekDay.format(day)),
  );
  protected readonly canMovePrev = computed(() =>
    dayjs(this.minDate()).isBefore(this.viewMonth(), 'month'),
  );

  protected moveMonth(months: 1 | -1): void {
    this.showMonth(dayjs(this.viewMonth()).add(months, 'month'));
  }

  /** The keys of the date picker. Beyond the days in view they lead to another month. */
  protected dayKeyPressed(event: KeyboardEvent, day: Date): void {
    const step = DAY_STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const target = dayjs(day).add(...step);
    const isInView = this.weeks()
      .flat()
      .some((shown) => target.isSame(shown, 'day'));
    if (!isInView && target.isBefore(this.minDate(), 'month')) return;
    if (!isInView) this.showMonth(target);
    this.moveFocus(target.toDate(), this.dayButtons);
  }

  /** Moves to the next free time in that direction. */
  protected timeKeyPressed(event: KeyboardEvent, day: number, row: number): void {
    const step = TIME_STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const columns = this.openColumns();
    do {
      day += step.days;
      row += step.rows;
    } while (columns[day]?.[row] === null);
    const slot = columns[day]?.[row];
    if (slot) this.moveFocus(slot.startUtc, this.timeButtons);
  }

  /** Opens the day's week, and leads to the day's times. */
  protected weekClicked(day: Date, week: number): void {
    this.selectedWeekIndex.set(week);
    this.moveFocus(day, this.hasTimeslots(day) ? this.timeButtons : this.dayButtons);
  }

  protected slotClicked(slot: CalendarTimeSlot): void {
    this.focused.set(slot.startUtc);
    this.selected.set(slot);
    this.selectedTimeSlotChanged.emit(slot);
  }

  protected isTabStop(day: Date): boolean {
    return toDateKey(day) === this.tabStopDay();
  }

  protected hasTimeslots(day: Date): boolean {
    return this.slots().has(toDateKey(day));
  }

  protected isSelectedDay(day: Date): boolean {
    return toDateKey(day) === this.selectedDay();
  }

  protected dayName(day: Date): string {
    return this.formats().day.format(day);
  }

  protected toTimeFormat(slot: CalendarTimeSlot): string {
    return this.formats().time.format(slot.startUtc);
  }

  protected dayColors(day: Date, isOpen: boolean): string {
    if (isOpen) {
      return this.hasTimeslots(day)
        ? 'text-primary dark:text-primary-dark'
        : 'text-secondary dark:text-secondary-dark';
    }
    if (this.isSelectedDay(day)) {
      return 'bg-brand dark:bg-brand-dark text-brand dark:text-brand-dark';
    }
    return this.hasTimeslots(day)
      ? 'text-active dark:text-active-dark bg-selected dark:bg-selected-dark hover:bg-selected-active hover:dark:bg-selected-active-dark'
      : 'text-subtle dark:text-subtle-dark';
  }

  /** Without a selected slot, the open week keeps its index. */
  private showMonth(month: Dayjs): void {
    const week = this.selectedWeekIndex();
    this.viewMonth.set(month.startOf('month').toDate());
    if (!this.selected()) this.selectedWeekIndex.set(week);
    this.monthViewChanged.emit(this.viewMonth());
  }

  private moveFocus(to: Date, buttons: Signal<readonly ElementRef<HTMLElement>[]>): void {
    this.focused.set(to);
    // At once, since the next key can be pressed before the next rendering.
    this.changeDetector.detectChanges();
    buttons()
      .find(({ nativeElement }) => nativeElement.tabIndex === 0)
      ?.nativeElement.focus();
  }
}
