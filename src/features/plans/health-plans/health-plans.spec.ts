import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page, userEvent } from 'vitest/browser';
import { AssignmentBackendService } from '#api/assignment';
import { button, dialog, NOT_SAVED } from '#app/testing/screen';
import { addToDate } from '#base/dates/calendar';
import { formatShortTime } from '#base/dates/format-date';
import { provideAnotherSystem } from '#api/testing/demo-backend';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { startApp } from '#app/testing/start-app';
import { AppointmentService } from '#core/contracts/appointment-service';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { firstAssignmentOf } from '#core/models/assignments/assignment-list-item';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { PlanModel } from '#core/models/plans/plan-model';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { BackendSession } from '#core/services/backend-session';
import {
  announcedChanges,
  cancelElsewhere,
  day,
  editButton,
  expectCards,
  moveElsewhere,
  raiseAppointmentChange,
  saveLeadTime,
} from '../testing/plan-screens';
import HealthPlanAssignmentDetailDialogComponent from './assignment-dialog/health-plan-assignment-detail-dialog';
import HealthPlanDetailDialogComponent from './detail-dialog/health-plan-detail-dialog';
import HealthPlanOverviewDialogComponent from './overview-dialog/health-plan-overview-dialog';

const TASKS = 'kal-health-plan-detail-dialog';

async function storedPlan(name: string) {
  const plans = await TestBed.inject(AssignmentPlanService).getPlans([], [], true);
  return plans.find((plan) => plan.name === name) ?? expect.fail(`no plan ${name}`);
}

async function openPlan(name: string, providers: Provider[] = []) {
  const app = await startApp(undefined, providers);
  const plan = await storedPlan(name);
  app.openDialog(HealthPlanDetailDialogComponent, { plan });
  return plan;
}

describe('health plans of an animal', () => {
  const PLANS = 'kal-health-plan-overview-dialog';

  it.each([
    [
      'Bello',
      ['Wound on the left front paw Tasks: 6', 'Check-ups after the cut Treatments: 4'],
      [],
    ],
    ['Rex', [], ['Sore hips Everything done', 'Teeth Everything done']],
  ])(
    'of %s are split into current and past, without archived ones',
    async (name, current, past) => {
      const app = await startApp();
      app.openDialog(HealthPlanOverviewDialogComponent, { patient: await app.patient(name) });
      await expect
        .element(page.getByText(current.length ? 'Tasks: 6' : /no health plans/))
        .toBeVisible();
      await expectCards(PLANS, current);
      await button('Past').click();
      await expectCards(PLANS, past);
    },
  );
});

