/*
 * Checks the practice profile dialog in the running test app, once with a hand-made profile and
 * once with a failing request. The first test replaces the service's answer with unsorted and
 * partly empty data, so the expected lists show both sorting and filtering. The second one lets
 * the real request fail, calls the practice from there and then retries.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import type { EmployeeDto } from '#api/veterinarian';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { practice } from '../../testing/booking';
import PracticeProfileDialogComponent from './practice-profile-dialog';

const texts = (selector: string) =>
  [...document.querySelectorAll(selector)].map((element) => element.textContent.trim());

describe('practice profile', () => {
  it('shows what the practice has filled in, in its order and as plain text', async () => {
    const app = await startApp();
    // Without a phone number there is nothing to call, so booking is the one button expected
    // below.
    const veterinarian = { ...(await practice('Park')), phoneNumber: '' };
    const employee: EmployeeDto = {
      title: null,
      firstName: null,
      lastName: 'Finch',
      avatar: null,
      qualifications: [],
      aboutMe: 'I like <b>cats</b> & dogs',
    };
    // Services arrive as 12 down to 1 and number 7 has neither key nor text, so the list must be
    // sorted and skip it. The team without employees must vanish.
    vi.spyOn(TestBed.inject(VeterinarianService), 'getPracticeProfile').mockReturnValue(
      of({
        veterinarianId: veterinarian.id,
        panoramaImage: null,
        businessHours: [],
        services: [12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1].map((sortOrder) => ({
          resourceKey: null,
          text: sortOrder === 7 ? null : String(sortOrder),
          sortOrder,
        })),
        technicalEquipments: [],
        workingGroup: [
          { resourceKey: 'Desk', sortOrder: 3, employees: [{ ...employee, aboutMe: null }] },
          { resourceKey: 'Nobody', sortOrder: 2, employees: [] },
          { resourceKey: 'Vets', sortOrder: 1, employees: [employee] },
        ],
      }),
    );
    app.openDialog(PracticeProfileDialogComponent, { veterinarian });

    await expect.element(page.getByText('I like <b>cats</b> & dogs')).toBeVisible();
    expect(texts('kui-accordion-item > :first-child')).toEqual(['Services', 'Vets', 'Desk']);
    expect(texts('kui-accordion li').join()).toBe('1,2,3,4,5,6,8,9,10,11,12');
    expect(texts('kui-button')).toEqual(['Book appointment']);
  });

  it('can call the practice when its profile does not load', async () => {
    const app = await startApp();
    const veterinarian = { ...(await practice('Park')), phoneNumber: '+44 (0)1632 960101' };
    await refuse('/api/veterinarians/practice-profile');
    app.openDialog(PracticeProfileDialogComponent, { veterinarian });
    await expect.element(page.getByRole('alert')).toBeVisible();

    const called = new Promise((resolve) => {
      // Catches the navigation to the tel address and cancels it, so the browser does not act on
      // it. It has to listen before the click.
      const intercept = (event: NavigateEvent) => {
        event.preventDefault();
        resolve(decodeURI(event.destination.url));
      };
      navigation.addEventListener('navigate', intercept, { once: true });
    });
    await button('+44 (0)1632 960101').click();
    // The spaces and the bracketed trunk zero are gone from the dialled number.
    expect(await called).toBe('tel:+441632960101');

    // The fault must be lifted first, or the retry would fail again.
    await setFaults({});
    await button('Try again').click();
    await expect.element(page.getByText('Dr Emily Hart')).toBeVisible();
  });
});
