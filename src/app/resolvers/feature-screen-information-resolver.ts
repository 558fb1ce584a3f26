import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import type { FeatureScreenInformation } from '#api/user';
import { UserService } from '#core/contracts/user-service';

/** Whether the owner has seen the introduction on this device. */
export const featureScreenInformationResolver: ResolveFn<FeatureScreenInformation> = () =>
  inject(UserService).getFeatureScreenInformation();
