/*
 * Sorts appointments into three lists by their day relative to today, and orders each by start
 * time. The day checks share one helper, and the result is indexed by the constants of
 * `AppointmentOverviewTab`.
 */
import type { AppointmentModel } from '#api/appointment-records';
import { isAfterToday, isBeforeToday, isToday } from '#base/dates/current-day';
import { sortBy } from '#base/lists';

/**
 * The numbers are positions in the array that `appointmentTabs` returns, so both must change
 * together.
 */
export const AppointmentOverviewTab = { today: 0, upcoming: 1, past: 2 } as const;

const startOf = ({ startUtc }: AppointmentModel) => Date.parse(startUtc);

/** The tabs in the order of `AppointmentOverviewTab`. Each list begins nearest to today. */
export function appointmentTabs(appointments: readonly AppointmentModel[]) {
  const on = (isDay: (start: number) => boolean) =>
    appointments.filter((one) => isDay(startOf(one)));
  // Past days run backwards: of the 1st and the 3rd, the 3rd comes first.
  return [
    {
      label: 'kalmio.ui.appointments.appointment-overview-list.current-subject',
      appointments: sortBy(on(isToday), startOf),
    },
    {
      label: 'kalmio.ui.appointments.appointment-overview-list.upcoming-subject',
      appointments: sortBy(on(isAfterToday), startOf),
    },
    {
      label: 'kalmio.ui.appointments.appointment-overview-list.past-subject',
      appointments: sortBy(on(isBeforeToday), startOf, 'desc'),
    },
  ];
}
