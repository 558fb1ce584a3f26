import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, ResolveFn } from '@angular/router';
import type { FeatureScreenInformation } from '#api/user';
import { UserService } from '#core/contracts/user-service';

type Information = FeatureScreenInformation | null;

/** Each navigation has snapshots of its own, so no answer is used for a later visit. */
const requestsAhead = new WeakMap<ActivatedRouteSnapshot, Promise<Information>>();

const request = (): Promise<Information> =>
  inject(UserService)
    .getFeatureScreenInformation()
    .catch(() => null);

/** Whether the owner has seen the introduction on this device. Without an answer home opens without it. */
export const featureScreenInformationResolver: ResolveFn<Information> = (route) =>
  requestsAhead.get(route) ?? request();

/**
 * For the frame's route. The router starts a page's resolvers only when the frame's have ended; this
 * sends home's request along with the frame's, which saves a round trip.
 */
export const requestFeatureScreenInformationAhead: ResolveFn<void> = (frame) => {
  let page = frame;
  while (page.firstChild) page = page.firstChild;
  const resolvers = Object.values(page.routeConfig?.resolve ?? {});
  if (resolvers.includes(featureScreenInformationResolver)) requestsAhead.set(page, request());
};
