import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  type ApplicationConfig,
  importProvidersFrom,
  inject,
  provideAppInitializer,
} from '@angular/core';
import {
  provideRouter,
  TitleStrategy,
  withComponentInputBinding,
  withHashLocation,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { BASE_PATH } from '#api/rest-backend-service';
import { CONFIG } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import { AccountService } from '#core/contracts/account-service';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { DeepLinkService } from '#core/contracts/deep-link-service';
import { ERROR_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { LoadingService } from '#core/contracts/loading-service';
import { LoginService } from '#core/contracts/login-service';
import { NotificationService } from '#core/contracts/notification-service';
import { PlatformService } from '#core/contracts/platform-service';
import { StatusBarService } from '#core/contracts/status-bar-service';
import { StorageService } from '#core/contracts/storage-service';
import { TermsOfUseService } from '#core/contracts/terms-of-use-service';
import { ThemeService } from '#core/contracts/theme-service';
import { AppAssets } from '#core/models/assets/app-assets';
import { ASSETS_MAP_CONFIG_TOKEN } from '#core/models/assets/assets-map-config';
import { DefaultAccountService } from '#core/services/account/default-account-service';
import { DefaultLoggingService } from '#core/services/logging/default-logging-service';
import { DefaultLoginService } from '#core/services/login/default-login-service';
import { DefaultTermsOfUseService } from '#core/services/terms-of-use/default-terms-of-use-service';
import { DefaultThemeService } from '#core/services/theme/default-theme-service';
import { FontStyleToken } from '#design-system/styling/font-style';
import { embeddedTables } from '#i18n/embedded-tables';
import { I18nModule } from '#i18n/i18n-module';
import { LanguageService } from '#i18n/language-service';
import { ResourceToken } from '#i18n/translation-tables';
import { DefaultDialogService } from '../dialogs/default-dialog-service';
import { DefaultApplicationStateService } from '../event-bus/default-application-state-service';
import { connectionErrorInterceptor } from '../interceptors/connection-error-interceptor';
import { endedSessionInterceptor } from '../interceptors/ended-session-interceptor';
import { unauthorizedLogoutInterceptor } from '../interceptors/unauthorized-logout-interceptor';
import { DefaultLoadingService } from '../loading/default-loading-service';
import { NativeDeepLinkService } from '../native-bridge/native-deep-link-service';
import { NativeInAppBrowserService } from '../native-bridge/native-in-app-browser-service';
import { NativeKeyboardService } from '../native-bridge/native-keyboard-service';
import { NativePlatformService } from '../native-bridge/native-platform-service';
import { NativeStatusBarService } from '../native-bridge/native-status-bar-service';
import { NativeStorageService } from '../native-bridge/native-storage-service';
import { DefaultNotificationService } from '../notifications/default-notification-service';
import { preloadHome } from '../preload-home';
import { appRoutes } from '../routes/app-routes';
import { PageTitleStrategy } from '../routes/page-title-strategy';
import { showFailedNavigation } from '../routes/show-failed-navigation';
import { appEnvironment } from './app-environment';
import { fontStyles } from './font-styles';

/** The first screen waits for its texts, though not for the date library. */
function loadInitialTexts(): Promise<unknown> {
  const languageService = inject(LanguageService);
  const textsLoaded = firstValueFrom(languageService.onCultureChange());
  return Promise.race([languageService.setDefaultCulture(), textsLoaded]);
}

/** The first navigation waits until the session is known. With a session, home is likely to be next. */
async function openStorage(): Promise<void> {
  const loginService = inject(LoginService);
  await inject(StorageService).init();
  await loginService.isLoggedIn();
  loginService.onUserLoginChanged().subscribe(({ isLoggedIn }) => {
    if (isLoggedIn) preloadHome();
  });
}

export const appConfig: ApplicationConfig = {
  providers: [
    { provide: CONFIG, useValue: appEnvironment },
    { provide: BASE_PATH, useValue: appEnvironment.API_BASE_PATH },
    { provide: FontStyleToken, useValue: fontStyles },
    { provide: ResourceToken, useValue: embeddedTables },
    {
      provide: ERROR_DIALOG,
      useValue: () =>
        import('#design-system/dialog/error-dialog').then((file) => file.KuiErrorDialogComponent),
    },
    { provide: ASSETS_MAP_CONFIG_TOKEN, useValue: AppAssets },
    // The services that the first screen needs. The others come with the feature routes.
    { provide: AccountService, useClass: DefaultAccountService },
    { provide: ApplicationStateService, useClass: DefaultApplicationStateService },
    { provide: DeepLinkService, useClass: NativeDeepLinkService },
    { provide: DialogService, useClass: DefaultDialogService },
    { provide: InAppBrowserService, useClass: NativeInAppBrowserService },
    { provide: KeyboardService, useClass: NativeKeyboardService },
    { provide: LoadingService, useClass: DefaultLoadingService },
    { provide: LoggingService, useClass: DefaultLoggingService },
    { provide: LoginService, useClass: DefaultLoginService },
    { provide: NotificationService, useClass: DefaultNotificationService },
    { provide: PlatformService, useClass: NativePlatformService },
    { provide: StatusBarService, useClass: NativeStatusBarService },
    { provide: StorageService, useClass: NativeStorageService },
    { provide: TermsOfUseService, useClass: DefaultTermsOfUseService },
    { provide: ThemeService, useClass: DefaultThemeService },
    provideHttpClient(
      withInterceptors([
        connectionErrorInterceptor,
        unauthorizedLogoutInterceptor,
        endedSessionInterceptor,
      ]),
    ),
    provideRouter(
      appRoutes,
      withHashLocation(),
      // Without this, a query parameter that the address lacks would wipe out an input's default.
      withComponentInputBinding({ unmatchedInputBehavior: 'undefinedIfStale' }),
      // A failed navigation resolves to false for the caller; `showFailedNavigation` informs the owner.
      withRouterConfig({ resolveNavigationPromiseOnError: true }),
      withNavigationErrorHandler(showFailedNavigation),
    ),
    { provide: TitleStrategy, useClass: PageTitleStrategy },
    importProvidersFrom(I18nModule.forRoot()),
    provideAppInitializer(loadInitialTexts),
    provideAppInitializer(openStorage),
  ],
};
