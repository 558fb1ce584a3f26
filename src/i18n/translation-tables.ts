import { InjectionToken } from '@angular/core';

/** The texts of one culture by resource key; null where the culture has none. */
export type TranslationTable = Readonly<Record<string, string | null>>;

/** Tables are large and an owner reads one of them, so each is fetched when first needed. */
export type TranslationTableLoader = () => Promise<TranslationTable>;

export interface TranslationTables {
  readonly RESOURCES_DE_DE: TranslationTableLoader;
  readonly RESOURCES_EN_GB: TranslationTableLoader;
  readonly RESOURCES_EN_US: TranslationTableLoader;
  readonly RESOURCES_FR_FR: TranslationTableLoader;
  readonly RESOURCES_NL_NL: TranslationTableLoader;
  readonly RESOURCES_NB_NO: TranslationTableLoader;
  readonly RESOURCES_XH_ZA: TranslationTableLoader;
}

export const ResourceToken = new InjectionToken<TranslationTables>('ResourceToken');
