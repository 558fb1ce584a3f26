import { inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { merge } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import {
  InvoiceStateChangedEvent,
  TimelineReloadEvent,
} from '#core/models/events/application-events';
import { AppointmentChangedEvent } from '#core/models/events/appointment-changed-event';

/** The latest event after which loaded entries are out of date. A key that reads it starts over with each one. */
export function latestTimelineChange(): Signal<unknown> {
  const events = inject(ApplicationStateService);
  return toSignal(
    merge(
      events.getObservableEvent(AppointmentChangedEvent),
      events.getObservableEvent(InvoiceStateChangedEvent),
      events.getObservableEvent(TimelineReloadEvent),
    ),
  );
}
