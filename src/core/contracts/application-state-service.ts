import type { Subject, Unsubscribable } from 'rxjs';
import type { KalEvent } from '../models/events/kal-event';

/** An event's class, used to identify its type. */
export interface KalEventType<T extends KalEvent = KalEvent> {
  getType(): string;
  readonly prototype: T;
}

export interface ComponentEventRecord {
  readonly eventType: unknown;
  readonly eventArgs: unknown;
}

/** The event bus between features. Events are not replayed: only current subscribers receive them. */
export abstract class ApplicationStateService {
  abstract getObservableEvent<T extends KalEvent>(event: KalEventType<T> | T): Subject<T>;
  abstract subscribeToEvent<T extends KalEvent>(
    event: KalEventType<T> | T,
    handler: (event: T) => void,
  ): Unsubscribable;
  abstract raiseEventSpecific(event: KalEvent): void;
  abstract subscribeToEvents(handler: (event: ComponentEventRecord) => void): Unsubscribable;
  abstract raiseEvent(eventType: unknown, eventArgs: unknown): void;
  abstract registerToState(key: unknown, state: unknown): { unregister(): void };
  abstract retrieveComponentState(key: unknown): unknown;
  abstract unregisterFromState(key: unknown): void;
}
