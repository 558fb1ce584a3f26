import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import type { FeatureScreenInformation } from '#api/user';
import { UserService } from '#core/contracts/user-service';

/** Whether the owner has seen the introduction on this device. Without an answer home opens without it. */
export const featureScreenInformationResolver: ResolveFn<FeatureScreenInformation | null> = () =>
  inject(UserService)
    .getFeatureScreenInformation()
    .catch(() => null);
