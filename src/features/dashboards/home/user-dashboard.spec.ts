import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { UserService } from '#core/contracts/user-service';
import UserDashboardComponent from './user-dashboard';

describe('home', () => {
  const chip = (name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
  const shownWidgets = () =>
    ['kal-assignment-widget', 'kal-appointment-widget', 'kal-finances-widget'].filter((widget) =>
      document.querySelector(widget)?.checkVisibility(),
    );

  it('shows at most one widget, behind a chip that counts its cards', async () => {
    (await startApp()).show(UserDashboardComponent);
    await expect.element(chip('Finances')).toBeEnabled();
    expect(shownWidgets()).toEqual([]);
    await chip('Tasks').click();
    await chip('Finances').click();
    await expect.poll(shownWidgets).toEqual(['kal-finances-widget']);
    const { length } = document.querySelectorAll('kal-finances-widget kui-card');
    await expect.element(chip('Finances')).toHaveAccessibleName(`Finances ${length}`);
    await chip('Finances').click();
    await expect.poll(shownWidgets).toEqual([]);
  });

  it.each(['home', 'a pet’s page'])('shows on %s no count before it is known', async (where) => {
    const app = await startApp();
    const { patientId } = await app.patient('Bello');
    const count = () => document.querySelector('kui-number-pill')?.textContent.trim();
    const shown = new Set<string | undefined>();
    const observer = new MutationObserver(() => shown.add(count()));
    observer.observe(document.body, { childList: true, subtree: true, characterData: true });
    await app.openPage(where === 'home' ? '/dashboard' : `/dashboard/patient/${patientId}`);
    await expect.poll(count).toMatch(/\d/);
    observer.disconnect();
    // The empty pill keeps the place.
    expect([...shown]).toEqual([undefined, '', count()]);
  });

  it('shows the failure of a widget in place of a count of 0', async () => {
    const app = await startApp();
    await refuse('/api/appointments/flat');
    app.show(UserDashboardComponent);
    await expect.poll(shownWidgets).toContain('kal-appointment-widget');
    await expect.element(chip('Appointments')).toHaveAccessibleName('Appointments');
  });

  it('shows the news to a device that knows earlier slides, and records that', async () => {
    const app = await startApp();
    const featureScreenInformation = { hasSeenCurrentScreen: false, hasSeenAnyScreen: true };
    app.show(UserDashboardComponent, { featureScreenInformation });
    await page.getByRole('dialog').getByRole('button', { name: 'Next' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Let’s go' }).click();
    await expect
      .poll(() => TestBed.inject(UserService).getFeatureScreenInformation())
      .toMatchObject({ hasSeenCurrentScreen: true });
  });

  it('opens without slides when it cannot learn whether they were seen', async () => {
    const app = await startApp();
    await refuse('/api/user/feature-screen-set');
    await app.openPage('/dashboard');
    await expect.element(page.getByText('Your turn')).toBeVisible();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  });
});
