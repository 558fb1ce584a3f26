const formatters = new Map<string, Intl.DateTimeFormat>();

/** Cached, because creating a formatter is slow. */
function formatterFor(zone: string): Intl.DateTimeFormat {
  let formatter = formatters.get(zone);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat('en-US', {
      timeZone: zone,
      hourCycle: 'h23',
      year: 'numeric',
      month: 'numeric',
      day: 'numeric',
      hour: 'numeric',
      minute: 'numeric',
      second: 'numeric',
    });
    formatters.set(zone, formatter);
  }
  return formatter;
}

/**
 * What a clock in the IANA zone shows at the instant, as the instant at which a clock in UTC shows the same.
 * Unlike a local date, such a value can hold every time of day: the device's own summer time leaves no gap in it.
 */
export function toWallClock(instant: number, zone: string): number {
  if (Number.isNaN(instant)) return instant;
  const parts: Partial<Record<Intl.DateTimeFormatPartTypes, number>> = {};
  for (const { type, value } of formatterFor(zone).formatToParts(instant)) parts[type] = +value;
  const { year = 0, month = 1, day = 1, hour = 0, minute = 0, second = 0 } = parts;
  const milliseconds = ((instant % 1000) + 1000) % 1000;
  return Date.UTC(year, month - 1, day, hour, minute, second, milliseconds);
}

/** The instant at which a clock in the zone shows the given wall clock; after a gap when it never does. */
export function fromWallClock(wallClock: number, zone: string): number {
  const offsetAt = (instant: number) => toWallClock(instant, zone) - instant;
  const guess = wallClock - offsetAt(wallClock);
  const corrected = wallClock - offsetAt(guess);
  return toWallClock(corrected, zone) === wallClock ? corrected : Math.max(guess, corrected);
}
