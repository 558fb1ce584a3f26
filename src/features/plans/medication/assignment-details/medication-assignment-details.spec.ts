/*
 * Opens the details of a dose in the started app and records it as given or not given, while the
 * demo backend refuses, loses answers or has been changed by another device. Two helpers prepare
 * the dialog: openDose moves an open dose to a chosen day, and openTonightsDose replaces the plan
 * by one with a single dose late today. The tests then compare three things that have to agree:
 * what the screen shows, what the dose in memory says and what a newly loaded group contains.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { button, field, NOT_SAVED, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { DateTime } from '#base/dates/date-time';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { MedicationAssignmentChangedEvent } from '#core/models/events/application-events';
import { day } from '../../testing/plan-screens';
import { loadGroup, replacePlanElsewhere, WITH_PLAN } from '../testing/medication-screens';
import MedicationAssignmentDetailsComponent from './medication-assignment-details';

const NO_LONGER_PLANNED = 'This dose is no longer planned';

describe('dose details', () => {
  /** Opens the earliest dose that is still open, moved to 07:30 on a day counted from today. */
  async function openDose(days: number) {
    const app = await startApp();
    const assignments = (await loadGroup(app, WITH_PLAN)).getAssignments();
    // Takes the last open entry of the list, which is the earliest dose as long as the group lists
    // the newest first.
    const dose = assignments.filter(({ handled }) => !handled).reverse()[0];
    // 450 minutes after midnight are 7 × 60 + 30, so 07:30.
    const date = new DateTime(DateTime.today).add(days, 'day').set('minute', 450).toDate();
    // The dialog is given this very object, so it has to be moved together with the stored dose;
    // otherwise the two would disagree on the date from the start.
    dose.customUserDate = date;
    await TestBed.inject(MedicationPlanService).updateAssignmentsInPlan(dose.getPlanId() ?? '', [
      {
        assignmentId: dose.id,
        customUserDateUtc: date.toISOString(),
        isCustomUserDateUtcUpdated: true,
        isCustomUserReminderTimeSettingsUpdated: false,
      },
    ]);
    // Subscribed after the move above and before the dialog opens, so that only events from
    // recording the dose are counted.
    const raised = vi.fn();
    TestBed.inject(ApplicationStateService)
      .getObservableEvent(MedicationAssignmentChangedEvent)
      .subscribe(raised);
    app.openDialog(MedicationAssignmentDetailsComponent, { assignmentId: dose.id, assignments });
    await expect.element(text('This dose')).toBeVisible();
    // Loads the group again on each call, to show what has been stored and not what the dose in
    // memory claims.
    const stored = async () => (await loadGroup(app, WITH_PLAN)).getAssignment(dose.id);
    return { dose, raised, stored };
  }

  // Nine days ago and today: for the older dose the form has to suggest the day of the dose, not
  // the current one.
  it.each([-9, 0])('records a dose of day %d for its own day', async (days) => {
    const { dose, raised, stored } = await openDose(days);
    await button('Edit').first().click();
    await expect.element(field('Date')).toHaveValue(day(days));
    await expect.element(field('Time')).toHaveValue('07:30');
    await field('Time').fill('07:45');
    await button('Done').click();
    // The time field disappears once the answer has been accepted, so waiting for it keeps the
    // stored dose from being read too early.
    await expect.element(field('Time')).not.toBeInTheDocument();

    expect(new DateTime((await stored())?.performedDate).toLocalizedDateTimeFormat()).toBe(
      `${day(days)} | 07:45`,
    );
    // The object that was handed to the dialog has to change as well, since other screens may hold
    // the same one.
    expect(dose.isPerformedAndHandled()).toBe(true);
    expect(document.querySelector('kal-assignment-state')?.textContent).toContain('Given ');
    expect(raised).toHaveBeenCalledOnce();
  });

  it('changes nothing until the backend has agreed', async () => {
    const { dose, raised, stored } = await openDose(0);
    await button('Edit').first().click();
    // Without a time the dose cannot be recorded as given. "Not done" needs none and is pressed
    // below with the field still empty.
    await field('Time').fill('');
    await expect.element(button('Done')).toBeDisabled();
    await refuse('/api/assignment*');
    await button('Not done').click();
    await expect.element(text(NOT_SAVED)).toBeVisible();
    expect(dose.handled).toBe(false);
    expect(raised).not.toHaveBeenCalled();

    // Lifts the refusal. The form is still open after the failure, so the same button can simply
    // be pressed again.
    await setFaults({});
    await button('Not done').click();
    await expect.element(field('Time')).not.toBeInTheDocument();
    expect((await stored())?.isNotPerformedAndHandled()).toBe(true);
  });

  describe('of a dose that has been recorded on another device', () => {
    const recorded = text('Already recorded: Given ');
    // 425 minutes are 07:05, which differs from the planned 07:30, so the time field reveals
    // whether it was filled from the record or from the plan.
    const given = new DateTime(DateTime.today).set('minute', 425).toDate();
    // Goes straight to the service, past the open dialog, which has to find out by itself.
    const recordElsewhere = (id: string) =>
      TestBed.inject(MedicationPlanService).performAssignment(id, given);

    it('says so at once, and lets the owner change it', async () => {
      const { dose, stored } = await openDose(0);
      await recordElsewhere(dose.id);
      await button('Edit').first().click();
      await expect.element(recorded).toBeVisible();
      await expect.element(field('Time')).toHaveValue('07:05');
      await button('Not done').click();
      await expect.element(field('Time')).not.toBeInTheDocument();
      expect((await stored())?.isNotPerformedAndHandled()).toBe(true);
    });

    it('says so before it records the dose again', async () => {
      const { dose, raised, stored } = await openDose(0);
      await button('Edit').first().click();
      // Waits until the form has opened with the planned time. Only then does the other device
      // record the dose, so the form's knowledge is out of date when "Done" is pressed.
      await expect.element(field('Time')).toHaveValue('07:30');
      await recordElsewhere(dose.id);
      await button('Done').click();
      await expect.element(recorded).toBeVisible();
      await expect.element(text(NOT_SAVED)).not.toBeInTheDocument();
      // The first "Done" must leave the other device's 07:05 in place and raise no event. Only the
      // second, pressed after the owner has seen the notice, stores 07:20.
      expect((await stored())?.performedDate).toEqual(given);
      expect(raised).not.toHaveBeenCalled();
      await expect.element(field('Time')).toHaveValue('07:05');
      await field('Time').fill('07:20');
      await button('Done').click();
      await expect.element(field('Time')).not.toBeInTheDocument();
      expect((await stored())?.performedDate?.getMinutes()).toBe(20);
    });
  });

  // Each row holds a status and how many answers in a row are lost. Status 0 is what Angular's
  // HttpClient reports when no response arrives at all.
  it.each([
    [0, 1],
    [500, 1],
    [504, 1],
    [500, 2],
  ])(
    'takes a dose as recorded whose answer was lost: %d, %d times',
    async (status, lostAnswers) => {
      const { dose, raised } = await openDose(0);
      // Awaited beforehand, so that the missing OK button below means that no error was shown, not
      // that its dialog was still loading.
      await TestBed.inject(ERROR_DIALOG)();
      await button('Edit').first().click();
      const failingPath = `/api/assignment/${dose.id}/perform`;
      await setFaults({ failingPath, failingStatus: status, lostAnswers });
      await button('Done').click();
      await expect.element(field('Time')).not.toBeInTheDocument();
      await expect.element(button('OK')).not.toBeInTheDocument();
      expect(raised).toHaveBeenCalledOnce();
    },
  );

  // The same path fails here without lost answers, so the dose stays unrecorded. After a 500 the
  // owner reads that nothing was saved; a 504 leaves the outcome open, and the words say only that
  // no answer came.
  it.each([
    [500, NOT_SAVED],
    [504, 'We didn’t get an answer'],
  ])('says what is known of a dose that could not be recorded: %d', async (status, words) => {
    const { dose } = await openDose(0);
    await button('Edit').first().click();
    const failingPath = `/api/assignment/${dose.id}/perform`;
    await setFaults({ failingPath, failingStatus: status });
    await button('Done').click();
    await expect.element(text(words)).toBeVisible();
  });

  describe('whose reminder has been changed on another device', () => {
    // 24 × 60 − 1 = 1439 minutes, or 23:59: the last minute of today, so the dose still lies ahead
    // at nearly any time the test runs.
    const tonight = new DateTime(DateTime.today).set('minute', 24 * 60 - 1).toDate();
    const tomorrow = new DateTime(tonight).add(1, 'day').toDate();

    async function openTonightsDose() {
      const app = await startApp();
      await replacePlanElsewhere(await loadGroup(app, WITH_PLAN), { dates: [tonight] });
      // Loaded again after the replacement, because the dialog needs the id of the new plan's
      // dose. The returned group is also the state from which the tests make the next change.
      const group = await loadGroup(app, WITH_PLAN);
      const assignments = group.getActivePlan()?.assignments ?? [];
      const [{ id: assignmentId }] = assignments;
      app.openDialog(MedicationAssignmentDetailsComponent, { assignmentId, assignments });
      await expect.element(text('This dose')).toBeVisible();
      return { app, group };
    }

    // A replacement with a dose at the same time still lets tonight's dose be recorded, although
    // the dialog knows it from the former plan. If the new plan starts tomorrow, or there is none,
    // the dose is refused.
    it.each([
      ['to another amount', [tonight], true],
      ['to another time', [tomorrow], false],
      ['and then deleted', null, false],
    ])('%s: the dose of tonight can be recorded: %3$s', async (_, dates, isPlanned) => {
      const { app, group } = await openTonightsDose();
      await button('Edit').first().click();
      await expect.element(field('Time')).toHaveValue('23:59');
      if (dates) await replacePlanElsewhere(group, { dates });
      else {
        const planService = TestBed.inject(MedicationPlanService);
        await planService.archiveAssignmentPlan(group.getActivePlan()?.id ?? '');
      }
      await button('Done').click();
      if (isPlanned) await expect.element(field('Time')).not.toBeInTheDocument();
      else await expect.element(text(NO_LONGER_PLANNED).last()).toBeVisible();

      const { plans } = await loadGroup(app, WITH_PLAN);
      const doses = plans.flatMap((plan) => plan.assignments);
      // The plus turns both dates into milliseconds, since === on two Date objects would compare
      // identity.
      const recorded = doses.filter(({ date }) => +date === +tonight).map(({ handled }) => handled);
      // When the plan was replaced by one for tonight, the dose occurs twice, in the former plan
      // and in the new one, and exactly one of them may be recorded. In the other cases only the
      // former dose exists, still open.
      expect(recorded).toEqual(isPlanned ? [true, false] : [false]);
    });

    it.each([
      ['wants to record the dose', ['change', 'edit']],
      ['comes back to the dose', ['change', 'come back']],
      ['comes back to the question when it was given', ['edit', 'change', 'come back']],
    ])('says so as soon as the owner %s', async (_, steps) => {
      const { group } = await openTonightsDose();
      // The steps run strictly one after the other, as their order is what sets the cases apart:
      // the plan changes either before or after the question is opened.
      for (const step of steps) {
        if (step === 'edit') await button('Edit').first().click();
        else if (step === 'change') await replacePlanElsewhere(group, { dates: [tomorrow] });
        else comeBackAfter(0);
      }
      await expect.element(text(NO_LONGER_PLANNED).last()).toBeVisible();
    });
  });

  it('does not let a dose of tomorrow be recorded', async () => {
    await openDose(1);
    // The dose that was opened comes first on the page. Earlier doses follow with states of their
    // own, whose buttons must not disturb this check.
    const selected = page.elementLocator(document.querySelectorAll('kal-assignment-state')[0]);
    await expect.element(selected.getByRole('button')).not.toBeInTheDocument();
  });
});
