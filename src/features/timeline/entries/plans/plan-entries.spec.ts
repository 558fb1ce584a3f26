/*
 * Checks the cards about treatment, therapy and vaccination plans against a demo stream. The tests
 * edit the referenced records or the item, build a card with `show` and compare its text, in which
 * ` ¦ ` stands between the parts. Where a test keeps a card and polls its text, it checks that the
 * card follows a change by itself, without being built again.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { AssignmentChangeEntry } from '#api/activity-stream-records';
import { refuse, setFaults } from '#api/testing/demo-world';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { AssignmentModel } from '#core/models/assignments/assignment-model';
import { AssignmentChangedEvent } from '#core/models/events/application-events';
import { PlanModel } from '#core/models/plans/plan-model';
import { startDemoStream } from '../../testing/demo-stream';

describe('plan entries', () => {
  // A locator is resolved when it is used, so it can be declared before a dialog is open. The last
  // test uses it for two tries in the same dialog.
  const notDone = page.getByRole('dialog').getByRole('button', { name: /not done/i });

  it('count the tasks of a plan by name, in the order of their dates', async () => {
    const { data, item, show } = await startDemoStream();
    const plan = data.referencedPlans[item('TreatmentPlanNew').planId ?? ''];
    // Copies a task from the demo data, so that only the name and the dates differ; all copies
    // keep the same id. The day must have one digit, because the text puts a 0 before it: 3
    // becomes 2026-05-03.
    const task = (name: string, day: number) => ({
      ...plan.assignments[0],
      name,
      dateUtc: `2026-05-0${day}T10:00:00.000Z`,
      customUserDateUtc: null,
    });
    // B is due on 1 May and comes first, although it stands second in the array. The two A tasks
    // of 3 and 5 May share one part, placed by the earlier date.
    plan.assignments = [task('A', 3), task('B', 1), task('A', 5)];
    expect(show(item('TreatmentPlanNew')).text()).toContain('B (1 ×) ¦ A (2 ×)');
  });

  it('offer a check-up after a therapy only when the plan asks for one', async () => {
    const { data, item, show } = await startDemoStream();
    const finished = item('TherapyPlanCompleted');
    // Shows that the demo data offers the button, so that its absence below can only come from the
    // changed flag.
    expect(show(finished).text()).toContain('Book appointment');
    data.referencedPlans[finished.planId ?? ''].appointmentAfterEnd = false;
    expect(show(finished).text()).not.toContain('Book appointment');
  });

  it('offer a check-up again when its appointment was cancelled', async () => {
    const { data, item, show } = await startDemoStream();
    const finished = item('TherapyPlanCompleted');
    const [appointment] = Object.values(data.referencedAppointments);
    appointment.hasBeenCanceled = true;
    // Ties the cancelled appointment to the plan. Without this link the test would only repeat the
    // case of a plan that has no appointment at all.
    data.referencedPlans[finished.planId ?? ''].additionalDetails.push({
      typeIdentifier: 'PlanAppointmentDetails',
      appointmentId: appointment.id,
    });
    expect(show(finished).text()).toContain('Book appointment');
  });

  it.each(['TreatmentPlanStatusUpdated', 'VaccinationPlanStatusUpdated'] as const)(
    'say nothing of what was not done: %s',
    async (type) => {
      const { data, item, show } = await startDemoStream();
      const { planId, customDataJson } = item(type);
      const { entries } = customDataJson as { entries: AssignmentChangeEntry[] };
      // Built once and kept. The poll below reads this same card, so the text must vanish by
      // reaction and not because a new entry was built.
      const card = show(item(type));
      expect(card.text()).toContain('done');
      const [id] = entries.map(({ assignmentId }) => assignmentId);
      // The treatment entry takes its tasks from the plan, the vaccination entry from the
      // referenced assignments. Looking in both places lets one test serve both types.
      const record =
        data.referencedAssignments[id] ??
        data.referencedPlans[planId ?? ''].assignments.find((one) => one.id === id);
      // Writes through a model of its own. The card holds another model of the same task, so the
      // test counts on both sharing this date.
      new AssignmentModel(record).performedDate = null;
      await expect.poll(() => card.text()).toBe('');
    },
  );

  it('ask for no task of a plan that was replaced', async () => {
    const { data, item, show } = await startDemoStream();
    const vaccinations = item('VaccinationReminder');
    const { assignments } = data.referencedAssignmentGroups[vaccinations.assignmentGroupId ?? ''];
    const reminders = [item('TreatmentReminder'), vaccinations];
    for (const reminder of reminders) expect(show(reminder).text()).toContain('Book appointment');

    const replaced = new Date();
    // This model knows nothing but the id of its plan. The reminders build their own models, so
    // the test counts on the archived date being shared by plan id.
    const archive = (id: string | null) => {
      new PlanModel({ id: id ?? '' }).archived = replaced;
    };
    // The vaccination reminder is found through its task group, so the id of its plan is taken
    // from a task. The treatment reminder names its plan itself.
    archive(new AssignmentModel(assignments[0]).getPlanId());
    archive(reminders[0].planId ?? '');
    for (const reminder of reminders) expect(show(reminder).text()).toBe('');
  });

  it('list vaccination plans by their order, without those that are missing', async () => {
    const { data, item, show } = await startDemoStream();
    const [plan] = Object.values(data.referencedPlans);
    // Only the key, the name and the order matter here: the entry looks plans up by key and never
    // reads the id, which both copies keep from the original.
    data.referencedPlans['low'] = { ...plan, name: 'Rabies', order: 2 };
    data.referencedPlans['high'] = { ...plan, name: 'Distemper', order: 5 };
    // Each change covers one rule. `missing` leads to no plan and drops out, `Renamed` has no text
    // and so does not list Rabies a second time, and Distemper with order 5 comes before Rabies
    // with order 2 although it is named last.
    const entries = [
      { type: 'Created', planIds: ['low', 'missing'] },
      { type: 'Renamed', planIds: ['low'] },
      { type: 'Completed', planIds: ['high'] },
    ];
    expect(show({ ...item('VaccinationPlanUpdated'), customDataJson: { entries } }).text()).toMatch(
      /Vaccinations ¦ Distemper \(finished\) ¦ Rabies \(added\) ¦ P/,
    );
  });

  describe('for a therapy task', () => {
    // Prepares a task that is not done and is due at the given time, and shows it on two cards, so
    // that a test can act on one and watch the other.
    async function showOpenTask(dateUtc: string, { hasPlan } = { hasPlan: true }) {
      const { data, item, show } = await startDemoStream();
      // Gives the reminder a known practice. Its time zone is used for the card when the task
      // itself has no veterinarian.
      const reminder = item('TherapyReminder', {
        veterinarianId: item('NewVetLinked').veterinarianId,
      });
      const open = { dateUtc, customUserDateUtc: null, handled: false, performedDateUtc: null };
      Object.assign(data.referencedAssignments[reminder.assignmentId ?? ''], open);
      // Must happen before `show`, because the entry looks up its plan while it is being built.
      if (!hasPlan) data.referencedPlans = {};
      return [show(reminder), show(reminder)];
    }

    it('show the time of the practice, and no button before the day', async () => {
      const [card] = await showOpenTask('2099-01-15T08:00:00.000Z');
      // The expected 08:00 equals the UTC time, so the practice's zone has no offset in January.
      expect(card.text()).toContain('15/01/2099 | 08:00');
      expect(card.text()).not.toContain('Mark as done');
    });

    it('follow a new time that is set for all tasks in the dialog of their plan', async () => {
      const { data, item, show } = await startDemoStream();
      const newPlan = item('TherapyPlanNew', {
        veterinarianId: item('NewVetLinked').veterinarianId,
      });
      const { assignments } = data.referencedPlans[newPlan.planId ?? ''];
      const last = assignments.findLast(({ name }) => name === 'Change the dressing');
      const assignmentId = last?.id ?? '';
      // A reminder looks its task up among the referenced assignments, not inside the plan.
      // Placing the same record there lets the reminder below point to a task of this plan.
      Object.assign(data.referencedAssignments, { [assignmentId]: last });
      const card = show({ ...item('TherapyReminder'), assignmentId });
      // Read before the dialog changes anything. The last check needs it to prove that the minutes
      // were 00 at first, so that 17 can only come from the dialog.
      const before = card.text();

      await show(newPlan).press();
      await page.getByRole('button', { name: 'Change times' }).click();
      await page.getByRole('textbox', { name: 'Change the dressing' }).fill('10:17');
      await page.getByRole('button', { name: 'Save' }).click();
      await expect.poll(() => card.text()).toMatch(/:17 ¦ Change the dressing/);
      expect(before).toMatch(/:00 ¦ Change the dressing/);
    });

    it('record it also without its plan, once the backend has agreed, on all its cards', async () => {
      const [card, other] = await showOpenTask('2020-01-15T08:00:00.000Z', { hasPlan: false });
      const announced = vi.fn();
      TestBed.inject(ApplicationStateService).subscribeToEvent(AssignmentChangedEvent, announced);
      await card.button('Mark as done').click();
      // From here the backend refuses the requests. The dialog must show an alert, and the card
      // must go on offering to mark the task as done.
      await refuse('/api/*');
      await notDone.click();
      await expect.element(page.getByRole('alert')).toBeVisible();
      expect(card.text()).toContain('Mark as done');

      // The dialog has stayed open after the refusal, so the same button can be pressed again
      // without going back to the card.
      await setFaults({});
      await notDone.click();
      // This card was never pressed. It must follow because it shows the same task.
      await expect.poll(() => other.text()).toContain('Change status');
      expect(card.text()).toContain('Change status');
      // Two tries and two cards still make one event: the refused try announces nothing.
      expect(announced).toHaveBeenCalledOnce();
    });
  });
});
