/*
 * Lists the pages below the sign-in path and decides by guards who may open them. Registration and
 * the request for a new password are for visitors, two of the link pages need a login, and others
 * open in either state. The pages that start from a practice's link share one set of route
 * options, which loads the practice before the page opens. The appointment start exists twice,
 * with and without a branch in the path.
 */
import type { Route, Routes } from '@angular/router';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppointmentRoutePaths } from '#core/route-paths/appointment-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { loggedOutOnlyGuard, loginStateGuard } from '../guards/login-state-guard';
import { termsOfUseGuard } from '../guards/terms-of-use-guard';
import { anonymousVeterinarianResolver } from '../resolvers/veterinarian-resolvers';

/**
 * Asks for a login on the two pages that change or delete an existing account.
 */
const loggedInOnlyGuard = loginStateGuard(true, [AppRoutePaths.SignIn]);

const { externalVeterinarianIdParam, veterinarianBranchParam } = AccountRoutePaths;
/**
 * The shorter of the two routes built from this does not swallow the address with a branch: a
 * route without children has to use up the whole address, so the router goes on to the longer one.
 */
const appointmentStart = `${AccountRoutePaths.AppointmentRegistrationStart}/:${externalVeterinarianIdParam}`;
/**
 * Spread into the routes that need the practice. With the router's default, a change of the branch
 * in the query alone would leave the earlier practice on the page.
 */
const practiceOfLink: Route = {
  resolve: { veterinarian: anonymousVeterinarianResolver },
  // The branch may be a query parameter.
  runGuardsAndResolvers: 'paramsOrQueryParamsChange',
};
/** Visitors reserve an appointment here; owners book theirs in the dashboard. */
const appointmentStartRoute: Route = {
  title: 'kalmio.ui.account.appointment-registration-start.headline',
  // The false in the guard below turns the condition round: the page is for people who are not
  // logged in. The segments after it spell the dashboard's own booking address, and the parameters
  // are named in the order in which that address expects them, the practice before the branch.
  loadComponent: () =>
    import('#features/practice-links/appointment/start-page/appointment-page-external'),
  canActivate: [
    loginStateGuard(
      false,
      [
        AppRoutePaths.Dashboard,
        DashboardRoutePaths.Appointment,
        AppointmentRoutePaths.MakeAppointment,
        AppointmentRoutePaths.ForExternalVetId,
      ],
      [externalVeterinarianIdParam, veterinarianBranchParam],
    ),
  ],
  ...practiceOfLink,
};

/** The pages of visitors, and of owners who follow a link. The login page is among the top-level routes. */
const routes: Routes = [
  {
    path: AccountRoutePaths.SignUpRegistration,
    title: 'kalmio.ui.account.registration.headline',
    loadComponent: () => import('#features/account-access/registration/sign-up-registration-page'),
    canActivate: [loggedOutOnlyGuard],
  },
  {
    path: AccountRoutePaths.TermsOfUse,
    title: 'kalmio.ui.account.registration.headline-terms-of-use',
    // Counterpart of the dashboard's guard, which names this page as its target while this one
    // names the dashboard. Their first arguments are opposite, so that for one state of the terms
    // only one of them redirects.
    loadComponent: () => import('#features/account-access/terms-of-use/terms-of-use-page'),
    canActivate: [termsOfUseGuard(false, [AppRoutePaths.Dashboard])],
  },
  {
    path: AccountRoutePaths.ResetPassword,
    title: 'kalmio.ui.account.reset-password.headline',
    loadComponent: () => import('#features/account-access/reset-password/reset-password'),
    canActivate: [loggedOutOnlyGuard],
  },
  {
    path: AccountRoutePaths.ResetPasswordVerifyLink,
    title: 'kalmio.ui.account.reset-password-verification.headline',
    // No guard here, so the link from the e-mail also opens for somebody who is still logged in.
    loadComponent: () => import('#features/account-access/reset-password/set-new-password-page'),
  },
  {
    path: AccountRoutePaths.SignUpInvitation,
    title: 'kalmio.ui.account.registration.headline',
    loadComponent: () => import('#features/account-access/invitation/sign-up-invitation-page'),
  },
  {
    path: AccountRoutePaths.SignUpEmailConfirmation,
    loadComponent: () => import('#features/account-access/link-pages/sign-up-success-page'),
    canActivate: [loggedOutOnlyGuard],
  },
  {
    path: AccountRoutePaths.UpdateEmailLinkVerify,
    // The login is needed in addition to the link.
    loadComponent: () =>
      import('#features/account-access/link-pages/update-email-verification-page'),
    canActivate: [loggedInOnlyGuard],
  },
  {
    path: AccountRoutePaths.DeleteAccount,
    loadComponent: () => import('#features/account-access/link-pages/account-finish-deletion'),
    canActivate: [loggedInOnlyGuard],
  },
  {
    path: AccountRoutePaths.SelfCheckInWithRegistrationSuccess,
    loadComponent: () =>
      import('#features/account-access/link-pages/self-check-in-registration-success'),
  },
  {
    path: AccountRoutePaths.AppointmentRegistrationSuccess,
    loadComponent: () =>
      import('#features/account-access/link-pages/appointment-registration-success'),
  },
  {
    path: AccountRoutePaths.SelfCheckInRegistrationStart,
    pathMatch: 'full',
    redirectTo: `/${AppRoutePaths.SignIn}/${AccountRoutePaths.Login}`,
  },
  {
    path: `${AccountRoutePaths.SelfCheckInRegistrationStart}/:${externalVeterinarianIdParam}`,
    title: 'kalmio.ui.account.self-check-in-registration-start.headline',
    // Unlike the appointment start, this page has no guard and opens for owners as well. The route
    // above catches the address without a practice, for which the resolver would have no id to ask
    // with.
    loadComponent: () =>
      import('#features/practice-links/self-check-in/start-page/self-check-in-registration-start'),
    ...practiceOfLink,
  },
  { path: appointmentStart, ...appointmentStartRoute },
  { path: `${appointmentStart}/:${veterinarianBranchParam}`, ...appointmentStartRoute },
];
/**
 * Loaded by the feature routes as a bare import, which works only with a default export.
 */
export default routes;
