import {
  type EnvironmentProviders,
  inject,
  makeEnvironmentProviders,
  provideEnvironmentInitializer,
} from '@angular/core';
import { PushNotificationService } from '#core/contracts/push-notification-service';
import { DefaultPushNotificationService } from './default-push-notification-service';
import { NotificationOpener } from './notification-opener';

/** Connects the push service, which the shell starts, to the services that open a notification. */
export function providePushNotifications(): EnvironmentProviders {
  return makeEnvironmentProviders([
    NotificationOpener,
    { provide: PushNotificationService, useExisting: DefaultPushNotificationService },
    provideEnvironmentInitializer(() =>
      inject(DefaultPushNotificationService).registerOpener(inject(NotificationOpener)),
    ),
  ]);
}
