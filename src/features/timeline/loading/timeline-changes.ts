/*
 * Merges the three application events into one stream; its values are of unknown type, so the
 * emission itself is the signal to load again. Call it where `inject` works, such as in a field
 * initializer.
 */
import { inject } from '@angular/core';
import { merge, type Observable } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import {
  InvoiceStateChangedEvent,
  TimelineReloadEvent,
} from '#core/models/events/application-events';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';

/** The changes after which loaded entries are out of date. */
export function timelineChanges(): Observable<unknown> {
  const events = inject(ApplicationStateService);
  return merge(
    events.getObservableEvent(AppointmentChangedEvent),
    events.getObservableEvent(InvoiceStateChangedEvent),
    events.getObservableEvent(TimelineReloadEvent),
  );
}
