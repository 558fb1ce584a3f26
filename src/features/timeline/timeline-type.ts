/** Whose timeline it is: one animal's, or the owner's with everything in it. */
export const TimelineType = { patient: 'patient', user: 'user' } as const;
export type TimelineType = keyof typeof TimelineType;
