import { InjectionToken, type Type } from '@angular/core';
import type { DialogComponent } from './dialog-service';

/** Lazily loads a dialog, so that services can open it without importing the design system. */
export type DialogLoader<T extends DialogComponent> = () => Promise<Type<T>>;

/** Asks whether an appointment is really to be cancelled. The question stays open until that has succeeded. */
export const CONFIRM_DIALOG = new InjectionToken<(cancel: () => Promise<unknown>) => void>(
  'ConfirmDialog',
);

/** The dialog that reports a backend failure. */
export const ERROR_DIALOG = new InjectionToken<DialogLoader<DialogComponent>>('ErrorDialog');
