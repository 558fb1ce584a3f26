import { Injectable } from '@angular/core';
import { Subject, type Unsubscribable } from 'rxjs';
import {
  ApplicationStateService,
  type ComponentEventRecord,
  type KalEventType,
} from '#core/contracts/application-state-service';
import type { KalEvent } from '#core/models/events/kal-event';

@Injectable()
export class DefaultApplicationStateService extends ApplicationStateService {
  private readonly eventMap = new Map<string, Subject<KalEvent>>();
  private readonly events = new Subject<ComponentEventRecord>();
  private readonly globalState = new Map<unknown, unknown>();

  getObservableEvent<T extends KalEvent>(event: KalEventType<T> | T): Subject<T> {
    const type = event.getType();
    const subject = this.eventMap.get(type) ?? new Subject<KalEvent>();
    this.eventMap.set(type, subject);
    // The type names the class, so the subject carries only events of that class.
    return subject as unknown as Subject<T>;
  }

  subscribeToEvent<T extends KalEvent>(
    event: KalEventType<T> | T,
    handler: (event: T) => void,
  ): Unsubscribable {
    const subscription = this.getObservableEvent(event).subscribe(handler);
    return {
      unsubscribe: () => {
        subscription.unsubscribe();
        const type = event.getType();
        if (!this.eventMap.get(type)?.observed) this.eventMap.delete(type);
      },
    };
  }

  raiseEventSpecific(event: KalEvent): void {
    this.eventMap.get(event.getType())?.next(event);
  }

  subscribeToEvents(handler: (event: ComponentEventRecord) => void): Unsubscribable {
    return this.events.subscribe(handler);
  }

  raiseEvent(eventType: unknown, eventArgs: unknown): void {
    this.events.next({ eventType, eventArgs });
  }

  registerToState(key: unknown, state: unknown): { unregister(): void } {
    this.globalState.set(key, state);
    return { unregister: () => this.unregisterFromState(key) };
  }

  retrieveComponentState(key: unknown): unknown {
    return this.globalState.get(key);
  }

  unregisterFromState(key: unknown): void {
    this.globalState.delete(key);
  }
}
