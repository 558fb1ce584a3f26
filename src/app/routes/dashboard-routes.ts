/*
 * Maps the addresses below the dashboard to pages, most of which load their code on the first
 * visit. A practice's booking link comes in three forms: with an id, with an external id, or with
 * an external id and a branch. Each form is redirected to the appointments page with its path
 * parameters moved into the query, where veterinarianResolver looks for the same names. When the
 * page later drops that query, the resolver runs again and gives undefined, while the page itself
 * stays open.
 */
import { inject } from '@angular/core';
import { type RedirectFunction, Router, type Routes } from '@angular/router';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { AppointmentRoutePaths } from '#core/route-paths/appointment-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { SelfCheckInRoutePaths } from '#core/route-paths/self-check-in-route-paths';
import { TimelineRoutePaths } from '#core/route-paths/timeline-route-paths';
import { EmergencyOverviewComponent } from '#features/knowledge/emergency/overview/emergency-overview';
import { featureScreenInformationResolver } from '../resolvers/feature-screen-information-resolver';
import { patientResolver } from '../resolvers/patient-resolver';
import { veterinarianResolver } from '../resolvers/veterinarian-resolvers';

/**
 * The last two are names of path parameters, the first is a fixed segment.
 */
const { TimelineDetail, TimelineDetailId, TimelineDetailGroupId } = TimelineRoutePaths;
const { MakeAppointment, ForVet, VetIdParam, ForExternalVetId } = AppointmentRoutePaths;
const { externalVeterinarianIdParam, veterinarianBranchParam } = AccountRoutePaths;
/**
 * The parameter's name becomes the key in the query after the redirect, so it must be the one that
 * veterinarianResolver reads. If the link also has a query with the same key, the value from the
 * path wins, because toBookingQuery spreads the path parameters last.
 */
const atExternalVet = `${MakeAppointment}/${ForExternalVetId}/:${externalVeterinarianIdParam}`;
const timelineDetail = `${TimelineDetail}/:${TimelineDetailId}`;

/**
 * Serves a timeline entry both with and without a group id in the address.
 */
const loadTimelineDetail = () => import('#features/timeline/reduced-page/timeline-reduced');

/** Turns a practice's booking link into a query, which the appointments page can drop without being left. */
const toBookingQuery: RedirectFunction = ({ params, queryParams }) =>
  inject(Router).createUrlTree(['/', AppRoutePaths.Dashboard, DashboardRoutePaths.Appointment], {
    queryParams: { ...queryParams, ...params },
  });

/** The owner's pages. */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: DashboardRoutePaths.UserDashboard },
  {
    path: DashboardRoutePaths.UserDashboard,
    title: 'kalmio.ui.dashboard.menu.bottom.user-dashboard',
    children: [
      {
        path: '',
        pathMatch: 'full',
        // The resolver below must stay this very function. The dashboard's route looks for it
        // among the resolvers of the page to be opened, and sends the request early only if it
        // finds it; a wrapper around it would cost that head start without any error.
        loadComponent: () => import('#features/dashboards/home/user-dashboard'),
        resolve: { featureScreenInformation: featureScreenInformationResolver },
      },
      { path: timelineDetail, loadComponent: loadTimelineDetail },
      { path: `${timelineDetail}/:${TimelineDetailGroupId}`, loadComponent: loadTimelineDetail },
    ],
  },
  {
    path: DashboardRoutePaths.Animals,
    title: 'kalmio.ui.dashboard.patients.patients-overview.headline',
    loadComponent: () => import('#features/pets/animals/patients-overview'),
  },
  {
    path: `${DashboardRoutePaths.Patient}/:patientId`,
    title: 'kalmio.ui.dashboard.patients.patients-overview.headline',
    // Going from one animal to another changes a path parameter, which by default makes
    // patientResolver run again. For an unknown id it redirects, so the page is not opened without
    // an animal.
    loadComponent: () => import('#features/dashboards/pet-page/patient-dashboard'),
    resolve: { patient: patientResolver },
  },
  {
    path: DashboardRoutePaths.Veterinarians,
    title: 'kalmio.ui.dashboard.menu.bottom.veterinarians',
    loadComponent: () => import('#features/appointments/practices/page/veterinarian-overview'),
  },
  {
    path: DashboardRoutePaths.Emergency,
    title: 'kalmio.ui.dashboard.menu.bottom.emergency',
    // Not lazy: in an emergency the page must not wait for its code, or for a connection.
    component: EmergencyOverviewComponent,
  },
  {
    path: DashboardRoutePaths.Account,
    title: 'kalmio.ui.dashboard.menu.bottom.account',
    loadComponent: () => import('#features/account/settings/account-page/account-page'),
  },
  {
    path: DashboardRoutePaths.Help,
    title: 'kalmio.ui.dashboard.help-page.headline',
    loadComponent: () => import('../help/help'),
  },
  {
    path: DashboardRoutePaths.Assignments,
    title: 'kalmio.ui.dashboard.tasks.tasks-list-page.headline',
    loadComponent: () => import('#features/plans/assignment-overview/assignment-overview'),
  },
  {
    path: DashboardRoutePaths.Finances,
    title: 'kalmio.ui.dashboard.menu.bottom.finances',
    loadComponent: () => import('#features/account/finances/finances-page/finances-overview'),
  },
  {
    path: DashboardRoutePaths.GoodToKnow,
    title: 'kalmio.ui.dashboard.menu.bottom.good-to-know',
    loadComponent: () => import('#features/knowledge/good-to-know/page/good-to-know-page'),
  },
  {
    // A check-in needs a practice, which only a practice's link names.
    path: DashboardRoutePaths.SelfCheckIn,
    children: ['', SelfCheckInRoutePaths.ProcessRoutes.PatientSelection].map((path) => ({
      path,
      pathMatch: 'full',
      redirectTo: `/${AppRoutePaths.Dashboard}`,
    })),
  },
  {
    path: DashboardRoutePaths.Appointment,
    children: [
      {
        path: '',
        pathMatch: 'full',
        title: 'kalmio.ui.dashboard.menu.bottom.appointments',
        // By default a change in the query alone would not run the resolver again, and a second
        // booking link followed from this page would keep the practice of the first. That is why
        // the route below asks for query changes too.
        loadComponent: () => import('#features/appointments/page/appointment-page'),
        resolve: { veterinarian: veterinarianResolver },
        runGuardsAndResolvers: 'paramsOrQueryParamsChange',
      },
      ...[
        `${MakeAppointment}/${ForVet}/:${VetIdParam}`,
        atExternalVet,
        `${atExternalVet}/:${veterinarianBranchParam}`,
      ].map((path) => ({ path, pathMatch: 'full' as const, redirectTo: toBookingQuery })),
    ],
  },
];
/**
 * As a default export, the list can be given to loadChildren as a bare import.
 */
export default routes;
