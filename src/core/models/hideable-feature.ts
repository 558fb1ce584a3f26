/** Features that the setting `hiddenFeatures` may name. */
export const HideableFeature = {
  plans: 'plans',
  emergency: 'emergency',
} as const;
export type HideableFeature = keyof typeof HideableFeature;
