/** The colour that stresses a text or an icon. */
export const AttentionLevel = {
  neutral: 'neutral',
  urgent: 'urgent',
  medium: 'medium',
  info: 'info',
} as const;
export type AttentionLevel = keyof typeof AttentionLevel;
