import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { button, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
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
