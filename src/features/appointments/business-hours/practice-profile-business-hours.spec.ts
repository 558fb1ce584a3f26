/*
 * Checks the text of the weekly business hours as a whole, so that missing, extra or misplaced
 * lines fail.
 */
import { startApp } from '#app/testing/start-app';
import { PracticeProfileBusinessHoursComponent } from './practice-profile-business-hours';

describe('business hours', () => {
  // Monday's ranges are given in reverse to prove the sorting, and the Tokyo time zone must not
  // shift the hours.
  it('lists the week from Monday, with ranges in order and as stored', async () => {
    const app = await startApp();
    const { location } = app.show(PracticeProfileBusinessHoursComponent, {
      timeZoneIana: 'Asia/Tokyo',
      businessHours: [
        { day: 0, startLocal: '10:00:00', endLocal: '11:30:00' },
        { day: 1, startLocal: '14:00:00', endLocal: '18:00:00' },
        { day: 1, startLocal: '08:00:00', endLocal: '12:00:00' },
        { day: 7, startLocal: '01:00:00', endLocal: '02:00:00' },
      ],
    });
    // Days without a range read "Closed". Day 0 comes last as Sunday, and the range for day 7
    // appears nowhere.
    const closed = ['Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];
    await expect
      .poll(() => (location.nativeElement as HTMLElement).innerText.split('\n'))
      .toEqual([
        ...['Monday', '08:00 - 12:00 / 14:00 - 18:00'],
        ...closed.flatMap((day) => [day, 'Closed']),
        ...['Sunday', '10:00 - 11:30'],
      ]);
  });
});
