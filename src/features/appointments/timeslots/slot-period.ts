import { DateTime } from '#base/dates/date-time';

/** The month's last millisecond in the practice's time zone, or else in the device's. */
function endOfMonth(date: Date, daysLater: number, timeZone?: string): Date {
  const dateTime = new DateTime(date);
  if (timeZone) dateTime.setTimeZone(timeZone);
  return dateTime.add(daysLater, 'day').endOf('month').toDate();
}

/** How far the first request for slots reaches: whole months, so that none looks half booked. */
export function preloadEndDate(daysInAdvance: number, timeZone?: string): Date {
  return endOfMonth(new Date(), daysInAdvance, timeZone);
}

/** The end of a month that the calendar shows. */
export function endOfShownMonth(month: Date, timeZone?: string): Date {
  // The calendar reports midnight of the first day, which is still the month before further west.
  const middle = new Date(month.getFullYear(), month.getMonth(), 15);
  return endOfMonth(middle, 0, timeZone);
}

/** How far the next request reaches when the calendar has moved beyond the loaded slots. */
export function getLoadUntil(
  displayUntil: Date,
  loadedUntil: Date,
  daysInAdvance: number,
  timeZone?: string,
): Date {
  const end = endOfMonth(loadedUntil, daysInAdvance, timeZone);
  return end < displayUntil ? displayUntil : end;
}
