import { startDemoStream } from '../../testing/demo-stream';

describe('appointment entry', () => {
  it('shows the former and the new time of a moved appointment on the device’s clock', async () => {
    const { data, item, show } = await startDemoStream();
    const moved = item('AppointmentRescheduled');
    Object.assign(data.referencedAppointments[moved.appointmentId ?? ''], {
      rescheduledFromUtc: new Date('2030-03-05T14:30').toISOString(),
      startUtc: new Date('2030-03-07T09:00').toISOString(),
      category: 'Check-up',
    });
    expect(show(moved).text()).toContain(
      'Appointment rescheduled ¦ 05/03/2030 | 14:30 ¦ New appointment ¦ 07/03/2030 | 09:00 ¦ Check-up',
    );
  });

  it.each([
    ['AppointmentUpcoming', true, true],
    ['AppointmentNew', false, false],
    ['AppointmentCanceled', true, false],
  ] as const)('%s, changes allowed: %s, has buttons: %s', async (type, allowed, hasButtons) => {
    const { data, item, show } = await startDemoStream();
    data.referencedAppointments[item(type).appointmentId ?? ''].reschedulingAllowed = allowed;
    expect(show(item(type)).text().includes('Reschedule ¦ Cancel')).toBe(hasButtons);
  });

  it('shows no date for an appointment that is missing', async () => {
    const { data, item, show } = await startDemoStream();
    data.referencedAppointments = {};
    expect(show(item('AppointmentNew')).text()).not.toMatch(/New appointment ¦ \d|Reschedule/);
  });
});
