import {
  afterNextRender,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  output,
  untracked,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import dayjs from '#base/dates/dayjs';
import { LanguageService } from '#i18n/language-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiTextComponent } from '../text/text';
import { type CalendarTimeSlot, slotColumns, slotsByDay, toDateKey } from './calendar-time-slots';
import { calendarWeeks, type WeekDay } from './calendar-weeks';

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

  private readonly injector = inject(Injector);
  private readonly openDays = viewChildren<ElementRef<HTMLElement>>('openDay');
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

  protected readonly viewMonth = linkedSignal<Date, Date>({
    source: this.currentViewMonth,
    computation: (month, previous) => {
      // Untracked: choosing a slot must not reset the month to which the owner has moved.
      const shown = previous ? month : (untracked(this.selected)?.startUtc ?? month);
      return dayjs(shown).startOf('month').toDate();
    },
  });
  protected readonly weeks = computed(() => calendarWeeks(this.viewMonth(), this.weekStartDay()));

  /** The index of the open week: that of the selected slot, or else the same index from month to month. */
  protected readonly selectedWeekIndex = linkedSignal<
    { weeks: Date[][]; selected: CalendarTimeSlot | null },
    number | null
  >({
    source: () => ({ weeks: this.weeks(), selected: this.selected() }),
    computation: ({ weeks, selected }, previous) => {
      if (!selected) return previous?.value ?? null;
      const day = toDateKey(selected.startUtc);
      return weeks.findIndex((week) => week.some((date) => toDateKey(date) === day));
    },
  });

  private readonly slots = computed(() => slotsByDay(this.timeSlots() ?? []));
  protected readonly openColumns = computed(() => {
    const week = this.weeks()[this.selectedWeekIndex() ?? -1];
    return week ? slotColumns(week, this.slots()) : [];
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
    this.viewMonth.update((month) => dayjs(month).add(months, 'month').toDate());
    this.monthViewChanged.emit(this.viewMonth());
  }

  /** Opening the week removes the pressed button, so the focus moves to the same day in the open week. */
  protected weekClicked(index: number, day: number): void {
    this.selectedWeekIndex.set(index);
    afterNextRender(() => this.openDays()[day].nativeElement.focus(), { injector: this.injector });
  }

  protected slotClicked(slot: CalendarTimeSlot): void {
    this.selected.set(slot);
    this.selectedTimeSlotChanged.emit(slot);
  }

  protected hasTimeslots(day: Date): boolean {
    return this.slots().has(toDateKey(day));
  }

  protected isSelectedDay(day: Date): boolean {
    const selected = this.selected();
    return selected !== null && toDateKey(selected.startUtc) === toDateKey(day);
  }

  protected dayName(day: Date): string {
    return this.formats().day.format(day);
  }

  protected toTimeFormat(slot: CalendarTimeSlot): string {
    return this.formats().time.format(slot.startUtc);
  }
}
