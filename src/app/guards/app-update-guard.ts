import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { CommonService } from '#core/contracts/common-service';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';

/** Redirects to the update page when the application is outdated. */
export const appUpdateGuard = (): CanActivateFn => async (route, state) => {
  const router = inject(Router);
  const updateInfo = await inject(CommonService).appUpdateInfo();
  const isSkipped = route.queryParamMap.get('skipAppNeedsUpdate') === 'true';
  if (isSkipped || !updateInfo.anyUpdateAvailable()) return true;
  return router.createUrlTree(['/', AppRoutePaths.AppUpdateInfo], {
    queryParams: {
      destinationUrl: state.url,
      canUpdate: updateInfo.CanUpdate,
      mustUpdate: updateInfo.MustUpdate,
      shouldUpdate: updateInfo.ShouldUpdate,
    },
  });
};
