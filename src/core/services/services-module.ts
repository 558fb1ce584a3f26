import { type ModuleWithProviders, NgModule, type Provider, type Type } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { ApplicationStateService } from '../contracts/application-state-service';
import { CommonService } from '../contracts/common-service';
import { FormatService } from '../contracts/format-service';
import { InAppBrowserService } from '../contracts/in-app-browser-service';
import { LoadingService } from '../contracts/loading-service';
import { LoginService } from '../contracts/login-service';
import { PatientService } from '../contracts/patient-service';
import { PlatformService } from '../contracts/platform-service';
import { StatusBarService } from '../contracts/status-bar-service';
import { StorageService } from '../contracts/storage-service';
import { TermsOfUseService } from '../contracts/terms-of-use-service';
import { ThemeService } from '../contracts/theme-service';
import { UserService } from '../contracts/user-service';
import { DefaultCommonService } from './common/default-common-service';
import { DefaultFormatService } from './format/default-format-service';
import { DefaultLoggingService } from './logging/default-logging-service';
import { DefaultLoginService } from './login/default-login-service';
import { DefaultPatientService } from './patients/default-patient-service';
import { DefaultTermsOfUseService } from './terms-of-use/default-terms-of-use-service';
import { DefaultThemeService } from './theme/default-theme-service';
import { DefaultUserService } from './user/default-user-service';

/** The implementations that the application brings along, because they reach beyond this layer. */
export interface ServicesModuleOptions {
  readonly applicationStateService: Type<ApplicationStateService>;
  readonly inAppBrowserService: Type<InAppBrowserService>;
  readonly loadingService: Type<LoadingService>;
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
      { provide: FormatService, useClass: DefaultFormatService },
      { provide: LoggingService, useClass: DefaultLoggingService },
      { provide: LoginService, useClass: DefaultLoginService },
      { provide: PatientService, useClass: DefaultPatientService },
      { provide: TermsOfUseService, useClass: DefaultTermsOfUseService },
      { provide: ThemeService, useClass: DefaultThemeService },
      { provide: UserService, useClass: DefaultUserService },

      { provide: ApplicationStateService, useClass: options.applicationStateService },
      { provide: InAppBrowserService, useClass: options.inAppBrowserService },
      { provide: LoadingService, useClass: options.loadingService },
      { provide: PlatformService, useClass: options.platformService },
      { provide: StatusBarService, useClass: options.statusBarService },
      { provide: StorageService, useClass: options.storageService },
    ];
    return { ngModule: ServicesModule, providers };
  }
}