describe('health plan', () => {
  it('moves each time of day once, also onto the time of another', async () => {
    const plan = await openPlan('Sore left eye');
    const changes = announcedChanges();
    await button('Change times').click();
    const fields = page.getByRole('textbox', { name: 'Bathe the eye' });
    await expect.element(button('Save')).toBeDisabled();
    expect(fields.elements()).toHaveLength(2);
    await fields.nth(0).fill('19:00');
    await fields.nth(1).fill('20:30');
    await button('Save').click();

    // The cards show the practice's time, three hours ahead.
    await expectCards(TASKS, [`${day(0)} | 22:00`, `${day(0)} | 23:30`]);
    const { assignments } = await storedPlan(plan.name);
    const times = assignments.map(
      ({ customUserDate }) => customUserDate && formatShortTime(customUserDate),
    );
    expect(times).toEqual([null, '19:00', '20:30', '19:00', '20:30']);
    expect(changes).toEqual([plan.assignments[1]]);
  });

  it('sends nothing for a time that was changed back', async () => {
    await openPlan('Sore left eye');
    await refuse('/api/plan*');
    await button('Change times').click();
    const field = page.getByRole('textbox').first();
    await field.fill('10:00');
    await field.fill('13:00');
    await button('Save').click();
    await expect.element(dialog('Change times')).not.toBeInTheDocument();
  });

  it('changes the lead time of the open tasks only, and only once it is stored', async () => {
    const plan = await openPlan('Check-ups after the cut');
    const changes = announcedChanges();
    await refuse('/api/plan*');
    await button('Change reminders').click();
    await expect.element(page.getByRole('spinbutton')).toHaveValue(1);
    await saveLeadTime('2', 'weeks');
    await expect.element(page.getByRole('alert')).toHaveTextContent(NOT_SAVED);
    await expectCards(TASKS, ['1 day', '1 day', '1 day']);

    await setFaults({});
    await button('Save').click();
    // For the stitches, in eight days, it would come too late.
    await expectCards(TASKS, ['2 weeks', '1 day', `2 weeks before, on ${day(16)}`]);
    const { assignments } = await storedPlan(plan.name);
    const twoWeeks = { weeks: 2, days: null };
    expect(assignments.map((task) => task.customUserReminderTimeSettings)).toMatchObject([
      null,
      twoWeeks,
      null,
      twoWeeks,
    ]);
    expect(changes).toHaveLength(1);
  });

  it('takes only whole numbers from 0 as a lead time', async () => {
    await openPlan('Check-ups after the cut');
    await button('Change reminders').click();
    for (const refused of ['-1', '1.5', '', '999999']) {
      await page.getByRole('spinbutton').fill('0');
      await expect.element(button('Save')).toBeEnabled();
      await page.getByRole('spinbutton').fill(refused);
      await expect.element(button('Save')).toBeDisabled();
    }
  });

  it('follows a moved appointment, and keeps it when the change could not be read', async () => {
    const plan = await openPlan('Check-ups after the cut');
    const booked =
      plan.assignments.find((task) => task.hasAppointment())?.appointment ?? expect.fail();
    const rescheduledAppointmentIds = { [booked.id]: 'moved' };
    raiseAppointmentChange({ rescheduledAppointmentIds });
    await expectCards(TASKS, ['Book appointment', 'Appointment on', 'Book appointment']);

    const startUtc = addToDate(new Date(), 'day', 12).toISOString();
    raiseAppointmentChange({
      rescheduledAppointmentIds,
      rescheduled: [{ ...booked, id: 'moved', startUtc }],
    });
    await expectCards(TASKS, ['Book appointment', `Appointment on ${day(12)}`, 'Book appointment']);
  });

  it.each([
    ['lists it', []],
    ['no longer lists it', [provideAnotherSystem()]],
  ])(
    'offers a new booking when a partner has cancelled the appointment, and the backend %s',
    async (_, ways) => {
      const plan = await openPlan('Check-ups after the cut', ways);
      await expectCards(TASKS, ['Book appointment', 'Appointment on', 'Book appointment']);
      const { appointment } = plan.assignments.find((task) => task.hasAppointment()) ?? {};
      await cancelElsewhere(appointment ?? expect.fail());
      comeBackAfter(0);
      await expectCards(TASKS, ['Book appointment', 'Book appointment', 'Book appointment']);
    },
  );

  const BOOKED = ['Book appointment', 'Appointment on', 'Book appointment'];
  const NOT_BOOKED = ['Book appointment', 'Book appointment', 'Book appointment'];
  const bookedIn = ({ assignments }: PlanModel) =>
    assignments.find((task) => task.hasAppointment())?.appointment ?? expect.fail();
  const expectDate = (date: string) =>
    expectCards(TASKS, ['Book appointment', `Appointment on ${date}`, 'Book appointment']);

  it('keeps the old date until the lists have what a partner has moved the appointment to', async () => {
    const appointment = bookedIn(await openPlan('Check-ups after the cut'));
    const { date, catchUp } = await moveElsewhere(appointment);
    const look = vi.spyOn(TestBed.inject(AppointmentService), 'getLatestAppointment');
    comeBackAfter(0);
    await expect.poll(() => look.mock.settledResults[0]?.type).toMatch(/ed$/);
    TestBed.tick();
    await expectDate(day(8));
    catchUp();
    comeBackAfter(0);
    await expectDate(date);
  });

  it('follows a move while the task list still names the old appointment', async () => {
    const appointment = bookedIn(await openPlan('Check-ups after the cut'));
    const backend = TestBed.inject(AssignmentBackendService);
    const tasks = await TestBed.inject(BackendSession).promise((...session) =>
      backend.getAssignmentList(...session, [], []),
    );
    const { date, catchUp } = await moveElsewhere(appointment);
    catchUp();
    vi.spyOn(backend, 'getAssignmentList').mockReturnValue(of(tasks));
    comeBackAfter(0);
    await expectDate(date);
  });

  describe('with an answer from before a cancellation', () => {
    /** Each return to the page gets the next of these answers. */
    async function holdAnswers(plan: PlanModel, count: number) {
      const service = TestBed.inject(AssignmentPlanService);
      const before = await service.getAssignments(plan.getAssignments());
      const look = vi.spyOn(service, 'getAssignments');
      const answers = Array.from({ length: count }, () =>
        Promise.withResolvers<AssignmentModel[]>(),
      );
      for (const { promise } of answers) look.mockReturnValueOnce(promise);
      const comeBack = async (times: number) => {
        comeBackAfter(0);
        await expect.poll(() => look).toHaveBeenCalledTimes(times);
      };
      const answer = async (index: number, tasks = before) => {
        answers[index].resolve(tasks);
        await answers[index].promise;
        TestBed.tick();
      };
      const fail = (index: number) => answers[index].reject(new Error('no answer'));
      return { comeBack, answer, fail };
    }

    it('does not bring back what the owner has cancelled meanwhile', async () => {
      const plan = await openPlan('Check-ups after the cut');
      const { comeBack, answer } = await holdAnswers(plan, 1);
      await comeBack(1);
      await button(/^Appointment on/).click();
      await button('Cancel appointment').click();
      await button('Yes').click();
      await expectCards(TASKS, NOT_BOOKED);
      await answer(0);
      await expectCards(TASKS, NOT_BOOKED);
    });

    it.each([
      ['first', [0, 1]],
      ['last', [1, 0]],
    ])('notices what a partner has cancelled, also if it comes %s', async (_, order) => {
      const plan = await openPlan('Check-ups after the cut');
      const { comeBack, answer } = await holdAnswers(plan, 2);
      await comeBack(1);
      await cancelElsewhere(bookedIn(plan));
      await comeBack(2);
      await expectCards(TASKS, BOOKED);
      for (const index of order) {
        await answer(index, index ? [] : undefined);
        if (index) await expectCards(TASKS, NOT_BOOKED);
      }
      await expectCards(TASKS, NOT_BOOKED);
    });

    it.each(['another dialog has read the appointment anew', 'a later look fails'])(
      'notices what a partner has cancelled, also if %s',
      async (event) => {
        const plan = await openPlan('Check-ups after the cut');
        const { comeBack, answer, fail } = await holdAnswers(plan, 2);
        const appointment = bookedIn(plan);
        await cancelElsewhere(appointment);
        await comeBack(1);
        if (event.startsWith('another')) {
          const task = plan.assignments.find((one) => one.appointment === appointment);
          Object.assign(task ?? expect.fail(), { appointment: { ...appointment } });
        } else {
          await comeBack(2);
          fail(1);
        }
        await answer(0, []);
        await expectCards(TASKS, NOT_BOOKED);
      },
    );
  });

  it.each([
    ['Diet for the summer', /no longer valid/],
    ['Sore hips', /tasks are finished/],
  ])('"%s" warns and cannot be changed', async (name, warning) => {
    await openPlan(name);
    await expect.element(page.getByText(warning)).toBeVisible();
    await expect.element(button(/^Change/)).not.toBeInTheDocument();
  });

  it('has no button for the lead time when its open task has none', async () => {
    await openPlan('Check-up of the eye');
    await expectCards(TASKS, [`Reminder on ${day(5)}`]);
    await expect.element(button('Change reminders')).not.toBeInTheDocument();
  });

  it('moves a task to the day on which it was done', async () => {
    await openPlan('Wound on the left front paw');
    await button('Past').click();
    await button(/Short walk/).click();
    await editButton('Still to do').click();
    await button(/^Done$/).click();
    await expect.element(page.getByText('Done on')).toBeVisible();
    await expectCards(TASKS, ['Change the dressing']);
  });
});

