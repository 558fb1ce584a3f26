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

const paths = DashboardRoutePaths;
const home = entry(
  'home',
  'home',
  paths.UserDashboard,
  'kalmio.ui.dashboard.menu.bottom.user-dashboard',
);
const pets = entry(
  'pets',
  'heart',
  paths.Animals,
  'kalmio.ui.dashboard.menu.bottom.patients',
  paths.Patient,
);
const doctors = entry(
  'doctors',
  'doctor',
  paths.Veterinarians,
  'kalmio.ui.dashboard.menu.bottom.veterinarians',
);
const appointments = entry(
  'appointments',
  'calendar',
  paths.Appointment,
  'kalmio.ui.dashboard.menu.bottom.appointments',
);
const tasks = entry('tasks', 'tasks', paths.Assignments, 'kalmio.ui.dashboard.menu.bottom.tasks');
const finances = entry(
  'finances',
  'invoice',
  paths.Finances,
  'kalmio.ui.dashboard.menu.bottom.finances',
);
const goodToKnow = entry(
  'goodToKnow',
  'magazine',
  paths.GoodToKnow,
  'kalmio.ui.dashboard.menu.bottom.good-to-know',
);
const emergency = entry(
  'emergency',
  'emergency',
  paths.Emergency,
  'kalmio.ui.dashboard.menu.bottom.emergency',
);
const help = entry('help', 'question', paths.Help, 'kalmio.ui.dashboard.menu.bottom.help-page');
const account = entry('accont', 'user', paths.Account, 'kalmio.ui.dashboard.menu.bottom.account');
const logout = entry('logout', 'logout', paths.Logout, 'kalmio.ui.dashboard.menu.bottom.logout');

export const defaultNavigationConfiguration: NavigationConfiguration = {
  mainNavigationItemGroups: [
    {
      navigationItems: [home, pets, doctors, appointments, tasks, finances, goodToKnow, emergency],
    },
  ],
  userMenuNavigationItemGroups: [{ navigationItems: [help, account, logout] }],
  // The bar shows icons alone; the labels are for screen readers.
  mobileNavItems: [
    home,
    { ...pets, id: 'heart' },
    { ...appointments, id: 'calendar' },
    { ...tasks, id: 'assignments' },
    { ...goodToKnow, id: 'magazine' },
  ],
};
