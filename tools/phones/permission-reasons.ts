import { readTranslations, type TextCulture } from '../texts/translation-files.ts';
import capacitorConfig from '../../capacitor.config.ts';

/** The languages of the application, as iOS names them. */
export const LANGUAGES: Readonly<Record<string, TextCulture>> = {
  en: 'en-GB',
  de: 'de-DE',
  fr: 'fr-FR',
  nb: 'nb-NO',
  nl: 'nl-NL',
};

/** Which text says why the application asks for a permission. */
const REASONS = {
  NSCalendarsUsageDescription: 'nscalendarsusagedescription',
  NSCalendarsWriteOnlyAccessUsageDescription: 'nscalendarsusagedescription',
  NSCameraUsageDescription: 'nscamerausagedescription',
  NSLocationWhenInUseUsageDescription: 'nslocationwheninuseusagedescription',
  NSPhotoLibraryAddUsageDescription: 'nsphotolibraryusagedescription',
  NSPhotoLibraryUsageDescription: 'nsphotolibraryusagedescription',
};

const texts = new Map(readTranslations().map(({ key, texts }) => [key, texts]));

function reason(permission: keyof typeof REASONS, culture: TextCulture): string {
  const text = texts.get(`kalmio.ios.config.${REASONS[permission]}`)?.[culture];
  if (!text) throw new Error(`No text says why the application needs ${permission}`);
  return text.replace('{{Application.DisplayName}}', capacitorConfig.appName ?? '');
}

const permissions = Object.keys(REASONS) as (keyof typeof REASONS)[];

/** The entries of `Info.plist`, for phones in any other language. */
export const ENGLISH_REASONS = permissions
  .map((name) => `\t<key>${name}</key>\n\t<string>${reason(name, 'en-GB')}</string>\n`)
  .join('');

/** Xcode's table of texts that replace those of `Info.plist` in the phone's language. */
export const TRANSLATED_REASONS = JSON.stringify(
  {
    sourceLanguage: 'en',
    strings: Object.fromEntries(
      permissions.map((name) => [name, { localizations: localizations(name) }]),
    ),
    version: '1.0',
  },
  null,
  2,
);

function localizations(permission: keyof typeof REASONS) {
  return Object.fromEntries(
    Object.entries(LANGUAGES).map(([language, culture]) => [
      language,
      { stringUnit: { state: 'translated', value: reason(permission, culture) } },
    ]),
  );
}
