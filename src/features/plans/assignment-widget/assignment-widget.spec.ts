import { page } from 'vitest/browser';
import { refuse } from '#api/testing/demo-world';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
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

  it('says unasked that they could not be loaded', async () => {
    const app = await startApp();
    const { patientId } = await app.patient('Bello');
    await refuse('/api/assignment/list');
    await app.openPage(`/dashboard/patient/${patientId}`);
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(tasksButton).toHaveTextContent('Tasks');
  });
});
