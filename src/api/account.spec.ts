/*
 * Plays the account procedures through against the demo backend: login, registration, invitation,
 * password reset, address change and deletion. Most tests ask for an e-mail link, fetch it with
 * `readLink` and send it back, often a second time to see it refused. `logIn` supplies the tokens
 * and also serves as evidence, since a null from it shows that an address and password are not
 * accepted at that moment. The order of the calls inside a test matters, because each step builds
 * on what the backend has stored before.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AccountBackendService } from './account';
import { TermsOfUseBackendService } from './terms-of-use';
import { provideDemoBackend } from './testing/demo-backend';
import { ANY_ID, API, logIn, readLink } from './testing/demo-world';

const ANNA = 'anna@example.org';
/**
 * Has to differ from the password that `logIn` takes by default, or the old password would still
 * work after the reset below.
 */
const NEW_PASSWORD = 'Another-2026';

describe('account operations', () => {
  // A function, because the injector can be asked only after `beforeEach` has configured it for
  // the current test.
  const account = () => TestBed.inject(AccountBackendService);
  // Asks whether a link fits the owner of the token. It does not use the link up: the address test
  // calls it before the link is redeemed and again afterwards.
  const match = (emailLinkId: string, token: string | null) =>
    firstValueFrom(account().matchEmailLinkAndUser({ emailLinkId }, API, token));

  beforeEach(() => TestBed.configureTestingModule({ providers: [provideDemoBackend()] }));

  // Each row names just the fields in which its answer differs from a plain refusal.
  it.each([
    ['a wrong password', ANNA, 'guess', {}],
    ['a locked account', 'locked@example.org', 'Pfote-2026', { lockedOutMinutes: 15 }],
    [
      'a pending confirmation',
      'unconfirmed@example.org',
      'Pfote-2026',
      { linkConfirmationPending: true },
    ],
    ['an invited owner without a password', 'tom@example.org', '', {}],
  ])('says why a login fails: %s', async (_, email, password, reason) => {
    const body = { email, password, clientId: ANY_ID, whiteLabelId: ANY_ID };
    // The spread comes last so that a row overrides the defaults: the locked account expects 15
    // minutes instead of 0, while an empty row leaves a refusal that gives no reason.
    expect(await firstValueFrom(account().login(body, API))).toEqual({
      token: null,
      linkConfirmationPending: false,
      lockedOutMinutes: 0,
      ...reason,
    });
  });

  it('ends the session that a token stands for', async () => {
    const token = await logIn(ANNA);
    const devices = await firstValueFrom(account().getTokens(API, token));
    // Among all connected devices, exactly one entry may be marked as the session that is asking.
    expect(devices.filter(({ tokenUsedForThisCall }) => tokenUsedForThisCall)).toHaveLength(1);

    expect(await firstValueFrom(account().deleteToken(API, token))).toBeNull();
    // The token that has just been ended is sent again, so the refusal proves that the session is
    // gone.
    await expect(firstValueFrom(account().getTokens(API, token))).rejects.toMatchObject({
      status: 401,
    });
  });

  it('opens an account with the link of the first e-mail, once', async () => {
    const email = 'nora@example.org';
    // Registration quotes the versions of the terms that are agreed to, so the current ones are
    // read first.
    const terms = await firstValueFrom(
      TestBed.inject(TermsOfUseBackendService).getCurrentTermsOfUse(API),
    );
    const registration = {
      eula: terms.eula?.version ?? '',
      privacyPolicy: terms.privacyPolicy?.version ?? '',
      email,
      password: NEW_PASSWORD,
      culture: 'nb-NO',
      firstName: 'Nora',
      lastName: 'Berg',
      dateOfBirth: '1990-12-31T00:00:00.000Z',
      whiteLabelId: ANY_ID,
    };
    const register = () => firstValueFrom(account().initiateRegistration(registration, API));
    expect(await register()).toMatchObject({ succeeded: true });
    expect(await register()).toMatchObject({ succeeded: false, emailExists: true });
    // The password is right, but there is no token until the link has been followed.
    expect(await logIn(email, NEW_PASSWORD)).toBeNull();

    const link = { linkId: await readLink(email), clientId: ANY_ID };
    const follow = () => firstValueFrom(account().finishRegistration(link, API));
    expect(await follow()).toEqual({ token: expect.any(String), linkInvalid: false });
    // The first call has used the link up, so the same request now brings no token.
    expect(await follow()).toEqual({ token: null, linkInvalid: true });
    expect(await logIn(email, NEW_PASSWORD)).toEqual(expect.any(String));
  });

  it('lets an invited owner complete the account that the practice has prepared', async () => {
    // All fields but the link are null, so this only reads the invitation: Tom gets his prepared
    // data back and no token.
    const probe = {
      emailLink: await readLink('tom@example.org'),
      clientId: null,
      eula: null,
      password: null,
      privacyPolicy: null,
      userAddressModel: null,
      userModel: null,
    };
    const send = (body: typeof probe) =>
      firstValueFrom(account().registrationPmsVerificationNew(body, API));
    expect(await send(probe)).toMatchObject({
      token: null,
      userEmail: 'tom@example.org',
      userModel: { firstName: 'Tom' },
    });

    // Sanne has an account already: following her link is enough.
    const emailLink = await readLink('sanne@example.org');
    expect(await send({ ...probe, emailLink })).toMatchObject({
      successRedirectRequired: true,
      token: expect.any(String),
    });
    // Her second visit with the same link leads to the dashboard, no longer to the success page.
    expect(await send({ ...probe, emailLink })).toMatchObject({ dashboardRedirectRequired: true });
    expect(await send({ ...probe, emailLink: 'guess' })).toMatchObject({ linkInvalid: true });
  });

  it('ends every session when a forgotten password is replaced', async () => {
    // Opened before the reset, so that its refusal at the end shows that older sessions are closed
    // too.
    const token = await logIn(ANNA);
    const request = { email: ANNA, whiteLabelId: ANY_ID };
    await firstValueFrom(account().initiatePasswordReset(request, API));
    const reset = (newPassword: string, linkId: string) =>
      firstValueFrom(account().finishPasswordReset({ linkId, newPassword, clientId: ANY_ID }, API));
    const linkId = await readLink(ANNA);
    // A password that is refused must not consume the link, as the next call needs the same one.
    expect(await reset('short', linkId)).toMatchObject({ passwordInvalid: true });
    expect(await reset(NEW_PASSWORD, linkId)).toMatchObject({ token: expect.any(String) });
    expect(await reset(NEW_PASSWORD, linkId)).toMatchObject({ linkInvalid: true });

    await expect(firstValueFrom(account().getTokens(API, token))).rejects.toThrow();
    expect(await logIn(ANNA)).toBeNull();
    expect(await logIn(ANNA, NEW_PASSWORD)).not.toBeNull();
  });

  it('changes the e-mail address only for whom the link was made', async () => {
    const [anna, jonas] = [await logIn(ANNA), await logIn('jonas@example.org')];
    const email = 'anna.whitfield@example.org';
    await firstValueFrom(account().initiateEmailAddressUpdate({ email }, API, anna));
    // The link goes to the new address, which proves that the owner can read mail there.
    const emailLinkId = await readLink(email);
    const verify = (token: string | null) =>
      firstValueFrom(account().finishEmailAddressUpdate({ emailLinkId }, API, token));

    expect(await match(emailLinkId, jonas)).toMatchObject({ succeeded: false });
    // Both flags are false: the link is good but belongs to someone else. The attempt leaves it
    // usable for Anna.
    expect(await verify(jonas)).toEqual({ succeeded: false, linkInvalid: false });
    expect(await verify(anna)).toEqual({ succeeded: true, linkInvalid: false });
    expect(await verify(anna)).toEqual({ succeeded: false, linkInvalid: true });
    expect(await match(emailLinkId, anna)).toMatchObject({ succeeded: true });
    expect(await logIn(email)).not.toBeNull();
  });

  it.each([
    ['marie@example.org', false],
    ['sanne@example.org', true],
  ])('deletes an account without open appointments: %s', async (email, removeSuccessful) => {
    const token = await logIn(email);
    const pending = await firstValueFrom(account().getPendingAccountActivities(API, token));
    // Null and an empty list both count as nothing pending.
    expect(!pending.pendingAppointments?.length).toBe(removeSuccessful);

    await firstValueFrom(account().initiateAccountDeletion(API, token));
    const body = { linkId: await readLink(email), forceAppointmentRemoval: false };
    const stranger = await logIn(ANNA);
    // The link is refused with another owner's session, yet stays valid for the owner in the next
    // call.
    expect(await firstValueFrom(account().finishAccountDeletion(body, API, stranger))).toEqual({
      removeSuccessful: false,
    });
    // Without force, Marie's open appointments keep her account in place, while Sanne's account is
    // removed.
    expect(await firstValueFrom(account().finishAccountDeletion(body, API, token))).toEqual({
      removeSuccessful,
    });
    expect((await logIn(email)) === null).toBe(removeSuccessful);
  });
});
