import { Injectable } from '@angular/core';
import { filter, type Observable, Subject } from 'rxjs';
import type { AppEventType } from '../../models/type-identifiers/app-event-type';

export interface ComponentEvent {
  readonly type: AppEventType;
  readonly payload: unknown;
}

/** The bus of one screen: a component provides it for itself and what it contains. */
@Injectable()
export class EventsService {
  private readonly events$$ = new Subject<ComponentEvent>();
  readonly events$ = this.events$$.asObservable();

  onEvent(type: AppEventType): Observable<ComponentEvent> {
    return this.events$.pipe(filter((event) => event.type === type));
  }

  dispatch(type: AppEventType, payload?: unknown): void {
    this.events$$.next({ type, payload });
  }
}
