import { onIdle } from '@angular/core';
import type { DialogLoader } from '#core/contracts/dialog-components';
import type { DialogComponent } from '#core/contracts/dialog-service';

/**
 * Loads a dialog's code once the page is idle, so that the tap that opens it waits for no request. A
 * failure is ignored here: opening the dialog reports it.
 */
export function prefetchDialog(load: DialogLoader<DialogComponent>): void {
  onIdle()
    .then(load)
    .catch(() => undefined);
}
