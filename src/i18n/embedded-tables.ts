import type { TranslationTables } from './translation-tables';

const german = () => import('./generated/de-de').then((table) => table.default);

/** The tables that are bundled with the application. The development culture uses the German one. */
export const embeddedTables: TranslationTables = {
  RESOURCES_DE_DE: german,
  RESOURCES_EN_GB: () => import('./generated/en-gb').then((table) => table.default),
  RESOURCES_EN_US: () => import('./generated/en-us').then((table) => table.default),
  RESOURCES_FR_FR: () => import('./generated/fr-fr').then((table) => table.default),
  RESOURCES_NL_NL: () => import('./generated/nl-nl').then((table) => table.default),
  RESOURCES_NB_NO: () => import('./generated/nb-no').then((table) => table.default),
  RESOURCES_XH_ZA: german,
};
