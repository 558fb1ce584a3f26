/*
 * Checks the grouping with slots written as short ids and turns the result back into the same
 * shorthand: "+" joins the slots of a chain, "|" separates the employees who share a start.
 */
import type { AppointmentTimeSlotModel } from '#api/appointment-records';
import { groupTimeslotsForPatients } from './group-timeslots';

/** "A0" is employee A's first quarter of an hour; a trailing "v" makes it a vaccination. */
function slot(slotId: string): AppointmentTimeSlotModel {
  // Quarter 1 runs from 8:15 to 8:30 UTC. Each slot ends exactly when the next quarter starts,
  // which is what lets slots chain.
  const time = (quarter: number) => new Date(Date.UTC(2024, 4, 6, 8, 15 * quarter)).toISOString();
  const quarter = Number(slotId[1]);
  return {
    slotId,
    employeeName: slotId[0],
    category: slotId.endsWith('v') ? 'Vaccination' : 'Check-up',
    startUtc: time(quarter),
    endUtc: time(quarter + 1),
  };
}

describe('groupTimeslotsForPatients', () => {
  // With three animals, A0 and A1 each start a chain, and the chains may overlap; A2 finds A3 but
  // nothing after it, so it is dropped.
  it.each([
    ['joins the employees of one start', 'A0 A1 B0', 1, ['A0|B0', 'A1']],
    ['treats no animal as one', 'A0 A1', 0, ['A0', 'A1']],
    ['lists category by category', 'A0 A1v A2', 1, ['A0', 'A2', 'A1v']],
    ['chains neither gaps nor employees', 'A0 A1 B0 B2', 2, ['A0+A1']],
    ['starts a chain wherever one fits', 'A0 A1 A2 A3', 3, ['A0+A1+A2', 'A1+A2+A3']],
    ['does not chain categories', 'A0 A1v', 2, []],
  ])('%s', (_, slots, animals, expected) => {
    const entries = groupTimeslotsForPatients(slots.split(' ').map(slot), animals);
    const chains = entries.map(({ slotGroups }) =>
      slotGroups.map((group) => group.slots.map(({ slotId }) => slotId).join('+')).join('|'),
    );
    expect(chains).toEqual(expected);
    // An entry carries the id of its first group's first slot, so "A0|B0" is expected as "A0".
    expect(entries.map(({ slotId }) => slotId)).toEqual(
      expected.map((one) => /\w+/.exec(one)?.[0]),
    );
  });
});