describe('task without its plan', () => {
  async function openDressing(day: 'Today' | 'Tomorrow' = 'Today') {
    const app = await startApp();
    const items = await TestBed.inject(AssignmentPlanService).getAssignmentList([
      AssignmentType.Therapy,
    ]);
    const assignment = items
      .map(firstAssignmentOf)
      .find((task) => task.name === 'Change the dressing' && task[`isAssignmentDateFor${day}`]());
    const opened = app.openDialog(HealthPlanAssignmentDetailDialogComponent, { assignment });
    return { assignment, close: () => opened.instance.close(), changes: announcedChanges() };
  }

  it('takes a new time and lead time, and raises one event on closing', async () => {
    const { assignment, close, changes } = await openDressing('Tomorrow');
    await editButton('Planned for').click();
    await page.getByRole('textbox').fill('09:30');
    await button('Save').click();
    await expect.element(page.getByText('09:30')).toBeVisible();
    await editButton('When we’ll remind you').click();
    await saveLeadTime('3', 'hours');
    await expect.element(page.getByText(`Reminder 3 hours before, on ${day(1)}`)).toBeVisible();
    expect(changes).toEqual([]);

    close();
    await expect.poll(() => changes).toEqual([assignment]);
    const plan = await storedPlan('Wound on the left front paw');
    expect(plan.getAssignmentById(changes[0].id)).toMatchObject({
      customUserDate: assignment?.customUserDate,
      customUserReminderTimeSettings: { hours: 3, minutes: null },
    });
  });

  it('is recorded also when it cannot be read again before', async () => {
    await openDressing();
    await refuse('/api/assignment/list');
    await editButton('Still to do').click();
    await button('Not done').click();
    await expect.element(editButton('Not done')).toBeVisible();
  });

  it('raises the event for a change that succeeds after closing', async () => {
    const { assignment, close, changes } = await openDressing();
    await editButton('Still to do').click();
    const answer = Promise.withResolvers<undefined>();
    vi.spyOn(TestBed.inject(MedicationPlanService), 'performAssignment').mockReturnValue(
      answer.promise,
    );
    await button('Not done').click();
    await userEvent.keyboard('{Escape}');
    close();
    await expect.element(dialog('Home care task')).not.toBeInTheDocument();
    expect(changes).toEqual([]);
    answer.resolve(undefined);
    await expect.poll(() => changes).toEqual([assignment]);
  });
});
