import { afterNextRender, ApplicationRef, DestroyRef, inject, type Type } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { type DialogComponent, DialogService } from '#core/contracts/dialog-service';
import { LoadingService } from '#core/contracts/loading-service';
import type { ComponentInputs, DialogRef } from '#core/models/dialog-ref';
import { DialogWork } from '#core/models/dialog-work';
import { failureReporter } from '#core/services/failure-reporter';

/** Loads the file of a dialog, whose class is the default export. */
export type DialogFile<T extends DialogComponent> = () => Promise<{ readonly default: Type<T> }>;

/**
 * Lazily loads a dialog and opens it. `inputs` is called after loading, so it sees the current state. Nothing
 * opens if the caller was destroyed or saves by now, or the owner has left the page or asked for another dialog.
 */
export type OpenDialog = <T extends DialogComponent>(
  load: DialogFile<T>,
  inputs?: () => ComponentInputs<T>,
) => Promise<DialogRef<T> | undefined>;

/**
 * For a component that opens dialogs. A dialog's events last as long as the dialog: its Save button
 * still works when a reloaded list has replaced the card that opened it.
 */
export function dialogOpener(): OpenDialog {
  const dialogService = inject(DialogService);
  const loadingService = inject(LoadingService);
  const reportFailure = failureReporter();
  const log = inject(LoggingService);
  const destroyRef = inject(DestroyRef);
  const application = inject(ApplicationRef);
  const work = inject(DialogWork, { optional: true });
  let isAppearing = false;

  /**
   * The dialog opens in the next task and takes the focus when rendered; until then Enter would press again. Call it
   * after `open`, or a render in between would count.
   */
  const ignorePressesUntilShown = () => {
    isAppearing = true;
    setTimeout(() => {
      if (!application.destroyed) afterNextRender(() => (isAppearing = false), application);
    });
  };

  return async (load, inputs) => {
    if (isAppearing) return undefined;
    const request = dialogService.request();
    // Ends the wait, and with it the overlay, which would cover the page that the owner has gone to.
    const givenUp = new Promise<undefined>((resolve) =>
      request.addEventListener('abort', () => resolve(undefined)),
    );
    try {
      const file = await loadingService.showWait(Promise.race([load(), givenUp]));
      const isOutdated = destroyRef.destroyed || request.aborted || work?.isRunning();
      if (!file || isOutdated) return undefined;
      const dialog = dialogService.open(file.default, inputs?.());
      ignorePressesUntilShown();
      return dialog;
    } catch (error) {
      log.error('no dialog', error);
      if (!request.aborted) reportFailure(error);
      return undefined;
    }
  };
}
