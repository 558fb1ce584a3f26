/*
 * Adds and removes a device's subscription through one route, where PUT subscribes and DELETE
 * unsubscribes. Both methods send the device token and the provider type in the query, with no
 * body.
 */
import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';

/** Registers phones with the backend for push notifications. */
@Service()
export class PushNotificationBackendService extends RestBackendService {
  subscribeDeviceForUser(
    deviceToken: string,
    providerType: string,
    ...session: Session
  ): Observable<void> {
    return this.command('PUT /api/pushnotification/subscriptions', 'subscribeDeviceForUser', {
      session,
      query: { deviceToken, providerType },
    });
  }

  /**
   * Takes the same pair as the subscription, so a caller must still know the device token and
   * provider type it subscribed with.
   */
  unsubscribeDeviceForUser(
    deviceToken: string,
    providerType: string,
    ...session: Session
  ): Observable<void> {
    return this.command('DELETE /api/pushnotification/subscriptions', 'unsubscribeDeviceForUser', {
      session,
      query: { deviceToken, providerType },
    });
  }
}
