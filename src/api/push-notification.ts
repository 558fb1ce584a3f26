import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type SessionToken } from './rest-backend-service';

/** Registers phones with the backend for push notifications. */
@Service()
export class PushNotificationBackendService extends RestBackendService {
  subscribeDeviceForUser(
    deviceToken: string,
    providerType: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/pushnotification/subscriptions', 'subscribeDeviceForUser', {
      apiVersion,
      authorization,
      query: { deviceToken, providerType },
    });
  }

  unsubscribeDeviceForUser(
    deviceToken: string,
    providerType: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('DELETE /api/pushnotification/subscriptions', 'unsubscribeDeviceForUser', {
      apiVersion,
      authorization,
      query: { deviceToken, providerType },
    });
  }
}
