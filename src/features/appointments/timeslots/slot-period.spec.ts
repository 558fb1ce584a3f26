/*
 * Checks the ends of months as exact UTC instants, so that a result in the device's time zone
 * instead of the practice's would show.
 */
import { endOfShownMonth, getLoadUntil, preloadEndDate } from './slot-period';

describe('slot period', () => {
  afterEach(() => vi.useRealTimers());

  it('preloads to the end of a month in the time zone of the practice', () => {
    vi.setSystemTime('2024-05-20T10:00:00Z');
    // 14 days after 20 May is 3 June, and June ends in Berlin two hours before it does in UTC.
    expect(preloadEndDate(14, 'Europe/Berlin')).toEqual(new Date('2024-06-30T21:59:59.999Z'));
  });

  it('ends the shown month, not the one before, at a practice further west', () => {
    expect(endOfShownMonth(new Date(2024, 6, 1), 'Pacific/Honolulu')).toEqual(
      new Date('2024-08-01T09:59:59.999Z'),
    );
  });

  it.each([
    [60, '2024-09-30T21:59:59.999Z'],
    [0, '2024-08-31T21:59:59.999Z'],
  ])('with %i days in advance, August loads until %s', (days, expected) => {
    // 60 days later is 29 September, so the request reaches the end of September. With 0 days it
    // would end in July, before the shown month, so the end of August wins.
    const july = new Date('2024-07-31T21:59:59.999Z');
    const august = new Date('2024-08-31T21:59:59.999Z');
    expect(getLoadUntil(august, july, days, 'Europe/Berlin')).toEqual(new Date(expected));
  });
});
