import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { setFaults } from '#api/testing/demo-world';
import { button, choose, field, text } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { AccountService } from '#core/contracts/account-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { back, next } from '#features/appointments/testing/booking';
import {
  fillDog,
  fillDogLoginAndTerms,
  fillLogin,
  fillPerson,
  head,
  NEW_EMAIL,
  practiceOfLink,
  toggle,
} from '../../testing/newcomer-forms';
import SelfCheckInWithRegistrationProcessDialogComponent from './self-check-in-with-registration-process-dialog';

describe('check-in of a newcomer', () => {
  const inUse = text('open the link in the e-mail that we’ve sent you');
  const noAccount = toggle('Check in without an account');

  async function open(animals = '1 pet', clinicName = 'Park'): Promise<void> {
    const app = await startApp(null);
    const veterinarian = { ...(await practiceOfLink('park-vets')), clinicName };
    app.openDialog(SelfCheckInWithRegistrationProcessDialogComponent, { veterinarian });
    await button(animals).click();
    await next.click();
    await fillPerson();
  }

  it('checks a guest in with what the forms show at the end', async () => {
    await open('3 pets', 'Cats <i>&</i> Dogs');
    const service = TestBed.inject(SelfCheckInService);
    const send = vi.spyOn(service, 'FinishSelfCheckInWithoutRegisteringUser');
    await field('Town or city').fill('');
    await expect.element(next).toBeDisabled();
    await field('Town or city').fill('Hove');
    await next.click();
    await fillDog('Toffee');
    await button('Herd or flock').nth(1).click();
    await field('Name').nth(1).fill('Hens');
    await field('Species').nth(1).fill('Bantam');
    await field('Breed').nth(1).fill('Pekin');
    await expect.element(next).toBeDisabled();

    await head('Number of pets').click();
    await button('2 pets').click();
    await next.click();
    await next.click();
    await next.click();
    await field('E-mail address').fill(` ${NEW_EMAIL} `);
    await noAccount.click();
    await next.click();
    await expect.element(button('Check in')).toBeDisabled();
    await expect.element(text('sent to Cats <i>&</i> Dogs')).toBeVisible();
    await toggle('Share my details').click();
    await button('Check in').click();

    await expect.element(text('have reached Cats <i>&</i> Dogs')).toBeVisible();
    await expect.element(head('Your details')).toBeDisabled();
    expect(send.mock.calls).toMatchObject([
      [
        {
          userEmail: NEW_EMAIL,
          user: { firstName: 'Nora', dateOfBirth: '1990-03-02T00:00:00.000Z' },
          userAddress: { city: 'Hove' },
          patients: [{ name: 'Toffee' }, { name: 'Hens', livestockSpecificData: {} }],
        },
      ],
    ]);
  });

  it('says when page or dialog cannot be loaded, and loads them on request', async () => {
    const app = await startApp(null);
    await setFaults({ failingPath: '/api/self-check-in/is-active', failingStatus: 503 });
    await app.openPage('/signin/self-check-in-start/park-vets');
    await expect.element(button('Try again')).toBeVisible();
    await expect.element(text('isn’t available')).not.toBeInTheDocument();

    await setFaults({ failingPath: '/api/common/reference-data', failingStatus: 503 });
    await button('Try again').click();
    await button('Check in without logging in').click();
    await expect.element(text('We couldn’t load this')).toBeVisible();
    await setFaults({});
    await button('Try again').click();
    await expect.element(button('1 pet')).toBeVisible();
  });

  it('keeps everything typed when the language changes', async () => {
    await open();
    await choose('Language', 'German (Germany)');
    await expect.element(field('Vorname')).toHaveValue('Nora');
    await expect.element(field('Anrede')).toHaveValue('Frau');
    await expect.element(field('Ort')).toHaveValue('Brighton');
    await expect.element(button('Weiter')).toBeEnabled();
  });

  it('withdraws password and consent when the kind of check-in changes', async () => {
    await open();
    await next.click();
    await fillDogLoginAndTerms(NEW_EMAIL);
    await back.click();
    await noAccount.click();
    await next.click();
    await expect.element(button('Check in')).toBeDisabled();
    await toggle('Share my details').click();
    await back.click();
    await noAccount.click();
    await expect.element(next).toBeDisabled();
    await fillLogin(NEW_EMAIL);
    await next.click();
    await expect.element(toggle('Terms of use')).not.toBeChecked();
    await expect.element(button('Create account')).toBeDisabled();
  });

  it('returns to the alert when a retry finds the address in use, until it is changed', async () => {
    await open();
    await next.click();
    await fillDogLoginAndTerms('anna@example.org');
    vi.spyOn(
      TestBed.inject(AccountService),
      'initiateRegistrationFromSelfCheckIn',
    ).mockResolvedValueOnce({ success: false, emailAlreadyInUse: false });
    await button('Create account').click();
    await expect.element(text('The check-in didn’t work')).toBeVisible();
    await expect.element(head('Your details')).toBeEnabled();
    await button('Create account').click();
    await expect.element(inUse).toBeVisible();

    await head('E-mail address and account').click();
    await field('E-mail address').fill(NEW_EMAIL);
    await next.click();
    await expect.element(toggle('Terms of use')).toBeChecked();
    await expect.element(inUse).not.toBeInTheDocument();
    await button('Create account').click();
    await expect.element(text(`sent an e-mail to ${NEW_EMAIL}`)).toBeVisible();
    await expect.element(head('Your details')).toBeDisabled();

    await setFaults({ failingPath: '/api/account/register-resend-link', failingStatus: 503 });
    await page.getByText('Nothing there? Send the e-mail again').click();
    await expect.element(text('We couldn’t send the e-mail')).toBeVisible();
  });
});
