import { type InputSignal, InjectionToken, type OutputRef, type Type } from '@angular/core';
import type { DialogComponent } from './dialog-service';

/** Lazily loads a dialog, so that services can open it without importing the design system. */
export type DialogLoader<T extends DialogComponent> = () => Promise<Type<T>>;

/** Asks a question. All of its texts are resource keys. */
export interface ConfirmDialog extends DialogComponent {
  readonly title: InputSignal<string>;
  readonly bodyTitle: InputSignal<string>;
  readonly bodyText: InputSignal<string>;
  readonly confirmText: InputSignal<string>;
  readonly cancelText: InputSignal<string>;
  readonly confirmPressed: OutputRef<void>;
}

export const CONFIRM_DIALOG = new InjectionToken<DialogLoader<ConfirmDialog>>('ConfirmDialog');

/** The dialog that reports a backend failure. */
export const ERROR_DIALOG = new InjectionToken<DialogLoader<DialogComponent>>('ErrorDialog');
