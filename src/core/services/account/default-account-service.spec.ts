import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { AccountBackendService, type AccountTokenModel } from '#api/account';
import { readLink, setFaults } from '#api/testing/demo-world';
import { AccountService } from '../../contracts/account-service';
import { provideDemoSession, startDemoSession } from '../../testing/demo-session';
import { DefaultAccountService } from './default-account-service';

describe('DefaultAccountService', () => {
  const service = () => TestBed.inject(AccountService);

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideDemoSession(),
        { provide: AccountService, useClass: DefaultAccountService },
      ],
    }),
  );

  it('names the connected devices and disconnects one of them', async () => {
    await startDemoSession();
    const [changed, devices] = [
      vi.fn(),
      () => firstValueFrom(service().getConnectedDeviceTokens()),
    ];
    service().onAccountChanged().subscribe(changed);
    const before = await devices();
    const days = before.map(({ token }) => token.lastSeenDayUtc);
    expect(days).toEqual(days.toSorted().reverse());
    const current = before.find(({ token }) => token.tokenUsedForThisCall);
    expect(current?.userAgentInfo.browser.name).toContain('Chrome');
    expect(current?.userAgentInfo.os.name).toBe('Linux');

    const other = before.find((device) => device !== current);
    await firstValueFrom(service().removeConnectedDevice(other?.token.id ?? ''));
    expect(changed).toHaveBeenCalledTimes(1);
    expect(await devices()).toHaveLength(before.length - 1);
    await setFaults({ failingPath: '/api/account/token' });
    await expect(firstValueFrom(service().removeConnectedDevice('any'))).rejects.toThrow();
    expect(changed).toHaveBeenCalledTimes(1);
  });

  it('lists a device that does not name its browser', async () => {
    await startDemoSession();
    const backend = TestBed.inject(AccountBackendService);
    const tokens = [
      { id: '1', userAgent: '', lastSeenDayUtc: '2026-01-01' },
    ] as AccountTokenModel[];
    vi.spyOn(backend, 'getTokens').mockReturnValue(of(tokens));
    const [device] = await firstValueFrom(service().getConnectedDeviceTokens());
    expect(device.userAgentInfo.browser.name).toBeFalsy();
  });

  it('resets a forgotten password through the link of the e-mail', async () => {
    expect(await service().resetPassword('anna@example.org')).toMatchObject({ succeeded: true });
    const link = await readLink('anna@example.org');
    const { token } = await service().resetPasswordVerification(link, 'Neue-Pfote-2026');
    expect(token).toBeTruthy();
  });
});
