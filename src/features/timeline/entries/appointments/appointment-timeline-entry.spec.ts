/*
 * Checks the cards of appointments against the demo stream: their dates, their buttons and what a
 * reminder says once its appointment was moved or cancelled. The tests change the referenced
 * appointments first and call show afterwards, because an entry looks its appointment up when it
 * is constructed. In the expected texts ¦ stands between two pieces of the card.
 */
import { page } from 'vitest/browser';
import { startDemoStream } from '../../testing/demo-stream';

describe('appointment entry', () => {
  it('shows the former and the new time of a moved appointment on the device’s clock', async () => {
    const { data, item, show } = await startDemoStream();
    const moved = item('AppointmentRescheduled');
    // Without an offset these times are read as local ones and then turned into UTC, so 14:30 is
    // expected in whatever time zone the test runs.
    Object.assign(data.referencedAppointments[moved.appointmentId ?? ''], {
      rescheduledFromUtc: new Date('2030-03-05T14:30').toISOString(),
      startUtc: new Date('2030-03-07T09:00').toISOString(),
      category: 'Check-up',
    });
    expect(show(moved).text()).toContain(
      'Appointment rescheduled ¦ 05/03/2030 | 14:30 ¦ New appointment ¦ 07/03/2030 | 09:00 ¦ Check-up',
    );
  });

  // The start in 2024 is past, so that row has no buttons. In the third row the entry's type stays
  // AppointmentNew, so it is isStillToCome that has to turn the cancelled appointment down.
  it.each([
    ['AppointmentUpcoming', { reschedulingAllowed: true }, true],
    ['AppointmentUpcoming', { reschedulingAllowed: true, startUtc: '2024-03-05T14:30Z' }, false],
    ['AppointmentNew', { reschedulingAllowed: true, hasBeenCanceled: true }, false],
    ['AppointmentNew', { reschedulingAllowed: false }, false],
    ['AppointmentCanceled', { reschedulingAllowed: true }, false],
  ] as const)('%s of %o has buttons: %s', async (type, fields, hasButtons) => {
    const { data, item, show } = await startDemoStream();
    Object.assign(data.referencedAppointments[item(type).appointmentId ?? ''], fields);
    expect(show(item(type)).text().includes('Reschedule ¦ Cancel')).toBe(hasButtons);
  });

  // A moved appointment is flagged as cancelled too; only the id of its replacement tells the two
  // cases apart.
  const movedTo = (id: string) => ({ hasBeenCanceled: true, rescheduledAppointmentId: id });
  it.each([
    ['takes place', {}, {}, 'Remember your appointment ¦ 05/03/2030 | 14:30', true],
    [
      'was cancelled',
      { hasBeenCanceled: true },
      {},
      'Appointment cancelled ¦ 05/03/2030 | 14:30',
      false,
    ],
    [
      'was moved',
      movedTo('b'),
      {},
      'rescheduled ¦ 05/03/2030 | 14:30 ¦ New appointment ¦ 07/03/2030 | 09:00',
      false,
    ],
    [
      'was moved twice',
      movedTo('b'),
      movedTo('c'),
      'rescheduled ¦ 07/03/2030 | 09:00 ¦ New appointment ¦ 09/03/2030 | 10:00',
      false,
    ],
    [
      'was moved, then cancelled',
      movedTo('b'),
      { hasBeenCanceled: true },
      'Appointment cancelled ¦ 07/03/2030 | 09:00',
      false,
    ],
  ])('reminds of an appointment that %s', async (_, first, second, text, isAlarming) => {
    const { data, item, show } = await startDemoStream();
    const reminder = item('AppointmentUpcoming');
    const id = reminder.appointmentId ?? '';
    const [a, b, c] = ['2030-03-05T14:30', '2030-03-07T09:00', '2030-03-09T10:00'].map((start) =>
      new Date(start).toISOString(),
    );
    const appointment = data.referencedAppointments[id];
    // The map holds c in every row, but only movedTo('c') leads to it. Moved twice, the card names
    // b's time, 7 March, as the former one and c's, 9 March, as the new one.
    data.referencedAppointments = {
      [id]: { ...appointment, startUtc: a, ...first },
      b: { ...appointment, id: 'b', startUtc: b, rescheduledFromUtc: a, ...second },
      c: { ...appointment, id: 'c', startUtc: c, rescheduledFromUtc: b },
    };
    expect(show(reminder).text()).toContain(text);
    const card = page.getByRole('listitem').element();
    expect(card.querySelector('.text-urgent') !== null).toBe(isAlarming);
  });

  // The card itself remains, with its headline but an empty title and no buttons.
  it('shows no date for an appointment that is missing', async () => {
    const { data, item, show } = await startDemoStream();
    data.referencedAppointments = {};
    expect(show(item('AppointmentNew')).text()).not.toMatch(/New appointment ¦ \d|Reschedule/);
  });
});
