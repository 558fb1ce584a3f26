import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params } from '@angular/router';
import { catchError, delayWhen, EMPTY, forkJoin, type Observable, switchMap } from 'rxjs';
import { LoggingService } from '#base/logging-service';
import { PatientService } from '#core/contracts/patient-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { UserService } from '#core/contracts/user-service';
import { VeterinarianService } from '#core/contracts/veterinarian-service';
import { EmailLinkAction } from '#core/models/type-identifiers/email-link-action';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { failureReporter } from '#shared/failure-reporter/failure-reporter';

const loadDialog = () =>
  import('./owner-dialog/self-check-in-process-dialog').then(
    (file) => file.SelfCheckInProcessDialogComponent,
  );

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
      switchMap(({ state, veterinarian, ...owner }) => {
        if (!state.isActive) return EMPTY;
        if (!veterinarian) throw new Error('practice not found');
        return openDialog(loadDialog, () => ({ veterinarian, ...owner }));
      }),
      catchError((error: unknown) => {
        log.error('check-in not started', error);
        reportFailure(error);
        return EMPTY;
      }),
    );
  };

  inject(ActivatedRoute).queryParams.pipe(switchMap(start), takeUntilDestroyed()).subscribe();
}
