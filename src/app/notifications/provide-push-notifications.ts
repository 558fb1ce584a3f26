import {
  type EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideEnvironmentInitializer,
} from '@angular/core';
import { PushNotificationService } from '#core/contracts/push-notification-service';
import { DefaultPushNotificationService } from './default-push-notification-service';
import { NotificationOpener } from './notification-opener';

/**
 * Starts to listen for notifications as soon as the services are there with which they open. The phone keeps
 * a tapped one until then, also over a login.
 */
export function providePushNotifications(): EnvironmentProviders {
  return makeEnvironmentProviders([
    NotificationOpener,
    { provide: PushNotificationService, useClass: DefaultPushNotificationService },
    provideEnvironmentInitializer(() => inject(PushNotificationService).initPush()),
  ]);
}
