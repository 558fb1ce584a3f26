import {
  type EnvironmentProviders,
  importProvidersFrom,
  inject,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import { provideRouter, withHashLocation } from '@angular/router';
import { NEVER } from 'rxjs';
import { fontStyles } from '#app/configuration/font-styles';
import { DefaultDialogService } from '#app/dialogs/default-dialog-service';
import { type AppEnvironment, CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { DialogService } from '#core/contracts/dialog-service';
import { LoginService } from '#core/contracts/login-service';
import { PlatformService } from '#core/contracts/platform-service';
import { AppAssets } from '#core/models/assets/app-assets';
import { ASSETS_MAP_CONFIG_TOKEN } from '#core/models/assets/assets-map-config';
import { ThemeService } from '#core/contracts/theme-service';
import { FontStyleToken } from '#design-system/styling/font-style';
import { embeddedTables, I18nModule, LanguageService, ResourceToken } from '#i18n/index';

const config: Partial<AppEnvironment> = {
  AppDisplayName: 'kalmio',
  AVAILABLE_CULTURES: Object.values(Culture),
  FALLBACK_CULTURE: Culture.en_GB,
};

/** The query parameter names the culture: `?culture=de-DE`. */
function chosenCulture(): Culture {
  const tag = new URLSearchParams(location.search).get('culture');
  return Object.values(Culture).find((culture) => culture === tag) ?? Culture.en_GB;
}

/** What the application would supply: texts, text styles, a log. */
export function provideGallery(): EnvironmentProviders {
  return makeEnvironmentProviders([
    importProvidersFrom(I18nModule.forRoot()),
    provideRouter([], withHashLocation()),
    { provide: CONFIG, useValue: config },
    { provide: ASSETS_MAP_CONFIG_TOKEN, useValue: AppAssets },
    { provide: ResourceToken, useValue: embeddedTables },
    { provide: LoggingService, useValue: console },
    { provide: DialogService, useClass: DefaultDialogService },
    { provide: LoginService, useValue: { onUserLoginChanged: () => NEVER } },
    { provide: PlatformService, useValue: { isNativePlatform: () => false } },
    { provide: ThemeService, useValue: { onDarkThemeChange$: NEVER } },
    { provide: FontStyleToken, useValue: fontStyles },
    provideAppInitializer(() => inject(LanguageService).setCulture(chosenCulture())),
  ]);
}
