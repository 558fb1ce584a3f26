import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse } from '#api/testing/demo-world';
import { comeBackAfter, goOffline } from '#app/testing/passing-time';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { cardTexts } from '../testing/plan-screens';

describe('tasks on a pet’s page', () => {
  const tasksButton = button(/^Tasks/, page.getByRole('main'));
  const cards = () => cardTexts('kal-assignment-widget');

  it('shows today’s tasks of that pet, and the count follows a change', async () => {
    const app = await startApp();
    const { patientId } = await app.patient('Bello');
    await app.openPage(`/dashboard/patient/${patientId}`);
    await expect.element(button(/^Tasks ?5$/)).toBeVisible();
    await tasksButton.click();
    await button('Mark as done').first().click();
    await button('Not done').click();
    await expect.element(button(/^Tasks ?4$/)).toBeVisible();
    expect(cards()).toHaveLength(4);
    expect(cards().join()).not.toMatch(/Bello|dressing/);
  });

  describe('after a while out of view', () => {
    const dose = () => cards().find((text) => text.includes('Dose at 15:00'));
    const spyOnLoads = () =>
      vi.spyOn(TestBed.inject(MedicationPlanService), 'getMedicationPlansByPatientIds');

    async function recordTodaysDoses(): Promise<void> {
      const service = TestBed.inject(MedicationPlanService);
      const plans = await service.getMedicationPlansByPatientIds([], true);
      const doses = plans.flatMap(({ assignments }) => assignments);
      for (const { id } of doses.filter((one) => one.isAssignmentDateForToday()))
        await service.performAssignment(id, new Date());
    }

    async function openTasks(before?: () => Promise<void>): Promise<void> {
      const app = await startApp();
      await before?.();
      const { patientId } = await app.patient('Bello');
      await app.openPage(`/dashboard/patient/${patientId}`);
      await tasksButton.click();
      await expect.poll(dose).toContain(before ? 'Change dose status' : 'Confirm dose');
    }

    it('does not take yesterday’s dose for today’s, even offline', async () => {
      await openTasks(recordTodaysDoses);
      const loads = spyOnLoads();
      const goOnline = goOffline();
      comeBackAfter(1);
      await expect.poll(dose).toContain('Confirm dose');
      expect(loads).not.toHaveBeenCalled();
      goOnline();
      await expect.poll(() => loads.mock.calls.length).toBe(1);
    });

    it('shows a dose that another device has recorded, and leaves the focus in its place', async () => {
      await openTasks();
      const focused = button('Mark as done').first().element() as HTMLElement;
      focused.focus();
      await recordTodaysDoses();
      comeBackAfter(0);
      await expect.poll(dose).toContain('Change dose status');
      expect(document.activeElement).toBe(focused);
    });

    it('keeps today’s tasks when they cannot be loaded again', async () => {
      await openTasks();
      const loads = spyOnLoads();
      await refuse('/api/plan*');
      comeBackAfter(0);
      await expect.poll(() => loads.mock.settledResults[0]?.type).toBe('rejected');
      expect(dose()).toContain('Confirm dose');
      await expect.element(page.getByRole('alert')).not.toBeInTheDocument();
    });
  });

  it('says unasked that they could not be loaded', async () => {
    const app = await startApp();
    const { patientId } = await app.patient('Bello');
    await refuse('/api/assignment/list');
    await app.openPage(`/dashboard/patient/${patientId}`);
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(tasksButton).toHaveTextContent('Tasks');
  });
});
