import { inject } from '@angular/core';
import { showHeldBackNotice } from '#api/quiet-requests';
import { isHandledByInterceptor } from '#api/request-failures';
import { LoggingService } from '#base/logging-service';
import { ERROR_DIALOG } from '../contracts/dialog-components';
import { DialogService } from '../contracts/dialog-service';

/** The returned function opens the error dialog. */
export function errorDialogOpener(): () => void {
  const dialogService = inject(DialogService);
  const loadErrorDialog = inject(ERROR_DIALOG);
  const log = inject(LoggingService);

  return () =>
    loadErrorDialog()
      .then((dialog) => dialogService.open(dialog))
      .catch((reason: unknown) => log.warn('no error dialog', reason));
}

/**
 * For a failure that has no screen to show it on: opens the error dialog, unless an interceptor has
 * reacted to that failure already. A notice that was held back shows now.
 */
export function failureReporter(): (error: unknown) => void {
  const openErrorDialog = errorDialogOpener();
  return (error) => {
    showHeldBackNotice(error);
    if (!isHandledByInterceptor(error)) openErrorDialog();
  };
}
