import { InjectionToken } from '@angular/core';

/** The pictures with which the pages outside the shell show whose they are. */
export interface AssetsMapConfig {
  readonly logo: string;
  readonly logHeaderIllustration?: string;
}

export const ASSETS_MAP_CONFIG_TOKEN = new InjectionToken<AssetsMapConfig>(
  'ASSETS_MAP_CONFIG_TOKEN',
);
