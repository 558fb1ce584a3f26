import { type ModuleWithProviders, NgModule, type Provider, type Type } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { CommonService } from '../contracts/common-service';
import { InAppBrowserService } from '../contracts/in-app-browser-service';
import { LoginService } from '../contracts/login-service';
import { PlatformService } from '../contracts/platform-service';
import { StatusBarService } from '../contracts/status-bar-service';
import { StorageService } from '../contracts/storage-service';
import { TermsOfUseService } from '../contracts/terms-of-use-service';
import { ThemeService } from '../contracts/theme-service';
import { UserService } from '../contracts/user-service';
import { DefaultCommonService } from './common/default-common-service';
import { DefaultLoggingService } from './logging/default-logging-service';
import { DefaultLoginService } from './login/default-login-service';
import { DefaultTermsOfUseService } from './terms-of-use/default-terms-of-use-service';
import { DefaultThemeService } from './theme/default-theme-service';
import { DefaultUserService } from './user/default-user-service';

/** The implementations that the application brings along, because they reach beyond this layer. */
export interface ServicesModuleOptions {
  readonly inAppBrowserService: Type<InAppBrowserService>;
  readonly platformService: Type<PlatformService>;
  readonly statusBarService: Type<StatusBarService>;
  readonly storageService: Type<StorageService>;
}

/** The one place where the contracts of the services meet their implementations. */
@NgModule()
export class ServicesModule {
  static forRoot(options: ServicesModuleOptions): ModuleWithProviders<ServicesModule> {
    const providers: Provider[] = [
      { provide: CommonService, useClass: DefaultCommonService },
      { provide: LoggingService, useClass: DefaultLoggingService },
      { provide: LoginService, useClass: DefaultLoginService },
      { provide: TermsOfUseService, useClass: DefaultTermsOfUseService },
      { provide: ThemeService, useClass: DefaultThemeService },
      { provide: UserService, useClass: DefaultUserService },

      { provide: InAppBrowserService, useClass: options.inAppBrowserService },
      { provide: PlatformService, useClass: options.platformService },
      { provide: StatusBarService, useClass: options.statusBarService },
      { provide: StorageService, useClass: options.storageService },
    ];
    return { ngModule: ServicesModule, providers };
  }
}
