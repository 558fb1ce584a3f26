import type { AppointmentTimeSlotModel as TimeSlot } from '#api/appointment-records';
import { groupBy } from '#base/lists';
import type { ReasonData } from '../reason/reason-data';

/** Back-to-back slots of one employee, one for each animal. */
export interface TimeslotGroup {
  readonly category: string;
  readonly employeeName: string;
  readonly startUtc: string;
  readonly slots: readonly TimeSlot[];
}

/** One entry of the calendar: a start time, with a group for each employee who is free then. */
export interface GroupedTimeslot {
  readonly slotId: string;
  readonly category: string;
  readonly startUtc: Date;
  readonly slotGroups: readonly TimeslotGroup[];
}

export function timeslotKey(slot: TimeSlot, startUtc = slot.startUtc): string {
  return [slot.category, slot.employeeName, startUtc].join('#');
}

/** The start times at which one employee can see all the animals in a row, in the order of the slots. */
export function groupTimeslotsForPatients(
  slots: readonly TimeSlot[],
  numberOfPatients: number,
): GroupedTimeslot[] {
  const byCategory = groupBy(findChains(slots, numberOfPatients), ({ category }) => category);
  return [...byCategory.values()]
    .flatMap((chains) => [...groupBy(chains, ({ startUtc }) => startUtc).values()])
    .map((slotGroups) => {
      const { slotId, category, startUtc } = slotGroups[0].slots[0];
      return { slotId, category, startUtc: new Date(startUtc), slotGroups };
    });
}

/** The slots of the chosen category and, unless anyone will do, of the chosen employee. */
export function slotsForReason(
  slots: readonly TimeSlot[],
  { reason, employee }: ReasonData,
): TimeSlot[] {
  return slots.filter(
    ({ category, employeeName }) =>
      category === reason?.value && (!employee?.value || employeeName === employee.value),
  );
}

function findChains(slots: readonly TimeSlot[], length: number): TimeslotGroup[] {
  const byKey = new Map(length > 1 ? slots.map((slot) => [timeslotKey(slot), slot]) : []);
  return slots.flatMap((first) => {
    const chain = [first];
    while (chain.length < length) {
      const next = byKey.get(timeslotKey(first, chain[chain.length - 1].endUtc));
      if (!next) return [];
      chain.push(next);
    }
    const { category, employeeName, startUtc } = first;
    return [{ category, employeeName, startUtc, slots: chain }];
  });
}
