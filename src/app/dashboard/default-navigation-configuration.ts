import type { NavigationConfiguration, NavigationItem } from '#base/app-environment';
import type { IconName } from '#base/icon-name';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';

const entry = (
  id: string,
  iconName: IconName,
  page: string,
  label: string,
  subpages?: string,
): NavigationItem => ({
  id,
  iconName,
  label,
  route: [AppRoutePaths.Dashboard, page],
  subpagesRoute: subpages ? [AppRoutePaths.Dashboard, subpages] : undefined,
});

export const defaultNavigationConfiguration: NavigationConfiguration = {
  mainNavigationItemGroups: [
    {
      navigationItems: [
        entry(
          'home',
          'home',
          DashboardRoutePaths.UserDashboard,
          'kalmio.ui.dashboard.menu.bottom.user-dashboard',
        ),
        entry(
          'pets',
          'heart',
          DashboardRoutePaths.Animals,
          'kalmio.ui.dashboard.menu.bottom.patients',
          DashboardRoutePaths.Patient,
        ),
        entry(
          'doctors',
          'doctor',
          DashboardRoutePaths.Veterinarians,
          'kalmio.ui.dashboard.menu.bottom.veterinarians',
        ),
        entry(
          'appointments',
          'calendar',
          DashboardRoutePaths.Appointment,
          'kalmio.ui.dashboard.menu.bottom.appointments',
        ),
        entry(
          'tasks',
          'tasks',
          DashboardRoutePaths.Assignments,
          'kalmio.ui.dashboard.menu.bottom.tasks',
        ),
        entry(
          'finances',
          'invoice',
          DashboardRoutePaths.Finances,
          'kalmio.ui.dashboard.menu.bottom.finances',
        ),
        entry(
          'goodToKnow',
          'magazine',
          DashboardRoutePaths.GoodToKnow,
          'kalmio.ui.dashboard.menu.bottom.good-to-know',
        ),
        entry(
          'emergency',
          'emergency',
          DashboardRoutePaths.Emergency,
          'kalmio.ui.dashboard.menu.bottom.emergency',
        ),
      ],
    },
  ],
  userMenuNavigationItemGroups: [
    {
      navigationItems: [
        entry(
          'help',
          'question',
          DashboardRoutePaths.Help,
          'kalmio.ui.dashboard.menu.bottom.help-page',
        ),
        entry(
          'accont',
          'user',
          DashboardRoutePaths.Account,
          'kalmio.ui.dashboard.menu.bottom.account',
        ),
        entry(
          'logout',
          'logout',
          DashboardRoutePaths.Logout,
          'kalmio.ui.dashboard.menu.bottom.logout',
        ),
      ],
    },
  ],
  // The bar shows icons alone; the labels are for screen readers.
  mobileNavItems: [
    entry(
      'home',
      'home',
      DashboardRoutePaths.UserDashboard,
      'kalmio.ui.dashboard.menu.bottom.user-dashboard',
    ),
    entry(
      'heart',
      'heart',
      DashboardRoutePaths.Animals,
      'kalmio.ui.dashboard.menu.bottom.patients',
      DashboardRoutePaths.Patient,
    ),
    entry(
      'calendar',
      'calendar',
      DashboardRoutePaths.Appointment,
      'kalmio.ui.dashboard.menu.bottom.appointments',
    ),
    entry(
      'assignments',
      'tasks',
      DashboardRoutePaths.Assignments,
      'kalmio.ui.dashboard.menu.bottom.tasks',
    ),
    entry(
      'magazine',
      'magazine',
      DashboardRoutePaths.GoodToKnow,
      'kalmio.ui.dashboard.menu.bottom.good-to-know',
    ),
  ],
};
