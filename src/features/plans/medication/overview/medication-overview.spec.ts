import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { comeBackAfter } from '#app/testing/passing-time';
import { button, field, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { WITH_PLAN } from '../testing/medication-screens';
import MedicationOverviewComponent from './medication-overview';

const cards = page.getByRole('button', { name: /\d mg/ });

describe('medication overview', () => {
  it('lists the medications of an animal given by its identifier, and filters them', async () => {
    const app = await startApp();
    const { patientId } = await app.patient('Bello');
    app.openDialog(MedicationOverviewComponent, { patientData: patientId ?? '' });
    await expect.element(cards.nth(4)).toBeVisible();
    await button('Filter').click();
    await page.getByText('Prescription', { exact: true }).click();
    await button('OK').click();
    await expect.poll(() => cards.elements()).toHaveLength(1);
    await expect.element(cards.getByText('Amoxicillin 250 mg')).toBeVisible();
  });

  it('shows a reminder as it was changed, although the list has loaded itself again meanwhile', async () => {
    const app = await startApp();
    const service = TestBed.inject(MedicationPlanService);
    app.openDialog(MedicationOverviewComponent, { patientData: await app.patient('Bello') });
    const medication = cards.getByText(WITH_PLAN, { exact: true });
    await medication.click();
    await button('Edit reminder').click();
    const load = vi.spyOn(service, 'getMedicationPlansByPatientIds');
    comeBackAfter(0);
    await expect.poll(() => load.mock.settledResults.at(0)?.type).toBe('fulfilled');
    await field('Amount per dose').fill('0.5');
    await button('Save').click();
    await expect.element(button('Save')).not.toBeInTheDocument();
    await expect.element(page.getByText('The reminder is saved.')).toBeInTheDocument();

    await userEvent.keyboard('{Escape}');
    await expect.element(button('Edit reminder')).not.toBeInTheDocument();
    await medication.click();
    await button('Upcoming').click();
    await expect.element(text('0.5 tablets, by mouth').first()).toBeVisible();
  });

  it('tells a failed load from an animal without medication', async () => {
    const app = await startApp();
    const patientData = await app.patient('Rex');
    await refuse('/api/medication');
    app.openDialog(MedicationOverviewComponent, { patientData });
    await expect.element(button('Try again')).toBeVisible();
    await expect.element(text('No medication yet')).not.toBeInTheDocument();
    await setFaults({});
    await button('Try again').click();
    await expect.element(text('No medication yet')).toBeVisible();
  });
});
