import { InjectionToken, type Type } from '@angular/core';
import type { AppointmentModel } from '#api/appointment-records';
import type { DialogComponent } from './dialog-service';

/** Lazily loads a dialog, so that services can open it without importing the design system. */
export type DialogLoader<T extends DialogComponent> = () => Promise<Type<T>>;

export interface Cancellation {
  readonly appointment: AppointmentModel;
  readonly cancel: () => Promise<unknown>;
}

/** Asks whether an appointment is really to be cancelled. The question stays open until that has succeeded. */
export const CONFIRM_DIALOG = new InjectionToken<(cancellation: Cancellation) => void>(
  'ConfirmDialog',
);

/** The dialog that reports a backend failure. */
export const ERROR_DIALOG = new InjectionToken<DialogLoader<DialogComponent>>('ErrorDialog');
