import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { button, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';

it('says on the pet’s page that the weights could not be loaded, without being asked', async () => {
  const app = await startApp();
  const { patientId } = await app.patient('Bello');
  await refuse('/api/patient/weights');
  await app.openPage(`/dashboard/patient/${patientId}`);
  await expect.element(text('couldn’t load the weights')).toBeVisible();

  await setFaults({});
  await button('Try again').click();
  const filterButton = page.getByRole('main').getByRole('button', { name: 'Weight' }).last();
  await expect.element(filterButton).not.toHaveAttribute('aria-disabled');
  await expect.element(text('couldn’t load')).not.toBeInTheDocument();
});
