/*
 * Checks the form, the edit dialog and the read-only view of the core data by rendering them in a
 * browser. The tests share one profile, which a stubbed `UserService` serves, while the shared
 * test providers supply the rest. Each group has a helper that creates its component and returns
 * what the tests look at: recorded outputs, or a lookup for rows. The stubs are reset before each
 * test, so a test may change them freely.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { page } from 'vitest/browser';
import type { UserDto } from '#api/user';
import { CommonService } from '#core/contracts/common-service';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';
import { provideOwnerDataForTest } from '../testing/provide-owner-data';
import UserCoreDataEditDialogComponent from './user-core-data-edit-dialog';
import { UserCoreDataFormComponent } from './user-core-data-form';
import { UserCoreDataShowComponent } from './user-core-data-show';

/**
 * Months count from zero, so this is 31 December 1990 at local midnight. A conversion that shifts
 * the day would show up as another date.
 */
const midnight = new Date(1990, 11, 31);
/**
 * There is a phone number but no mobile number, so the rule about the two numbers is met by one.
 * `email` and `darkTheme` are not held by the form and serve to show that they survive an edit.
 */
const ANNA: UserDto = {
  id: 'anna',
  email: 'anna@example.org',
  registeredUtc: '2024-01-01T00:00:00.000Z',
  avatar: null,
  background: null,
  title: null,
  salutationId: 'ms',
  firstName: 'Anna',
  lastName: 'Whitfield',
  phoneNumber: '+44 1632 960188',
  mobileNumber: null,
  faxNumber: null,
  website: null,
  culture: 'en-GB',
  dateOfBirth: midnight.toISOString(),
  darkTheme: true,
};

const userService = { getUser: vi.fn(), updateUser: vi.fn() };
/**
 * The `$` ties the label to the end of the name, so a longer label that merely begins the same way
 * does not match.
 */
const field = (label: string) =>
  page.getByRole('textbox', { name: new RegExp(`labels.${label}$`) });
const done = page.getByRole('button', { name: /buttons.done/ });

beforeEach(() => {
  // The reset also drops return values, so `getUser` has to be given its answer again afterwards.
  vi.resetAllMocks();
  userService.getUser.mockReturnValue(of(ANNA));
  // The stub stands after the shared providers because the last provider for a token wins.
  TestBed.configureTestingModule({
    providers: [provideOwnerDataForTest(), { provide: UserService, useValue: userService }],
  });
});

describe('core data form', () => {
  // Records both outputs in one array, so a test can check their order too. The subscriptions and
  // the input come before the first change detection, which may already fill the form.
  function show(user: Partial<UserDto>) {
    const fixture = TestBed.createComponent(UserCoreDataFormComponent);
    const reports: unknown[] = [];
    fixture.componentInstance.validChange.subscribe((isValid) => reports.push(isValid));
    fixture.componentInstance.cultureChange.subscribe((culture) => reports.push(culture));
    fixture.componentRef.setInput('user', user);
    fixture.autoDetectChanges();
    return { form: fixture.componentInstance, reports };
  }

  it('gives the birth date as a calendar day, and as the midnight here', async () => {
    const { form, reports } = show(ANNA);
    // Waits until the form is filled; the reads below do not wait.
    await expect.element(field('firstname')).toHaveValue('Anna');
    expect(form.getUpdateModel().dateOfBirth).toBe('1990-12-31T00:00:00.000Z');
    expect(form.getModel().dateOfBirth).toBe(midnight.toISOString());
    expect(form.getModel()).toMatchObject({ salutationId: 'ms', culture: 'en-GB', title: '' });
    // The output carries the culture's id, not its code. It comes first because `setValue` updates
    // the single controls before the form's own status.
    expect(reports).toEqual(['english', true]);
  });

  it('asks for one of the two phone numbers', async () => {
    const { reports } = show(ANNA);
    // The phone number is given, so the mobile number is not required.
    await expect.element(field('mobileno')).not.toHaveAttribute('aria-required');
    // Now both numbers are empty: the form turns invalid and the mobile field becomes required,
    // until a mobile number reverses the roles.
    await field('phoneno').fill('');
    expect(reports.at(-1)).toBe(false);
    await expect.element(field('mobileno')).toHaveAttribute('aria-required');
    await field('mobileno').fill('+44 7700 900123');
    expect(reports.at(-1)).toBe(true);
    await expect.element(field('phoneno')).not.toHaveAttribute('aria-required');
  });

  it('is invalid without a salutation or culture that the lists know', () => {
    expect(show({ ...ANNA, salutationId: 'gone' }).reports.at(-1)).toBe(false);
    // An unknown culture leaves the select empty, which is reported as undefined before the form
    // reports that it is invalid.
    expect(show({ ...ANNA, culture: 'xx-XX' }).reports).toEqual([undefined, false]);
  });
});

