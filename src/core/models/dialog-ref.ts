import {
  type ComponentRef,
  type DestroyRef,
  EventEmitter,
  type Injector,
  OutputEmitterRef,
  type OutputRef,
} from '@angular/core';
import { type Observable, Subject } from 'rxjs';

/** A model is an output as well, but also a function. */
type OutputName<Dialog, Name extends keyof Dialog> = Dialog[Name] extends () => unknown
  ? never
  : Dialog[Name] extends OutputRef<unknown>
    ? Name
    : never;

/** A stream for each output of the dialog component. */
export type DialogEvents<Dialog> = {
  readonly [Name in keyof Dialog as OutputName<Dialog, Name>]: Dialog[Name] extends OutputRef<
    infer Value
  >
    ? Observable<Value>
    : never;
};

/** An open dialog, as the feature sees it that opened it. */
export class DialogRef<Dialog extends object> {
  /** They complete with the dialog or, when it gave its own `DestroyRef`, with the opener. */
  readonly events: DialogEvents<Dialog>;

  constructor(
    readonly componentRef: ComponentRef<Dialog>,
    readonly destroyRef?: DestroyRef,
  ) {
    this.events = this.buildEvents();
  }

  get instance(): Dialog {
    return this.componentRef.instance;
  }

  get injector(): Injector {
    return this.componentRef.injector;
  }

  private buildEvents(): DialogEvents<Dialog> {
    const events: Record<string, Subject<unknown>> = {};
    for (const [name, output] of Object.entries(this.instance)) {
      if (!(output instanceof OutputEmitterRef || output instanceof EventEmitter)) continue;
      const event = new Subject<unknown>();
      output.subscribe((value: unknown) => event.next(value));
      events[name] = event;
    }
    const complete = () => Object.values(events).forEach((event) => event.complete());
    const forgetOpener = this.destroyRef?.onDestroy(complete);
    this.componentRef.onDestroy(() => {
      forgetOpener?.();
      complete();
    });
    return events as unknown as DialogEvents<Dialog>;
  }
}
