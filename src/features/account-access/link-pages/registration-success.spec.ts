/*
 * Opens the two pages that finish a registration in a real browser, with the services behind them
 * replaced by mocks. The finisher and the loading of data are the real ones, so a test sets what
 * the server answers and then reads headings, alerts and calls from the screen. The mocks are
 * shared by all tests of the file and get their defaults anew before each one; a test overrides
 * them before it calls open, because the page starts its work from there.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { of, throwError } from 'rxjs';
import { page } from 'vitest/browser';
import { SelfCheckInResponseCode } from '#api/enumerations';
import { CONFIG } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import { AccountService } from '#core/contracts/account-service';
import { LoginService } from '#core/contracts/login-service';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { ASSETS_MAP_CONFIG_TOKEN } from '#core/models/assets/assets-map-config';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import type { TranslationParameter } from '#base/translation-parameter';
import { LanguageService } from '#i18n/language-service';
import AppointmentRegistrationSuccessComponent from './appointment-registration-success';
import SelfCheckInRegistrationSuccessComponent from './self-check-in-registration-success';

/**
 * Stands for both finishing methods of the AccountService, so one mock serves either page.
 */
const finish = vi.fn();
const getUser = vi.fn();
const getVeterinarian = vi.fn();
const loginUserWithToken = vi.fn();
const setCulture = vi.fn();

/** Texts show as the last part of their key, followed by what fills them. */
const translate = (key: string, parameters: TranslationParameter[] = []) =>
  [key.split('.').at(-1), ...parameters.map(({ text }) => text)].join(' ');

/**
 * Builds one page with its link. The translations are faked too, so the tests look for the ends of
 * keys instead of real texts.
 */
function open(component: Type<unknown>, emailLink = 'link'): void {
  TestBed.configureTestingModule({
    providers: [
      provideDesignSystemForTest(),
      provideRouter([]),
      { provide: CONFIG, useValue: { AppDisplayName: 'kalmio' } },
      { provide: ASSETS_MAP_CONFIG_TOKEN, useValue: { logo: '' } },
      { provide: LoggingService, useValue: { warn: vi.fn() } },
      { provide: LanguageService, useValue: { translate, setCulture } },
      { provide: UserService, useValue: { getUser } },
      { provide: VeterinarianService, useValue: { getVeterinarian } },
      {
        provide: LoginService,
        useValue: { getClientId: async () => 'client', loginUserWithToken },
      },
      {
        provide: AccountService,
        useValue: {
          finishRegistrationFromSelfCheckIn: finish,
          finishRegistrationFromAppointmentReservation: finish,
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(component);
  // Set before change detection starts, so that the page doesn't first render with the default ''
  // and take the link for an invalid one.
  fixture.componentRef.setInput('emailLink', emailLink);
  fixture.autoDetectChanges();
}

// The reset drops answers and recorded calls of the previous test. The defaults must follow it, or
// they would be wiped out as well.
beforeEach(() => {
  vi.resetAllMocks();
  getUser.mockReturnValue(of({ culture: 'nl-NL' }));
  // The name contains an ampersand and a tag, so that the tests notice when it is shown as markup
  // instead of literally.
  getVeterinarian.mockResolvedValue({ clinicName: 'Cats & Dogs <b>' });
});

const headline = (name: string) => page.getByRole('heading', { name });

describe('after a self check-in', () => {
  const succeeded = { responseCode: SelfCheckInResponseCode.Succeeded };
  const failed = { responseCode: SelfCheckInResponseCode.OrdanixOffline };

  // The last column is the number of elements with the role alert. One failed animal is enough for
  // the error, and an empty list counts as not checked in. The message of success is expected not
  // to have that role, hence 0.
  it.each([
    ['all animals are checked in', [succeeded, succeeded], 0],
    ['one animal is not', [succeeded, failed], 1],
    ['no animal is', [], 1],
  ])('welcomes the newcomer when %s', async (_, selfCheckInResponseForPatients, alerts) => {
    finish.mockResolvedValue({
      token: 'token',
      veterinarianId: 'vet',
      selfCheckInResponseForPatients,
    });
    open(SelfCheckInRegistrationSuccessComponent);
    await expect.element(headline('headline-registration')).toBeVisible();
    await expect.element(page.getByText('subheadline-registration Cats & Dogs <b>')).toBeVisible();
    const alert = page.getByRole('alert');
    // This check doesn't wait, so it comes after the awaited headline, when the panel is there.
    expect(alert.elements()).toHaveLength(alerts);
    if (alerts)
      await expect.element(alert).toHaveTextContent('self-check-in-error-message Cats & Dogs <b>');
    expect(loginUserWithToken).toHaveBeenCalledWith('token');
    expect(setCulture).toHaveBeenCalledWith('nl-NL');
  });

  // Only the token matters for the welcome. A profile that fails is logged by the finisher, and a
  // practice that fails leaves the name empty, so the error falls back to the text that needs no
  // name.
  it('welcomes the newcomer although profile and practice cannot be read', async () => {
    finish.mockResolvedValue({ token: 'token', selfCheckInResponseForPatients: [] });
    getUser.mockReturnValue(throwError(() => new Error('no profile')));
    getVeterinarian.mockRejectedValue(new Error('no practice'));
    open(SelfCheckInRegistrationSuccessComponent);
    await expect.element(headline('headline-registration')).toBeVisible();
    await expect.element(page.getByRole('alert')).toHaveTextContent('self-check-in-failed');
  });

  // The answer says linkInvalid: false, yet without a token nobody can be logged in, and the
  // finisher turns it into null.
  it('calls every link without a session invalid', async () => {
    finish.mockResolvedValue({
      token: null,
      linkInvalid: false,
      selfCheckInResponseForPatients: [],
    });
    open(SelfCheckInRegistrationSuccessComponent);
    await expect.element(headline('headline')).toBeVisible();
    await expect.element(page.getByRole('button', { name: 'button-login' })).toBeVisible();
  });
});

// The third case has a failed reservation as well, but the missing token is decided first, so the
// page for an invalid link is expected and not the one about the reservation.
it.each([
  [{ token: 'token', convertingReservationFailed: false }, 'headline-registration'],
  [{ token: 'token', convertingReservationFailed: true }, 'headline-reservation-failure'],
  [{ token: null, convertingReservationFailed: true }, 'headline'],
])('tells a newcomer with a reservation what has come of it: case %$', async (answer, expected) => {
  finish.mockResolvedValue(answer);
  open(AppointmentRegistrationSuccessComponent);
  await expect.element(headline(expected)).toBeVisible();
});
