import {
  type ComponentRef,
  type DestroyRef,
  type InputSignalWithTransform,
  type OutputRef,
  reflectComponentType,
} from '@angular/core';
import { type Observable, ReplaySubject, Subject, takeUntil } from 'rxjs';

/* eslint-disable @typescript-eslint/no-explicit-any -- an input's type is invariant: only `any` matches all */
/** The inputs of a component, by name. */
export type ComponentInputs<T> = {
  [
    Name in keyof T as T[Name] extends InputSignalWithTransform<any, any> ? Name : never
  ]?: T[Name] extends InputSignalWithTransform<any, infer Written> ? Written : never;
};
/* eslint-enable @typescript-eslint/no-explicit-any */

/** A stream for each output of a component, by the property's name. */
export type ComponentEvents<T> = {
  readonly [
    Name in keyof T as T[Name] extends OutputRef<unknown> ? Name : never
  ]: T[Name] extends OutputRef<infer Value> ? Observable<Value> : never;
};

/**
 * The handle of an open dialog. Its `events` emit the dialog's outputs, and complete when the dialog or the
 * given `destroyRef` is destroyed.
 */
export class DialogRef<T = unknown> {
  readonly events: ComponentEvents<T>;

  constructor(
    readonly componentRef: ComponentRef<T>,
    readonly destroyRef?: DestroyRef,
  ) {
    this.events = this.buildEvents();
  }

  get instance(): T {
    return this.componentRef.instance;
  }

  get injector() {
    return this.componentRef.injector;
  }

  private buildEvents(): ComponentEvents<T> {
    const ended$ = new ReplaySubject<void>(1);
    this.componentRef.onDestroy(() => ended$.next());
    this.destroyRef?.onDestroy(() => ended$.next());

    const outputs = reflectComponentType(this.componentRef.componentType)?.outputs ?? [];
    const instance = this.instance as Record<string, OutputRef<unknown>>;
    return Object.fromEntries(
      outputs.map(({ propName }) => {
        // Subscribed at once, so that `onClose` reaches the opener before it destroys the dialog.
        const event$ = new Subject();
        instance[propName].subscribe((value) => event$.next(value));
        return [propName, event$.pipe(takeUntil(ended$))];
      }),
    ) as ComponentEvents<T>;
  }
}
