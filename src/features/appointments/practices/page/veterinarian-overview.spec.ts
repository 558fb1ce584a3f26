/*
 * Checks how the practices page groups its practices, and that it tells a failed load from an
 * empty one. The first test feeds a fixed list to the service, the second lets the request fail
 * and then succeed. Both read the result from the rendered tiles.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { practice } from '../../testing/booking';
import VeterinarianOverviewComponent from './veterinarian-overview';

/**
 * One array for each tile group, with the headline, if there is one, before the tiles, in document
 * order.
 */
const groups = () =>
  [...document.querySelectorAll('kui-tile-group')].map((group) =>
    [...group.querySelectorAll('kui-headline, kui-tile')].map((one) => one.textContent.trim()),
  );

describe('practices page', () => {
  it('lists a practice under each of its roles, and the others without a headline', async () => {
    const app = await startApp();
    const [park, harbor] = [await practice('Park'), await practice('Harbor')];
    // Park has both roles and must show twice; Harbor is only linked and must land in the group
    // without a headline.
    vi.spyOn(TestBed.inject(VeterinarianService), 'getVeterinarianList').mockResolvedValue({
      referencedVeterinarians: [harbor, park],
      linked: [harbor.id, park.id],
      primary: [park.id],
      emergency: [park.id],
    });
    app.show(VeterinarianOverviewComponent);
    await expect
      .poll(groups)
      .toEqual([
        ['Your regular practice', park.clinicName],
        ['In an emergency', park.clinicName],
        [harbor.clinicName],
      ]);
  });

  it('says that there is no practice only when the list has loaded', async () => {
    const app = await startApp('sanne@example.org');
    const none = page.getByText('Nog geen dierenartspraktijk gekoppeld');
    // Must come before the page is shown, as its first load has to fail.
    await refuse('/api/veterinarians/list');
    app.show(VeterinarianOverviewComponent);
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(none).not.toBeInTheDocument();
    // Lifts the refusal, so that the retry succeeds.
    await setFaults({});
    await button('Opnieuw proberen').click();
    await expect.element(none).toBeVisible();
    expect(groups()).toEqual([]);
  });
});
