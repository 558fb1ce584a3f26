import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import { catchError, delayWhen, EMPTY, forkJoin, type Observable, switchMap } from 'rxjs';
import { LoggingService } from '#base/logging-service';
import { PatientService } from '#core/contracts/patient-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { failureReporter } from '#core/services/failure-reporter';

const loadDialog = () => import('./owner-dialog/self-check-in-process-dialog');

/**
 * For the home page: opens the owner's check-in whenever the page's address asks for it, but not
 * before the promise of `after` has resolved.
 */
export function followCheckInLinks({ after }: { after: () => Promise<void> | undefined }): void {
  const veterinarianService = inject(VeterinarianService);
  const selfCheckInService = inject(SelfCheckInService);
  const patientService = inject(PatientService);
  const userService = inject(UserService);
  const log = inject(LoggingService);
  const reportFailure = failureReporter();
  const openDialog = dialogOpener();
  const router = inject(Router);
  const route = inject(ActivatedRoute);

  const load = (vetId: string) =>
    forkJoin({
      state: selfCheckInService.getSelfCheckInFeatureState(vetId),
      veterinarian: veterinarianService.getVeterinarian(vetId),
      patients: patientService.refreshPatients(),
      user: userService.getUser(),
      address: userService.getAddress(),
    });

  const start = ({ action, vetId }: Params): Observable<unknown> => {
    if (action !== EmailLinkAction.SelfCheckInStart) return EMPTY;
    if (!vetId) {
      log.error('veterinarianID not set');
      return EMPTY;
    }
    return load(vetId).pipe(
      delayWhen(async () => after()),
      switchMap(async ({ state, veterinarian, ...owner }) => {
        if (!state.isActive) return;
        if (!veterinarian) throw new Error('practice not found');
        const dialog = await openDialog(loadDialog, () => ({ veterinarian, ...owner }));
        // Back or a reload would open the check-in again.
        if (dialog) await router.navigate([], { relativeTo: route, replaceUrl: true });
      }),
      catchError((error: unknown) => {
        log.error('check-in not started', error);
        reportFailure(error);
        return EMPTY;
      }),
    );
  };

  route.queryParams.pipe(switchMap(start), takeUntilDestroyed()).subscribe();
}
