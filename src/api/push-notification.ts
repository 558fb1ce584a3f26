import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type SessionToken } from './rest-backend-service';

/** Tells the backend to which phones it may push notifications. */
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
