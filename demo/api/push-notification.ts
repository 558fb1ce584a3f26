/*
 * Adds a device to the request's owner or removes it again. Both answers build the entry with
 * deviceOf, so removal looks for exactly the string that subscribing stored.
 */
import type { PushNotificationBackendService } from '#api/push-notification';
import { PushProviderType } from '#core/models/type-identifiers/push-provider-type';
import { refuse, type ApiRequest, type Operations } from './operations.ts';

const query = ['deviceToken', 'providerType'];

export const pushNotification: Operations<PushNotificationBackendService> = {
  subscribeDeviceForUser: {
    endpoint: 'PUT /api/pushnotification/subscriptions',
    query,
    answer: (request) => void request.owner.devices.add(deviceOf(request)),
  },
  unsubscribeDeviceForUser: {
    endpoint: 'DELETE /api/pushnotification/subscriptions',
    query,
    answer: (request) => void request.owner.devices.delete(deviceOf(request)),
  },
};

/**
 * The provider is part of the entry, so one token under two providers makes two entries. An
 * unknown provider is refused before devices is touched.
 */
function deviceOf({ one }: ApiRequest<unknown>): string {
  const provider = one('providerType');
  const providers: readonly string[] = Object.values(PushProviderType);
  if (!providers.includes(provider)) refuse(400, `no push provider ${provider}`);
  return `${provider} ${one('deviceToken')}`;
}
