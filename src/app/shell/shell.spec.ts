import { inject } from '@angular/core';
import { DeepLinkService } from '#core/contracts/deep-link-service';
import { PlatformService } from '#core/contracts/platform-service';
import { StatusBarService } from '#core/contracts/status-bar-service';
import { NativePlatformService } from '../native-bridge/native-platform-service';
import { DefaultPushNotificationService } from '../notifications/default-push-notification-service';
import { startApp } from '../testing/start-app';

it('starts push on a phone before anybody logs in, and only once dialogs can open', async () => {
  const hadShell: boolean[] = [];
  const pushService = {
    registerOpener: vi.fn(),
    initPush: () => hadShell.push(!!document.querySelector('kal-shell')),
  };
  const phone = () =>
    Object.assign(inject(NativePlatformService), { isNativePlatform: () => true });
  await startApp(null, [
    NativePlatformService,
    { provide: PlatformService, useFactory: phone },
    { provide: DeepLinkService, useValue: { initializeDeepLinks: vi.fn() } },
    { provide: StatusBarService, useValue: { setStatusBarStyleLight: vi.fn() } },
    { provide: DefaultPushNotificationService, useValue: pushService },
  ]);
  await vi.waitFor(() => expect(hadShell).toEqual([true]));
});