describe('core data dialog', () => {
  // Records the edited profile and the closing in one array to show their order. Without inputs
  // the dialog has to obtain the profile from the stubbed service.
  function open(inputs: object = {}) {
    const fixture = TestBed.createComponent(UserCoreDataEditDialogComponent);
    const events: unknown[] = [];
    fixture.componentInstance.inPlaceEditCompleted.subscribe((user) => events.push(user));
    fixture.componentInstance.onClose.subscribe(() => events.push('closed'));
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.autoDetectChanges();
    fixture.componentInstance.open();
    return events;
  }

  it('returns a profile that it does not save, with all that the form does not hold', async () => {
    const events = open({ inPlaceEditData: ANNA });
    await field('lastname').fill('Hill');
    await done.click();
    // The profile must be handed over before the dialog closes.
    expect(events).toEqual([expect.objectContaining({ id: 'anna', lastName: 'Hill' }), 'closed']);
    // These values come from the profile that was passed in, as the form has no control for them.
    expect(events[0]).toMatchObject({ email: 'anna@example.org', darkTheme: true });
    expect(userService.updateUser).not.toHaveBeenCalled();
  });

  it('stays open with all that was typed until the profile is saved', async () => {
    const events = open();
    // A blank alone does not count as a first name, so the dialog cannot be completed.
    await field('firstname').fill(' ');
    await expect.element(done).toBeDisabled();
    // Phones add a space after a suggested word.
    await field('firstname').fill('Ann ');

    // `Once` limits the failure to the first attempt; the second click gets the answer set further
    // down.
    userService.updateUser.mockReturnValueOnce(throwError(() => new Error('refused')));
    await done.click();
    await expect.element(page.getByRole('alert')).toBeVisible();
    // The field keeps the trailing space: a failed save must not alter what was typed.
    await expect.element(field('firstname')).toHaveValue('Ann ');
    expect(events).toEqual([]);

    userService.updateUser.mockReturnValueOnce(of(undefined));
    // A choice of theme that was made meanwhile must not be undone.
    userService.getUser.mockReturnValue(of({ ...ANNA, darkTheme: false }));
    await done.click();
    await expect.poll(() => events).toEqual(['closed']);
    // 'Ann ' is sent as 'Ann'. The theme is the one the service returns at the time of saving, not
    // the true it had when the dialog opened.
    expect(userService.updateUser.mock.lastCall?.[0]).toMatchObject({
      firstName: 'Ann',
      darkTheme: false,
    });
    expect(TestBed.inject(LanguageService).setCulture).toHaveBeenCalledWith('en-GB');
  });
});

describe('core data view', () => {
  // Returns a lookup that finds the text of a row by its label, or undefined if there is no such
  // row. It searches its own fixture, so two views in one test do not mix.
  const rows = (user: Partial<UserDto>, showMessageIfEmpty: boolean) => {
    const fixture = TestBed.createComponent(UserCoreDataShowComponent);
    fixture.componentRef.setInput('user', { ...ANNA, ...user });
    fixture.componentRef.setInput('showMessageIfEmpty', showMessageIfEmpty);
    fixture.autoDetectChanges();
    return async (label: string) => {
      await fixture.whenStable();
      const texts = [...fixture.nativeElement.querySelectorAll('kui-definition-list-item')];
      return texts.map(({ innerText }) => innerText).find((text) => text.includes(label));
    };
  };

  it.each(['onSalutations', 'onCultures'] as const)(
    'calls nothing missing when %s has failed',
    async (list) => {
      const failure = throwError(() => new Error('no connection'));
      // Just the first call fails; the retry reaches the real method of the test service again.
      vi.spyOn(TestBed.inject(CommonService), list).mockReturnValueOnce(failure);
      // Hints are switched on, so that a failed list could show up as missing data if the view
      // went on without it.
      rows({}, true);
      await page.getByRole('button', { name: /try-again/ }).click();
      await expect.element(page.getByText('English')).toBeVisible();
    },
  );

  it('lists only what there is, unless it shall say what is missing', async () => {
    const brief = rows({}, false);
    expect(await brief('labels.salutation')).toContain('Ms');
    expect(await brief('labels.mobileno')).toBeUndefined();

    // An empty string must be treated like a missing name.
    const strict = rows({ firstName: '' }, true);
    expect(await strict('labels.firstname')).toContain('message.required-field');
    expect(await strict('labels.mobileno')).toContain('message.optional-field');
    // The phone number is given, so its row appears without a hint.
    expect(await strict('labels.phoneno')).not.toContain('message');

    // With neither number left, both rows must carry the stricter message.
    const unreachable = rows({ phoneNumber: null }, true);
    for (const label of ['labels.phoneno', 'labels.mobileno']) {
      expect(await unreachable(label)).toContain('phone-or-mobile-required');
    }
  });
});
