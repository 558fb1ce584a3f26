import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { setFaults } from '#api/testing/demo-world';
import { comeBackAfter, goOffline } from '#app/testing/passing-time';
import { button, dialog, field, NOT_SAVED, text } from '#app/testing/screen';
import { startApp, type TestApp } from '#app/testing/start-app';
import { HOUR_MS } from '#base/dates/durations';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { day } from '../testing/plan-screens';
import MedicationDetailsComponent from './details/medication-details';
import MedicationPlanComponent from './plan-dialog/medication-plan';
import {
  JOINT_PAIN,
  loadGroup,
  replacePlanElsewhere,
  WITH_PLAN,
} from './testing/medication-screens';

const amount = field('Amount per dose');
const save = button('Save');
const changed = dialog('Reminder changed');

describe('changes to a reminder plan that the app does not know', () => {
  let app: TestApp;
  let group: MedicationPlansGroup;

  beforeEach(async () => {
    app = await startApp();
    group = await loadGroup(app, WITH_PLAN);
    app.openDialog(MedicationDetailsComponent, { medicationPlansGroup: group });
  });

  const activePlan = async () => (await loadGroup(app, WITH_PLAN)).getActivePlan();
  const amountOf = (plan = group.getActivePlan()) => plan?.getPlanMedicationDetailsModel()?.amount;

  async function enterAmount(value: string): Promise<void> {
    await button('Edit reminder').click();
    await amount.fill(value);
  }

  async function expectSaved(value: number): Promise<void> {
    await expect.element(amount).not.toBeInTheDocument();
    const active = await activePlan();
    expect(amountOf(active)).toBe(value);
    expect(group.getActivePlan()?.id).toBe(active?.id);
  }

  it.each([504, 0])(
    'takes a save for done that was stored, although it answered %s',
    async (failingStatus) => {
      const failingPath = `/api/plan/${group.getActivePlan()?.id}`;
      await setFaults({ failingPath, failingStatus, lostAnswers: 1 });
      await enterAmount('0.5');
      await save.click();
      await expectSaved(0.5);
    },
  );

  it.each([
    ['the doses from before', { plansKeepDoses: true }, 0],
    ['its identifier', { plansKeepIdentifiers: true }, 0],
    ['the doses from before', { plansKeepDoses: true }, 1],
    ['its identifier', { plansKeepIdentifiers: true }, 1],
  ])('saves a plan that keeps %s again and again: %#', async (_, ways, lostAnswers) => {
    for (const [shown, next] of [
      ['1', '0.5'],
      ['0.5', '2'],
    ]) {
      const failingPath = `/api/plan/${group.getActivePlan()?.id}`;
      await setFaults({ ...ways, ...(lostAnswers && { lostAnswers, failingPath }) });
      await button('Edit reminder').click();
      await expect.element(amount).toHaveValue(shown);
      await amount.fill(next);
      await save.click();
      await expectSaved(Number(next));
    }
  });

  it('shows another device’s change of a plan that keeps its identifier', async () => {
    await setFaults({ plansKeepIdentifiers: true });
    await enterAmount('0.5');
    await replacePlanElsewhere(group, { amount: 2, planId: group.getActivePlan()?.id });
    await save.click();
    await expect.element(changed.getByText('2 tablets, by mouth')).toBeVisible();
    expect(amountOf()).toBe(2);
  });

  it('says that it does not know the outcome when the look after a failed save fails too', async () => {
    const service = TestBed.inject(MedicationPlanService);
    const update = service.updateAssignmentPlan.bind(service);
    vi.spyOn(service, 'updateAssignmentPlan').mockImplementation(async (...plan) => {
      await setFaults({ failingPath: '/api/plan*', failingStatus: 500 });
      return update(...plan);
    });
    await enterAmount('0.5');
    await save.click();
    await expect.element(text('We didn’t get an answer')).toBeVisible();
    await expect.element(button('OK')).not.toBeInTheDocument();
  });

  it('finds out with the next save when the connection was gone after the first', async () => {
    const failingPath = `/api/plan/${group.getActivePlan()?.id}`;
    await setFaults({ failingPath, failingStatus: 0, lostAnswers: 1 });
    const goOnline = goOffline();
    await enterAmount('0.5');
    await save.click();
    await expect.element(text(NOT_SAVED)).toBeVisible();
    expect(amountOf()).toBe(1);
    goOnline();
    await save.click();
    await expectSaved(0.5);
  });

  it.each(['at once', 'after coming back to the form'])(
    'shows the plan of another device %s, and replaces it only with a second save',
    async (moment) => {
      await replacePlanElsewhere(group, { amount: 2 });
      await enterAmount('0.5');
      if (moment !== 'at once') {
        comeBackAfter(0);
        await expect.poll(() => amountOf()).toBe(2);
      }
      await save.click();
      await expect.element(changed.getByText('2 tablets, by mouth')).toBeVisible();
      await expect.element(changed.getByText('07:00, 15:00, 23:00')).toBeVisible();
      expect(amountOf()).toBe(2);
      expect(amountOf(await activePlan())).toBe(2);

      await button('Continue editing').click();
      await expect.element(amount).toHaveValue('0.5');
      await save.click();
      await expectSaved(0.5);
    },
  );

  it('compares the doses of today with those of the other device', async () => {
    const tonight = new Date();
    tonight.setHours(23, 59, 0, 0);
    await replacePlanElsewhere(group, { dates: [tonight] });
    await enterAmount('0.5');
    await save.click();
    await button('Continue editing').click();
    await expect.element(text('No longer due: 23:59')).toBeVisible();
    await save.click();
    await expectSaved(0.5);
  });

  it('shows a plan that another device has just set before replacing it', async () => {
    await TestBed.inject(MedicationPlanService).archiveAssignmentPlan(
      group.getActivePlan()?.id ?? '',
    );
    const medicationPlansGroup = await loadGroup(app, WITH_PLAN, { usageInstructions: null });
    app.openDialog(MedicationPlanComponent, {
      medicationPlansGroup,
      dosolixDiagnosisId: JOINT_PAIN,
    });
    await field('First day').fill(day(1));
    const other = await replacePlanElsewhere(group, { amount: 2 });
    await save.click();
    await expect.element(changed.getByText('2 tablets, by mouth')).toBeVisible();
    expect((await activePlan())?.id).toBe(other.id);
  });

  it('does not plan a dose again that another device has recorded ahead of its time', async () => {
    const { dateUtc, id } = group.getAssignments()[0];
    await TestBed.inject(MedicationPlanService).performAssignment(id, new Date());
    await enterAmount('0.5');
    await save.click();
    await expectSaved(0.5);
    const doses = (await loadGroup(app, WITH_PLAN)).getAssignments();
    expect(doses.filter((dose) => dose.dateUtc === dateUtc).map((dose) => dose.id)).toEqual([id]);
  });

  it('says that the plan was deleted, and sets it up again only with a second save', async () => {
    await enterAmount('0.5');
    const planId = group.getActivePlan()?.id ?? '';
    await TestBed.inject(MedicationPlanService).archiveAssignmentPlan(planId);
    await save.click();
    await expect.element(text('this reminder was deleted')).toBeVisible();
    expect(await activePlan()).toBeNull();

    await button('Continue editing').click();
    await save.click();
    await expectSaved(0.5);
  });

  it('knows when a plan was deleted elsewhere, so that later doses do not count as due', async () => {
    const planId = group.getActivePlan()?.id ?? '';
    await TestBed.inject(MedicationPlanService).archiveAssignmentPlan(planId);
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 5 * HOUR_MS, shouldAdvanceTime: true });
    onTestFinished(() => void vi.useRealTimers());
    await enterAmount('0.5');
    await save.click();
    await expect.element(text('this reminder was deleted')).toBeVisible();
    expect(Number(group.getPlanById(planId)?.archived)).toBeLessThan(Date.now() - 4 * HOUR_MS);
  });

  it('stops the plan that runs, not the one that it replaced', async () => {
    await replacePlanElsewhere(group);
    await button('Delete reminder').click();
    await button('Delete').click();
    await expect.element(button('Set reminder')).toBeVisible();
    expect(await activePlan()).toBeNull();
  });

  it.each([0, 500, 504])('takes a deletion whose answer was lost for done: %d', async (status) => {
    const failingPath = `/api/plan/${group.getActivePlan()?.id}`;
    await setFaults({ failingPath, failingStatus: status, lostAnswers: 1 });
    await button('Delete reminder').click();
    await button('Delete').click();
    await expect.element(button('Set reminder')).toBeVisible();
    await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
  });

  it('does not ask again for a dose that was recorded on the replaced plan', async () => {
    const { dateUtc, id } = group.getAssignments()[0];
    const given = new Date();
    await replacePlanElsewhere(group);
    await TestBed.inject(MedicationPlanService).performAssignment(id, given);
    await enterAmount('0.5');
    await save.click();
    await expect.element(changed).toBeVisible();

    for (const known of [group, await loadGroup(app, WITH_PLAN)]) {
      const doses = known.getAssignments().filter((dose) => dose.dateUtc === dateUtc);
      expect(doses.map(({ performedDate }) => performedDate)).toEqual([given]);
    }
  });
});
