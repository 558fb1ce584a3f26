/*
 * Builds the provider list for the contracts of the first screen. Five are bound to classes of
 * this layer and six to classes that the caller passes in, which spares this layer an import from
 * above. The two groups depend on each other: `DefaultThemeService`, for example, injects the
 * platform, status bar and storage contracts.
 */
import type { Provider, Type } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { AccountService } from '../contracts/account-service';
import { ApplicationStateService } from '../contracts/application-state-service';
import { InAppBrowserService } from '../contracts/in-app-browser-service';
import { LoadingService } from '../contracts/loading-service';
import { LoginService } from '../contracts/login-service';
import { PlatformService } from '../contracts/platform-service';
import { StatusBarService } from '../contracts/status-bar-service';
import { StorageService } from '../contracts/storage-service';
import { TermsOfUseService } from '../contracts/terms-of-use-service';
import { ThemeService } from '../contracts/theme-service';
import { DefaultAccountService } from './account/default-account-service';
import { DefaultLoggingService } from './logging/default-logging-service';
import { DefaultLoginService } from './login/default-login-service';
import { DefaultTermsOfUseService } from './terms-of-use/default-terms-of-use-service';
import { DefaultThemeService } from './theme/default-theme-service';

/** The implementations that the application supplies, because they depend on higher layers. */
export interface StartServicesOptions {
  /**
   * The fields take classes, which Angular instantiates itself, so whatever their constructors
   * inject must be available in the same injector or a parent. None is optional: leaving one out
   * is a compile error.
   */
  readonly applicationStateService: Type<ApplicationStateService>;
  readonly inAppBrowserService: Type<InAppBrowserService>;
  readonly loadingService: Type<LoadingService>;
  readonly platformService: Type<PlatformService>;
  readonly statusBarService: Type<StatusBarService>;
  readonly storageService: Type<StorageService>;
}

/** Binds the contracts that the first screen needs. The others follow with `ServicesModule`. */
export function provideStartServices(options: StartServicesOptions): Provider[] {
  // The services of `ServicesModule` inject some of these contracts too, so the list belongs in
  // the same injector as that module or in a parent of it.
  return [
    { provide: AccountService, useClass: DefaultAccountService },
    { provide: LoggingService, useClass: DefaultLoggingService },
    { provide: LoginService, useClass: DefaultLoginService },
    { provide: TermsOfUseService, useClass: DefaultTermsOfUseService },
    { provide: ThemeService, useClass: DefaultThemeService },

    { provide: ApplicationStateService, useClass: options.applicationStateService },
    { provide: InAppBrowserService, useClass: options.inAppBrowserService },
    { provide: LoadingService, useClass: options.loadingService },
    { provide: PlatformService, useClass: options.platformService },
    { provide: StatusBarService, useClass: options.statusBarService },
    { provide: StorageService, useClass: options.storageService },
  ];
}
