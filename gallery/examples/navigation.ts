import { Component } from '@angular/core';
import type { NavigationItem } from '#base/app-environment';
import { KuiContextMenuComponent } from '#design-system/context-menu/context-menu';
import { KuiIconButtonComponent } from '#design-system/icon-button/icon-button';
import { KuiMobileNavComponent } from '#design-system/navigation/mobile-nav';
import { KuiSideMenuComponent } from '#design-system/navigation/side-menu';
import { KuiTopNavBarComponent } from '#design-system/navigation/top-nav-bar';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { MENU } from '../example-data';

@Component({
  imports: [
    KuiContextMenuComponent,
    KuiIconButtonComponent,
    KuiMobileNavComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiSideMenuComponent,
    KuiTopNavBarComponent,
  ],
  template: `
    <kui-top-nav-bar
      logoSrc="assets/logo/logo.svg"
      userName="Anna"
      [avatarLinks]="pets"
      [userMenuGroups]="menu"
    />
    <div class="mx-auto flex max-w-7xl gap-8 sm:p-8">
      <kui-side-menu
        class="hidden self-start sm:block"
        [itemGroups]="menu"
        [selectedItem]="selected"
        (itemPressed)="selected = $event"
      />
      <kui-page class="min-w-0 grow">
        <kui-page-section
          title="Appointments"
          illustration="appointments"
          rightButtonIconName="plus"
        >
          <div class="flex items-start justify-between">
            <p>The next appointment is on 9 January.</p>
            <div>
              <kui-icon-button
                iconName="more-dots"
                data-picture="menu"
                (pressed)="actions.open()"
              />
              <kui-context-menu #actions title="Appointment" [itemGroups]="menu" />
            </div>
          </div>
        </kui-page-section>
        <kui-page-section title="A title that is too long for a phone and wraps" />
      </kui-page>
    </div>
    <kui-mobile-nav
      class="fixed inset-x-0 bottom-0 sm:hidden"
      [items]="menu[0].navigationItems"
      [selectedItem]="selected"
      (itemPressed)="selected = $event"
    />
  `,
})
export default class NavigationExamples {
  protected readonly menu = MENU;
  protected readonly pets = ['Bello', 'Mimi', 'Rex', 'Luna', 'Ømur'].map((name) => ({
    name,
    route: ['/'],
  }));
  protected selected: NavigationItem = MENU[0].navigationItems[3];
}
