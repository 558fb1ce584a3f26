export type HourCycle = '12h' | '24h';

export function getHourCycle(culture: string): HourCycle {
  const { hour12 } = new Intl.DateTimeFormat(culture, { hour: 'numeric' }).resolvedOptions();
  return hour12 ? '12h' : '24h';
}
