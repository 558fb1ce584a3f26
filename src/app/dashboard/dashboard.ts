import { Component, computed, inject, onIdle, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type IsActiveMatchOptions, NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { quietly } from '#api/quiet-requests';
import { CONFIG, type NavigationItem } from '#base/app-environment';
import { PatientService } from '#core/contracts/patient-service';
import { UserService } from '#core/contracts/user-service';
import { AppAssets } from '#core/models/assets/app-assets';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { DashboardRoutePaths } from '#core/route-paths/dashboard-route-paths';
import { KuiContextMenuComponent } from '#design-system/context-menu/context-menu';
import { KuiMobileNavComponent } from '#design-system/navigation/mobile-nav';
import { KuiSideMenuComponent } from '#design-system/navigation/side-menu';
import { KuiTopNavBarComponent } from '#design-system/navigation/top-nav-bar';
import { KuiStickyDirective } from '#design-system/page/sticky';
import { keepEmergencyReady } from '#features/knowledge/emergency/keep-emergency-ready';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { defaultNavigationConfiguration } from './default-navigation-configuration';
import { PageOutletComponent } from './page-outlet';

/** An entry is active on its page and on every page below it. */
const defaultActiveMatchOptions: IsActiveMatchOptions = {
  paths: 'subset',
  queryParams: 'subset',
  fragment: 'ignored',
  matrixParams: 'ignored',
};

const MORE: NavigationItem = {
  id: 'more',
  iconName: 'burger-menu',
  label: 'kalmio.ui.dashboard.menu.bottom.more',
};

/** Frames the owner's pages with the menus. */
@Component({
  selector: 'kal-dashboard',
  imports: [
    KuiContextMenuComponent,
    KuiMobileNavComponent,
    KuiSideMenuComponent,
    KuiStickyDirective,
    KuiTopNavBarComponent,
    PageOutletComponent,
  ],
  templateUrl: './dashboard.html',
})
export default class DashboardComponent {
  private readonly router = inject(Router);
  private readonly userService = inject(UserService);
  private readonly patientService = inject(PatientService);
  private readonly navigation = {
    ...defaultNavigationConfiguration,
    ...inject(CONFIG).navigationConfiguration,
  };

  protected readonly homeRoute = ['/', AppRoutePaths.Dashboard, DashboardRoutePaths.UserDashboard];
  protected readonly logo = AppAssets.logo;
  protected readonly menuGroups = this.navigation.mainNavigationItemGroups;
  protected readonly userMenuGroups = this.navigation.userMenuNavigationItemGroups;
  protected readonly mobileMenuGroups = [...this.menuGroups, ...this.userMenuGroups];
  protected readonly mobileNavItems = [...this.navigation.mobileNavItems, MORE];

  private readonly user = toSignal(this.userService.onUserUpdate());
  protected readonly userAvatar = toSignal(this.userService.onUserAvatar());
  protected readonly userName = computed(
    () => this.user()?.firstName ?? this.user()?.lastName ?? '',
  );
  /** Quiet: a page must not be covered because the menu lacks the pets. */
  private readonly patients = new LoadedData(() =>
    quietly(() => this.patientService.getPatientsWithFilter()),
  )
    .takeFrom(this.patientService.onPatientsChanged())
    .keepCurrent();
  protected readonly $patientLinks = computed(() =>
    (this.patients.value() ?? [])
      .filter(({ deceased, isHidden }) => !deceased && !isHidden)
      .map(({ patientId, name, avatarImage }) => ({
        name: name ?? '',
        route: ['/', AppRoutePaths.Dashboard, DashboardRoutePaths.Patient, patientId ?? ''],
        img: avatarImage,
      })),
  );

  private readonly navigated = toSignal(
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)),
  );
  protected readonly selectedMobileNavItem = computed(() => this.findActive(this.mobileNavItems));
  protected readonly selectedMenuItem = computed(() =>
    this.findActive(this.menuGroups.flatMap((group) => group.navigationItems)),
  );

  private readonly moreMenu = viewChild.required(KuiContextMenuComponent);

  constructor() {
    // A busy phone may never be idle.
    keepEmergencyReady(onIdle({ timeout: 5_000 }));
  }

  protected itemPressed(item: NavigationItem): void {
    if (item.id === MORE.id) this.moreMenu().open();
    if (item.route) void this.router.navigate(['/', ...item.route]);
  }

  private findActive(items: readonly NavigationItem[]): NavigationItem | null {
    this.navigated();
    const isActive = (
      route: readonly string[] | undefined,
      options: IsActiveMatchOptions = defaultActiveMatchOptions,
    ) => route && this.router.isActive(this.router.createUrlTree(['/', ...route]), options);
    return (
      items.find(
        ({ route, subpagesRoute, activeMatchOptions }) =>
          isActive(route, activeMatchOptions) || isActive(subpagesRoute),
      ) ?? null
    );
  }
}
