import { type InputSignal, InjectionToken, type OutputRef, type Type } from '@angular/core';
import type { DialogComponent } from './dialog-service';

/** Services open dialogs of the design system without knowing it, and load them when they are needed. */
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

/** Says that something failed at the backend. */
export const ERROR_DIALOG = new InjectionToken<DialogLoader<DialogComponent>>('ErrorDialog');
