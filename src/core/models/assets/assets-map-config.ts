import { InjectionToken } from '@angular/core';

/** The branding pictures of the pages outside the shell. */
export interface AssetsMapConfig {
  readonly logo: string;
  readonly logHeaderIllustration?: string;
}

export const ASSETS_MAP_CONFIG_TOKEN = new InjectionToken<AssetsMapConfig>(
  'ASSETS_MAP_CONFIG_TOKEN',
);
