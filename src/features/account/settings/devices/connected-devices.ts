import { inject } from '@angular/core';
import { delay, map, takeUntil } from 'rxjs';
import { partitionBy } from '#base/lists';
import { AccountService, type ConnectedDevice } from '#core/contracts/account-service';
import { LoginService } from '#core/contracts/login-service';
import { LoadedData } from '#shared/loaded-data/loaded-data';

const UNKNOWN_DEVICE = 'kalmio.ui.dashboard-account.account-connected-devices-show.unknown-device';

export const isThisDevice = ({ token }: ConnectedDevice): boolean => token.tokenUsedForThisCall;

/** The known names of system and browser; without either, a resource key. */
export function deviceName({ userAgentInfo: { os, browser } }: ConnectedDevice): string {
  return [os.name, browser.name].filter(Boolean).join(', ') || UNKNOWN_DEVICE;
}

/** The devices with a session, this one first. Follows removals. */
export function loadConnectedDevices(): LoadedData<ConnectedDevice[]> {
  const accountService = inject(AccountService);
  // Removing this device announces a change just before the logout. The delay lets the logout come
  // first, so that no reload is sent with the dead token.
  const changed$ = accountService
    .onAccountChanged()
    .pipe(delay(0), takeUntil(inject(LoginService).onBeforeUserLogout()));

  return new LoadedData(() =>
    accountService
      .getConnectedDeviceTokens()
      .pipe(map((devices) => partitionBy(devices, [isThisDevice, () => true]).flat())),
  ).invalidateOn(changed$);
}
