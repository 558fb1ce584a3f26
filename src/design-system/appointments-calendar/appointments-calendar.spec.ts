/*
 * Tests the arithmetic of the month's weeks on its own, and then the calendar as its user meets
 * it: by mouse, by keyboard and by accessible names. The calendar is created anew before each
 * test, with its inputs bound to signals and its outputs collected in arrays. A test therefore
 * plays the parent by setting `slots` or `given`, and reads `chosen` and `months` to see what was
 * reported. Expected dates are in German, while the other labels are matched by their translation
 * keys.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiAppointmentsCalendarComponent } from './appointments-calendar';
import type { CalendarTimeSlot } from './calendar-time-slots';
import { calendarWeeks, type WeekDay } from './calendar-weeks';

describe('calendarWeeks', () => {
  // Takes the month counted from 1, and a day in its middle, so that the function has to find the
  // first itself.
  const month = (year: number, number: number) => new Date(year, number - 1, 15);

  // February 2021 starts on a Monday and has 28 days, which fill exactly 4 weeks. June 2025 starts
  // on a Sunday: with Monday first, 6 days of May come before it, and 6 + 30 = 36 days need 6
  // weeks. With Sunday first nothing comes before it, and 30 days need 5.
  it.each<[string, Date, WeekDay, number, Date]>([
    ['begins with the first', month(2021, 2), 'Monday', 4, new Date(2021, 1, 1)],
    ['is filled from the month before', month(2025, 6), 'Monday', 6, new Date(2025, 4, 26)],
    ['begins on the day that is asked for', month(2025, 6), 'Sunday', 5, new Date(2025, 5, 1)],
  ])('%s', (_, date, firstDay, count, first) => {
    const weeks = calendarWeeks(date, firstDay);
    expect(weeks).toHaveLength(count);
    expect(weeks.every((week) => week.length === 7)).toBe(true);
    expect(weeks[0][0]).toEqual(first);
  });
});

describe('kui-appointments-calendar', () => {
  // The id is built from the unpadded numbers, so `slot(7, 9, 30)` has the id "7. 9:30". Two calls
  // with the same numbers give different objects with equal ids, like a list that is loaded again.
  const slot = (day: number, hour: number, minute: number): CalendarTimeSlot => ({
    slotId: `${day}. ${hour}:${minute}`,
    startUtc: new Date(2026, 9, day, hour, minute),
  });
  const slots = signal<CalendarTimeSlot[] | null>(null);
  const given = signal<CalendarTimeSlot | null>(null);
  const chosen: string[] = [];
  const months: Date[] = [];

  beforeEach(async () => {
    // The times of the 7th are out of order on purpose of the row test, which expects 09:30 above
    // 10:00.
    slots.set([slot(7, 10, 0), slot(7, 9, 30), slot(8, 8, 15)]);
    given.set(null);
    // The arrays are shared by the tests and have to be emptied in place.
    chosen.length = months.length = 0;
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(KuiAppointmentsCalendarComponent, {
      bindings: [
        inputBinding('currentViewMonth', () => OCTOBER),
        inputBinding('minDate', () => OCTOBER),
        inputBinding('timeSlots', slots),
        inputBinding('selectedSlot', given),
        outputBinding<CalendarTimeSlot>('selectedTimeSlotChanged', ({ slotId }) =>
          chosen.push(slotId),
        ),
        outputBinding<Date>('monthViewChanged', (month) => months.push(month)),
      ],
    });
    // From here on a changed signal is rendered without a further call, so tests only have to wait
    // for the result.
    fixture.autoDetectChanges();
    await fixture.whenStable();
  });
  // The last day of the month, used for both the month in view and the earliest date: the calendar
  // must compare months, not days, and a step forward must lead to 1 November.
  const OCTOBER = new Date(2026, 9, 31);

  const day = (name: string) => page.getByRole('group', { name });
  // Reads a day's column from top to bottom; a gap reads as "-".
  const texts = (name: string) =>
    [...day(name).element().children].map((cell) => cell.textContent.trim());

  it('shows one time of day in each row of the week that is opened', async () => {
    // The 9th has no slots itself. Pressing it opens its whole week, which includes the 7th and
    // the 8th.
    await page.getByRole('button', { name: 'Freitag, 9. Oktober' }).click();
    expect(texts('Mittwoch, 7. Oktober')).toEqual(['-', '09:30', '10:00']);
    expect(texts('Donnerstag, 8. Oktober')).toEqual(['08:15', '-', '-']);
  });

  it('is one tab stop, and so are the times of the open day', async () => {
    // Gives the 8th a second time, so that the arrow keys have somewhere to go within its column.
    slots.update((all) => [...(all ?? []), slot(8, 9, 30)]);
    // Days are recognised by their label, times by their text.
    const focused = () =>
      document.activeElement?.getAttribute('aria-label') ??
      document.activeElement?.textContent.trim();
    // Going forward and back leaves October in view and the keyboard's starting point at the
    // header, two tabs away from the days.
    await page.getByRole('button', { name: /next-month/ }).click();
    await page.getByRole('button', { name: /previous-month/ }).click();
    // The steps build on each other, so their order matters. The first tab stop is the 7th, the
    // first day with slots. The second ArrowUp would reach 23 September, which is out of view and
    // before the earliest month, so the focus stays on the 30th. On the 8th the second ArrowDown
    // finds only a gap at 10:00 and stays at 09:30.
    const steps: [keys: string, focused: string][] = [
      ['{Tab}{Tab}', 'Mittwoch, 7. Oktober'],
      ['{ArrowUp}{ArrowUp}', 'Mittwoch, 30. September'],
      ['{ArrowDown}{ArrowRight}', 'Donnerstag, 8. Oktober'],
      ['{Enter}', '08:15'],
      ['{ArrowDown}', '09:30'],
      ['{ArrowDown}', '09:30'],
      ['{ArrowLeft}{ArrowDown}', '10:00'],
      ['{Shift>}{Tab}{/Shift}', 'Mittwoch, 7. Oktober'],
      ['{Tab}{ArrowUp}{Enter}', '09:30'],
      ['{Shift>}{Tab}{/Shift}{PageDown}', 'Samstag, 7. November'],
    ];
    for (const [keys, name] of steps) {
      await userEvent.keyboard(keys);
      // Polled, since the focus may arrive after the key press has returned. The label of a day
      // can hold more than its date, hence `toContain`.
      await expect.poll(focused, { message: keys }).toContain(name);
    }
    // Enter on a day only opened its week, and the arrow keys only moved the focus; the one Enter
    // on a time chose it.
    expect(chosen).toEqual(['7. 9:30']);
  });

  it('keeps month and weekdays in view while the times are read', async () => {
    // One slot a minute from 09:00 to 09:39 makes 40 rows, enough to scroll the header away if it
    // did not stick.
    slots.set(Array.from({ length: 40 }, (_, index) => slot(7, 9, index)));
    await page.getByRole('button', { name: 'Freitag, 9. Oktober' }).click();
    page.getByRole('button', { name: '09:39' }).element().scrollIntoView({ block: 'end' });
    await expect.element(page.getByText('Oktober 2026')).toBeInViewport();
    await expect.element(page.getByText('Mo', { exact: true })).toBeInViewport();
  });

  it('says which days have available appointments', async () => {
    const free = page.getByRole('button', { name: /appointments-calendar\.free/ });
    // Three slots, but on two days.
    await expect.element(free).toHaveLength(2);
    await expect.element(free.first()).toHaveAccessibleName(/^Mittwoch, 7\. Oktober/);
  });

  it('reports the chosen slot, and forgets it when a new list lacks it', async () => {
    await page.getByRole('button', { name: 'Freitag, 9. Oktober' }).click();
    const half = page.getByRole('button', { name: '09:30' });
    await half.click();
    expect(chosen).toEqual(['7. 9:30']);
    await expect.element(half).toHaveAttribute('aria-pressed', 'true');

    // Holds a new object for the chosen time, but with the same id, so the choice survives. The
    // next list lacks that id, and the choice goes.
    const given = [slot(7, 9, 30), slot(12, 9, 0)];
    slots.set(given);
    await expect.element(half).toHaveAttribute('aria-pressed', 'true');
    slots.set([slot(7, 10, 0)]);
    await expect.element(page.getByRole('button', { pressed: true })).not.toBeInTheDocument();
    // The calendar must not change the list that the caller passed in.
    expect(given).toHaveLength(2);
  });

  it('keeps the open week and the focused time when the slots come anew', async () => {
    const pressed = page.getByRole('button', { pressed: true });
    const later = [slot(14, 9, 15), slot(14, 9, 30), slot(21, 11, 0)];
    slots.set([slot(7, 9, 30), slot(14, 9, 0), ...later]);
    given.set(slot(7, 9, 30));
    await expect.element(pressed).toHaveTextContent('09:30');
    // Opens another week than that of the selected slot, which stays selected on the 7th.
    await page.getByRole('button', { name: /14\. Oktober/ }).click();
    await userEvent.keyboard('{ArrowDown}');
    await expect.element(page.getByRole('button', { name: '09:15' })).toHaveFocus();

    // A time has passed, and another employee is now the first to be free at the chosen one.
    const chosenAnew = { ...slot(7, 9, 30), slotId: 'another employee' };
    slots.set([chosenAnew, ...later]);
    // Set together with the list, before anything renders. If the list were rendered first, the
    // old id would be missing, the choice would be cleared and set again, and the open week would
    // jump back to that of the 7th.
    given.set(chosenAnew);
    await vi.waitFor(() => expect(texts('Mittwoch, 14. Oktober')).toEqual(['09:15', '09:30']));
    await expect.element(page.getByRole('button', { name: '09:15' })).toHaveFocus();

    // A choice on another day does open that day's week.
    given.set(later[2]);
    await expect.element(pressed).toHaveTextContent('11:00');
  });

  it('stays in the month in which a slot is chosen', async () => {
    // The parent's month stays October throughout, so a choice in November must not pull the view
    // back to it.
    slots.set([{ slotId: 'november', startUtc: new Date(2026, 10, 11, 9, 30) }]);
    await page.getByRole('button', { name: /next-month/ }).click();
    await page.getByRole('button', { name: /11\. November/ }).click();
    await page.getByRole('button', { name: '09:30' }).click();
    await expect.element(page.getByRole('button', { pressed: true })).toHaveTextContent('09:30');
    await expect.element(page.getByText('November 2026')).toBeVisible();
  });

  it('moves month by month, not before the earliest one', async () => {
    const [back, forward] = ['previous-month', 'next-month'].map((month) =>
      page.getByRole('button', { name: `kalmio.ui.design-system.appointments-calendar.${month}` }),
    );
    await expect.element(back).toBeDisabled();
    await forward.click();
    await expect.element(page.getByText('November 2026')).toBeVisible();
    // The first day of the new month is reported, although the calendar was given the 31st.
    expect(months).toEqual([new Date(2026, 10, 1)]);
    await back.click();
    await expect.element(back).toBeDisabled();
  });
});
