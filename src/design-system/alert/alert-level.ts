/**
 * The levels an alert can have, as values and as a type.
 */
export const AlertLevel = { error: 'error', warning: 'warning', success: 'success' } as const;
export type AlertLevel = keyof typeof AlertLevel;
