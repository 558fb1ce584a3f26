import { onIdle } from '@angular/core';
import type { DialogComponent } from '#core/contracts/dialog-service';
import type { DialogFile } from './dialog-opener';

/**
 * Loads a dialog's code once the page is idle, so that the tap that opens it waits for no request. A
 * failure is ignored here: opening the dialog reports it.
 */
export function prefetchDialog(load: DialogFile<DialogComponent>): void {
  onIdle()
    .then(load)
    .catch(() => undefined);
}
