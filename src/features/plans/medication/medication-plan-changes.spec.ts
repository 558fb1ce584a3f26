import { TestBed } from '@angular/core/testing';
import { setFaults } from '#api/testing/demo-world';
import { button, dialog, field, NOT_SAVED, text } from '#app/testing/screen';
import { startApp, type TestApp } from '#app/testing/start-app';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { MedicationDetailsComponent } from './details/medication-details';
import { loadGroup, replacePlanElsewhere, WITH_PLAN } from './testing/medication-screens';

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

  it('finds out with the next save when it could not look after the first', async () => {
    await setFaults({ failingPath: '/api/plan*', failingStatus: 504, lostAnswers: 2 });
    await enterAmount('0.5');
    await save.click();
    await expect.element(text(NOT_SAVED)).toBeVisible();
    expect(amountOf()).toBe(1);
    await save.click();
    await expectSaved(0.5);
  });

  it('shows the plan of another device, and replaces it only with a second save', async () => {
    await replacePlanElsewhere(group, { amount: 2 });
    await enterAmount('0.5');
    await save.click();
    await expect.element(changed.getByText('2 tablets, by mouth')).toBeVisible();
    await expect.element(changed.getByText('07:00, 15:00, 23:00')).toBeVisible();
    expect(amountOf()).toBe(2);
    expect(amountOf(await activePlan())).toBe(2);

    await button('Continue editing').click();
    await expect.element(amount).toHaveValue('0.5');
    await save.click();
    await expectSaved(0.5);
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

  it('stops the plan that runs, not the one that it replaced', async () => {
    await replacePlanElsewhere(group);
    await button('Delete reminder').click();
    await button('Delete').click();
    await expect.element(button('Set reminder')).toBeVisible();
    expect(await activePlan()).toBeNull();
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
      expect(doses[0].getPlanId()).toBe(known.getActivePlan()?.id);
    }
  });
});
