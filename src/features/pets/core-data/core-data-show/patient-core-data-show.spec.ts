import { page } from 'vitest/browser';
import { startApp } from '#app/testing/start-app';
import { PatientModel } from '#core/models/patients/patient-model';
import { PatientCoreDataShowComponent } from './patient-core-data-show';

describe('patient core data view', () => {
  const rows = () =>
    [...document.querySelectorAll<HTMLElement>('kui-definition-list-item')].map(({ innerText }) =>
      innerText.trim().replace(/\n+/g, ': '),
    );

  it('lists only what is filled', async () => {
    const app = await startApp();
    app.show(PatientCoreDataShowComponent, {
      patient: new PatientModel({ name: 'Nala', animalSpecificData: {} }),
    });
    await expect.poll(rows).toEqual(['Name: Nala', 'Food-producing animal: No', 'Passed away: No']);
  });

  it('flags what is missing, but no food-producing rows for a cat', async () => {
    const app = await startApp();
    app.show(PatientCoreDataShowComponent, {
      patient: await app.patient('Mimi'),
      showMessageIfEmpty: true,
    });
    await expect.poll(rows).toContain('Coat: This is still missing.');
    expect(rows()).toContain('Microchip number: Optional');
    await expect.element(page.getByText('Food-producing animal')).not.toBeInTheDocument();
  });

  it('asks a livestock group for nothing that its form lacks', async () => {
    const app = await startApp();
    app.show(PatientCoreDataShowComponent, {
      patient: await app.patient('Downland flock'),
      showMessageIfEmpty: true,
    });
    await expect
      .poll(rows)
      .toEqual([
        'Name: Downland flock',
        'Species: Sheep',
        'Breed: Texel',
        'Pedigree or crossbreed: Pedigree',
        'Date of birth: 01/04/2023',
        'Food-producing animal: Yes',
        'Holding number: UK 123456',
        'No longer kept: No',
      ]);
  });
});
