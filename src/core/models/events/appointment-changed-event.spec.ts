/*
 * Checks how a change of appointments is matched to what a screen shows: which single appointment
 * it should present, and whether a task or plan is concerned. Each event starts from an empty
 * change, and a test fills in only the lists that matter to it.
 */
import type { AppointmentModel } from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import { AssignmentModel } from '../assignments/assignment-model';
import { PlanModel } from '../plans/plan-model';
import { type AppointmentChange, AppointmentChangedEvent } from './appointment-changed-event';

const appointment = (id: string) => ({ id }) as AppointmentModel;
const NOTHING: AppointmentChange = {
  cancelledAppointmentIds: [],
  createdAppointmentIds: [],
  rescheduledAppointmentIds: {},
  appointmentMap: new Map(),
  rescheduled: [],
  created: [],
  canceled: [],
};

describe('AppointmentChangedEvent', () => {
  it.each([
    [{ rescheduled: ['new'], canceled: ['old'] }, 'new'],
    [{ created: ['a', 'b'], canceled: ['c'] }, 'c'],
    [{ created: ['a', 'b'] }, undefined],
  ])('names the appointment that counts after %j', (changed, expected) => {
    // Turns the ids of each case into records. The lists are tried in the order rescheduled,
    // created, cancelled, and the first with exactly one entry wins: two created and one cancelled
    // give the cancelled 'c'.
    const records = Object.entries(changed).map(([name, ids]) => [name, ids.map(appointment)]);
    const event = new AppointmentChangedEvent({ ...NOTHING, ...Object.fromEntries(records) });
    expect(event.getRelevantAppointmentModel()?.id).toBe(expected);
  });

  it('concerns what was linked, and whatever had one of its appointments', () => {
    const event = new AppointmentChangedEvent({
      ...NOTHING,
      rescheduledAppointmentIds: { old: 'new' },
      appointmentLinkageModels: [{ id: 'task', typeIdentifier: AppointmentLinkageType.Assignment }],
    });
    const task = (id: string, appointmentId?: string) =>
      Object.assign(new AssignmentModel({ id }), {
        appointment: appointmentId && appointment(appointmentId),
      });
    expect(event.isForAssignment(task('task'))).toBe(true);
    // Both sides of a replacement count, so a task that still holds the replaced appointment 'old'
    // is found.
    expect(event.isForAssignment(task('other', 'old'))).toBe(true);
    expect(event.isForAssignment(task('other', 'unknown'))).toBe(false);
    // Has the id of the linked task on purpose: the linkage is of type Assignment, so the equal id
    // alone must not match a plan.
    const plan = new PlanModel({ id: 'task' });
    expect(event.isForPlan(plan)).toBe(false);
    plan.appointment = appointment('old');
    expect(event.isForPlan(plan)).toBe(true);
  });
});
