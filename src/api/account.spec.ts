import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AccountBackendService } from './account';
import { provideDemoBackend } from './testing/demo-backend';

const ID = '00000000-0000-4000-8000-000000000000';

describe('account operations', () => {
  const account = () => TestBed.inject(AccountBackendService);
  const login = (email: string, password = 'Pfote-2026') =>
    firstValueFrom(account().login({ email, password, clientId: ID, whiteLabelId: ID }, '15'));

  beforeEach(() => TestBed.configureTestingModule({ providers: [provideDemoBackend()] }));

  it.each([
    ['a wrong password', 'anna@example.org', 'guess', {}],
    ['a locked account', 'locked@example.org', undefined, { lockedOutMinutes: 15 }],
    [
      'a pending confirmation',
      'unconfirmed@example.org',
      undefined,
      { linkConfirmationPending: true },
    ],
  ])('says why a login fails: %s', async (_, email, password, reason) => {
    expect(await login(email, password)).toEqual({
      token: null,
      linkConfirmationPending: false,
      lockedOutMinutes: 0,
      ...reason,
    });
  });

  it('ends the session that a token stands for', async () => {
    const { token } = await login('anna@example.org');
    const devices = await firstValueFrom(account().getTokens('15', token));
    expect(devices).toEqual([expect.objectContaining({ tokenUsedForThisCall: true })]);

    expect(await firstValueFrom(account().deleteToken('15', token))).toBeNull();
    await expect(firstValueFrom(account().getTokens('15', token))).rejects.toMatchObject({
      status: 401,
    });
  });
});
