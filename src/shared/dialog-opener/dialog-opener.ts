import { DestroyRef, inject } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { type DialogLoader, ERROR_DIALOG } from '#core/contracts/dialog-components';
import { type DialogComponent, DialogService } from '#core/contracts/dialog-service';
import { LoadingService } from '#core/contracts/loading-service';
import type { ComponentInputs, DialogRef } from '#core/models/dialog-ref';

/**
 * Opens a dialog whose code is loaded now. The inputs are read after that, when the screen may have
 * moved on; nothing opens when the opener has gone, or while it waits for another dialog.
 */
export type OpenDialog = <T extends DialogComponent>(
  load: DialogLoader<T>,
  inputs?: () => ComponentInputs<T>,
) => Promise<DialogRef<T> | undefined>;

/** For a component that opens dialogs. Their events end with the component. */
export function dialogOpener(): OpenDialog {
  const dialogService = inject(DialogService);
  const loadingService = inject(LoadingService);
  const loadErrorDialog = inject(ERROR_DIALOG);
  const log = inject(LoggingService);
  const destroyRef = inject(DestroyRef);
  let isOpening = false;

  return async (load, inputs) => {
    if (isOpening) return undefined;
    isOpening = true;
    try {
      const component = await loadingService.showWait(load());
      if (destroyRef.destroyed) return undefined;
      return dialogService.open(component, inputs?.(), destroyRef);
    } catch (error) {
      log.error('no dialog', error);
      dialogService.open(await loadErrorDialog());
      return undefined;
    } finally {
      isOpening = false;
    }
  };
}
