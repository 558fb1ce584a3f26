// The key tree in './generated/resources' is not exported here, or every importer of this file would load it.
export { Culture } from '#base/culture';
export { CultureDateLocales } from './culture-locales';
export { CultureService } from './culture-service';
export { I18nModule } from './i18n-module';
export { embeddedTables } from './embedded-tables';
export { LanguageService } from './language-service';
export { TranslateService } from './translate-service';
export { ResourceToken } from './translation-tables';
export { TranslationCommunicationTargetService } from './translation-editor/translation-communication-target-service';
