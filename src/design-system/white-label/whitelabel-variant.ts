import { InjectionToken } from '@angular/core';

export const WhitelabelVariant = { kal: 'kal', solvanta: 'solvanta', dummy: 'dummy' } as const;
export type WhitelabelVariant = keyof typeof WhitelabelVariant;

/** The edition of the application; some customers' editions look a little different. */
export const WHITELABEL_VARIANT = new InjectionToken<WhitelabelVariant>(
  'Token used to determine whitelabel variant',
  { factory: () => WhitelabelVariant.kal },
);
