import { inject } from '@angular/core';
import { RedirectCommand, type ResolveFn, Router } from '@angular/router';
import { isNotFoundFailure } from '#api/request-failures';
import type { VeterinarianDto } from '#api/veterinarian';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppointmentRoutePaths } from '#core/route-paths/appointment-route-paths';

/** The practice that the address names, for its clients. */
export const veterinarianResolver: ResolveFn<VeterinarianDto> = ({ paramMap }) =>
  practiceOrErrorPage(
    inject(VeterinarianService).getVeterinarian(
      paramMap.get(AppointmentRoutePaths.VetIdParam) ?? '',
    ),
  );

/** The practice behind a link on its web site, for everybody. */
export const anonymousVeterinarianResolver: ResolveFn<VeterinarianDto> = ({
  paramMap,
  queryParamMap,
}) => {
  const { externalVeterinarianIdParam, veterinarianBranchParam } = AccountRoutePaths;
  return practiceOrErrorPage(
    inject(VeterinarianService).getVeterinarianAsAnonymous(
      paramMap.get(externalVeterinarianIdParam) ?? '',
      paramMap.get(veterinarianBranchParam) ?? queryParamMap.get(veterinarianBranchParam),
    ),
  );
};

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
