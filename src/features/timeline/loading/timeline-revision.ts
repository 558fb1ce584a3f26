/*
 * Turns the three events into a number that a computation can depend on, where any new value means
 * that entries are stale. It needs an injection context.
 */
import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { merge, scan } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import {
  InvoiceStateChangedEvent,
  TimelineReloadEvent,
} from '#core/models/events/application-events';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';

/** Counts the events after which loaded entries are out of date. */
export function timelineRevision(): Signal<number> {
  const events = inject(ApplicationStateService);
  const changes = merge(
    events.getObservableEvent(AppointmentChangedEvent),
    events.getObservableEvent(InvoiceStateChangedEvent),
    events.getObservableEvent(TimelineReloadEvent),
  );
  // The first event gives 1; until then `initialValue` supplies the 0, so readers get no
  // undefined.
  return toSignal(changes.pipe(scan((count) => count + 1, 0)), { initialValue: 0 });
}
