/*
 * Wraps the pages beyond login in one route without a path, whose providers and guards apply to
 * all of them. Its injector is created when the router first matches the route, and the
 * initializers run at that moment: they start the focus handling and the click filter, and hand
 * the injector to the dialogs. The outer guards run on each navigation and also wait until the
 * language has been switched. The dashboard adds guards of its own, then switches to the owner's
 * language and sends home's request ahead while its resolvers run.
 */
import {
  EnvironmentInjector,
  importProvidersFrom,
  inject,
  provideEnvironmentInitializer,
} from '@angular/core';
import type { Routes } from '@angular/router';
import { CalendarService } from '#core/contracts/calendar-service';
import { CameraService } from '#core/contracts/camera-service';
import { CONFIRM_DIALOG } from '#core/contracts/dialog-components';
import { DialogService } from '#core/contracts/dialog-service';
import { FinancesService } from '#core/contracts/finances-service';
import { HealthRecordService } from '#core/contracts/health-record-service';
import { MediaViewerService } from '#core/contracts/media-viewer-service';
import { PdfViewerService } from '#core/contracts/pdf-viewer-service';
import { ScreenOrientationService } from '#core/contracts/screen-orientation-service';
import { ShareService } from '#core/contracts/share-service';
import { SplashScreenService } from '#core/contracts/splash-screen-service';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { ServicesModule } from '#core/services/services-module';
import { DefaultFinancesService } from '#features/account/finances/finance-list/default-finances-service';
import { loadAppointmentCancelDialog } from '#features/appointments/appointment-dialogs';
import { DefaultHealthRecordService } from '#features/pets/health-records/default-health-record-service';
import { DefaultMediaViewerService } from '#features/pets/media-viewer/default-media-viewer-service';
import { DefaultPdfViewerService } from '#features/pets/pdf-viewer/default-pdf-viewer-service';
import { LanguageService } from '#i18n/language-service';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { NativeCalendarService } from '../calendar/native-calendar-service';
import { appUpdateGuard } from '../guards/app-update-guard';
import { loginStateGuard } from '../guards/login-state-guard';
import { logoutGuard } from '../guards/logout-guard';
import { oneOwnerGuard } from '../guards/one-owner-guard';
import { termsOfUseGuard } from '../guards/terms-of-use-guard';
import { NativeCameraService } from '../native-bridge/native-camera-service';
import { NativeScreenOrientationService } from '../native-bridge/native-screen-orientation-service';
import { NativeShareService } from '../native-bridge/native-share-service';
import { leavePageGuard } from '../guards/leave-page-guard';
import { NativeSplashScreenService } from '../native-bridge/native-splash-screen-service';
import { providePushNotifications } from '../notifications/provide-push-notifications';
import { cultureResolver } from '../resolvers/culture-resolver';
import { requestFeatureScreenInformationAhead } from '../resolvers/feature-screen-information-resolver';
import { dropStrayClicks } from './drop-stray-clicks';
import { focusNewPages } from './focus-new-pages';

/** All pages but the first, and the services that they share. */
const routes: Routes = [
  {
    path: '',
    providers: [
      importProvidersFrom(ServicesModule.forRoot()),
      { provide: CalendarService, useClass: NativeCalendarService },
      { provide: CameraService, useClass: NativeCameraService },
      { provide: FinancesService, useClass: DefaultFinancesService },
      { provide: HealthRecordService, useClass: DefaultHealthRecordService },
      { provide: MediaViewerService, useClass: DefaultMediaViewerService },
      { provide: PdfViewerService, useClass: DefaultPdfViewerService },
      { provide: ScreenOrientationService, useClass: NativeScreenOrientationService },
      { provide: ShareService, useClass: NativeShareService },
      { provide: SplashScreenService, useClass: NativeSplashScreenService },
      {
        provide: CONFIRM_DIALOG,
        // The factory runs in an injection context, which the function it returns no longer has
        // when somebody calls it later. The opener is therefore created here and kept.
        useFactory: () => {
          const openDialog = dialogOpener();
          // The cancel function is passed on without being called, so nothing is cancelled by
          // opening the dialog. The promise is discarded with void: the caller can neither wait
          // for the dialog nor learn how it ended.
          return (cancel: () => Promise<unknown>) =>
            void openDialog(loadAppointmentCancelDialog, () => ({ cancel }));
        },
      },
      providePushNotifications(),
      provideEnvironmentInitializer(focusNewPages),
      provideEnvironmentInitializer(dropStrayClicks),
      // Dialogs are created outside these routes, but need the same services.
      provideEnvironmentInitializer(() =>
        inject(DialogService).provideServicesOf(inject(EnvironmentInjector)),
      ),
    ],
    runGuardsAndResolvers: 'always',
    canDeactivate: [leavePageGuard],
    canActivate: [
      leavePageGuard,
      oneOwnerGuard,
      // Unlike the login page, these pages show dates.
      () =>
        inject(LanguageService)
          .whenSwitched()
          .then(() => true),
    ],
    children: [
      {
        path: AppRoutePaths.AppUpdateInfo,
        // A sibling of the dashboard, so the guards listed there, appUpdateGuard among them, do
        // not run for this page. Below the dashboard, a redirect from that guard to this page
        // would meet the same guard again.
        loadComponent: () => import('../app-update/app-update-info'),
      },
      {
        path: AppRoutePaths.EmailLink,
        // Also outside the dashboard, so the link opens without the login that the dashboard's
        // guards ask for.
        loadComponent: () => import('#features/account-access/email-link/email-link-route'),
      },
      { path: AppRoutePaths.SignIn, loadChildren: () => import('./sign-in-routes') },
      // Outside of the dashboard, whose guard would lead a visitor back here after the next login.
      {
        path: `${AppRoutePaths.Dashboard}/${DashboardRoutePaths.Logout}`,
        canActivate: [logoutGuard],
        children: [],
      },
      {
        path: AppRoutePaths.Dashboard,
        // The frame stays while its child pages change, and by default its canActivate guards and
        // its resolvers do not run again then. A return to home from another dashboard page
        // therefore finds no request sent ahead, and featureScreenInformationResolver makes its
        // own.
        loadComponent: () => import('../dashboard/dashboard'),
        // These routes are fetched while the router matches the address, before the guards below
        // have answered. The router starts those guards together, but if several refuse, the
        // earliest in the list decides: the login state counts before the app update, and that
        // before the terms of use.
        loadChildren: () => import('./dashboard-routes'),
        canActivate: [
          loginStateGuard(true, [AppRoutePaths.SignIn]),
          appUpdateGuard(),
          termsOfUseGuard(true, [AppRoutePaths.SignIn, AccountRoutePaths.TermsOfUse]),
        ],
        // Unlike those above, also when one page follows another: the session may have ended in between.
        canActivateChild: [loginStateGuard(true, [AppRoutePaths.SignIn])],
        resolve: { culture: cultureResolver, ahead: requestFeatureScreenInformationAhead },
      },
    ],
  },
];
/**
 * The top-level routes import this file lazily, so a static import of it elsewhere would pull the
 * services and guards above into the first download.
 */
export default routes;
