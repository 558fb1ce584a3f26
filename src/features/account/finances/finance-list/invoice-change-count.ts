import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { scan } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';

/**
 * How often an invoice has changed its state since the caller was created. As the key of a `LoadedData`
 * it drops the old value with each change, so that a paid invoice never stays on screen as open.
 */
export function invoiceChangeCount(): Signal<number> {
  const changes = inject(ApplicationStateService).getObservableEvent(InvoiceStateChangedEvent);
  return toSignal(changes.pipe(scan((count) => count + 1, 0)), { initialValue: 0 });
}
