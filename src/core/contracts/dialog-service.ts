import type {
  DestroyRef,
  EnvironmentInjector,
  OutputRef,
  Type,
  ViewContainerRef,
} from '@angular/core';
import type { ComponentInputs, DialogRef } from '../models/dialog-ref';

/** What a component must offer to be opened as a dialog. */
export interface DialogComponent {
  readonly onClose: OutputRef<void>;
  open(): void;
  close(): void;
}

export type DialogCreateOptions = Parameters<ViewContainerRef['createComponent']>[1];

/** Opens dialogs above the page. */
export abstract class DialogService {
  abstract registerViewContainer(viewContainerRef: ViewContainerRef): void;
  /** Sets the injector from which dialogs get the services that are not provided at start-up. */
  abstract provideServicesOf(environmentInjector: EnvironmentInjector): void;
  /**
   * Creates the dialog and opens it in the next task, so that the caller can subscribe to its events first.
   * With `destroyRef` the events also complete when the caller is destroyed.
   */
  abstract open<T extends DialogComponent>(
    component: Type<T>,
    inputs?: ComponentInputs<T>,
    destroyRef?: DestroyRef,
    createOptions?: DialogCreateOptions,
  ): DialogRef<T>;
  /**
   * For whoever must load something before it opens a dialog: call this first. The signal aborts when the owner no
   * longer waits for it: after a later request, on another page, and after a logout.
   */
  abstract request(): AbortSignal;
  /**
   * Closes every dialog, the newest first, before the owner leaves the page. One that saves stays until it closes by
   * itself, or until the owner has read the outcome and closes it.
   */
  abstract leavePage(): Promise<void>;
  /** Removes every dialog without asking it. */
  abstract closeAll(): void;
}
