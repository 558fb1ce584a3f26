import type { Route, Routes } from '@angular/router';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { logoutGuard } from '../guards/logout-guard';
import { patientResolver } from '../resolvers/patient-resolver';

/** A page that is still to come, with its headline. */
const coming = (path: string, headline: string): Route => ({
  path,
  loadComponent: () => import('../pages/coming-page').then((file) => file.ComingPageComponent),
  data: { headline },
});

/** The owner's pages. */
const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: DashboardRoutePaths.UserDashboard },
  { path: DashboardRoutePaths.Logout, canActivate: [logoutGuard], children: [] },
  coming(DashboardRoutePaths.UserDashboard, 'kalmio.ui.dashboard.menu.bottom.user-dashboard'),
  {
    path: DashboardRoutePaths.Animals,
    loadComponent: () =>
      import('#features/pets/animals/patients-overview').then(
        (file) => file.PatientsOverviewComponent,
      ),
  },
  {
    path: `${DashboardRoutePaths.Patient}/:patientId`,
    loadComponent: () =>
      import('#features/pets/pet-page/patient-dashboard').then(
        (file) => file.PatientDashboardComponent,
      ),
    resolve: { patient: patientResolver },
  },
  coming(DashboardRoutePaths.Veterinarians, 'kalmio.ui.dashboard.menu.bottom.veterinarians'),
  coming(DashboardRoutePaths.Emergency, 'kalmio.ui.dashboard.menu.bottom.emergency'),
  coming(DashboardRoutePaths.Account, 'kalmio.ui.dashboard.menu.bottom.account'),
  {
    path: DashboardRoutePaths.Help,
    loadComponent: () => import('../help/help').then((file) => file.HelpComponent),
  },
  coming(DashboardRoutePaths.Assignments, 'kalmio.ui.dashboard.menu.bottom.tasks'),
  coming(DashboardRoutePaths.Finances, 'kalmio.ui.dashboard.menu.bottom.finances'),
  coming(DashboardRoutePaths.GoodToKnow, 'kalmio.ui.dashboard.menu.bottom.good-to-know'),
  coming(DashboardRoutePaths.Appointment, 'kalmio.ui.dashboard.menu.bottom.appointments'),
];
export default routes;
