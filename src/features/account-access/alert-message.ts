import type { AlertLevel } from '#design-system/alert/alert-level';

/** An alert at the top of a form, its text already translated. */
export interface AlertMessage {
  readonly alertMessage: string;
  readonly alertLevel: AlertLevel;
}
