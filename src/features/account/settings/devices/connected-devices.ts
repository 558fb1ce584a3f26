import { inject } from '@angular/core';
import { filter, map } from 'rxjs';
import { partitionBy } from '#base/lists';
import { AccountService, type ConnectedDevice } from '#core/contracts/account-service';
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
  const devices = new LoadedData(() =>
    accountService
      .getConnectedDeviceTokens()
      .pipe(map((devices) => partitionBy(devices, [isThisDevice, () => true]).flat())),
  );
  // The removal of this device ends the session, without which the list cannot be read again.
  const isOfThisDevice = (id: string) => devices.value()?.find(isThisDevice)?.token.id === id;
  return devices.keepCurrent(
    accountService.onAccountChanged().pipe(filter((id) => !isOfThisDevice(id))),
  );
}
