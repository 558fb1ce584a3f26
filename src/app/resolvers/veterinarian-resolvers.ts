import { inject } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  RedirectCommand,
  type ResolveFn,
  Router,
} from '@angular/router';
import { isNotFoundFailure } from '#api/request-failures';
import type { VeterinarianDto } from '#api/veterinarian';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppointmentRoutePaths } from '#core/route-paths/appointment-route-paths';

const { externalVeterinarianIdParam, veterinarianBranchParam } = AccountRoutePaths;

/** The practice behind a link on its web site, for everybody. */
export const anonymousVeterinarianResolver: ResolveFn<VeterinarianDto> = (route) =>
  practiceOrErrorPage(
    inject(VeterinarianService).getVeterinarianAsAnonymous(
      valueOf(route, externalVeterinarianIdParam) ?? '',
      valueOf(route, veterinarianBranchParam),
    ),
  );

/** The practice that an owner books at, if a link has named one. */
export const veterinarianResolver: ResolveFn<VeterinarianDto | undefined> = (route, state) => {
  const id = valueOf(route, AppointmentRoutePaths.VetIdParam);
  if (id) return practiceOrErrorPage(inject(VeterinarianService).getVeterinarian(id));
  if (!valueOf(route, externalVeterinarianIdParam)) return undefined;
  return anonymousVeterinarianResolver(route, state);
};

const valueOf = ({ paramMap, queryParamMap }: ActivatedRouteSnapshot, name: string) =>
  paramMap.get(name) ?? queryParamMap.get(name);

/** Only an unknown practice gets the page-not-found: after any other failure the link may still be right. */
async function practiceOrErrorPage(
  practice: Promise<VeterinarianDto | undefined>,
): Promise<VeterinarianDto | RedirectCommand> {
  const pageNotFound = inject(Router).createUrlTree(['/', AppRoutePaths.Error]);
  const found = await practice.catch((error: unknown) => {
    if (isNotFoundFailure(error)) return undefined;
    throw error;
  });
  return found ?? new RedirectCommand(pageNotFound, { skipLocationChange: true });
}
