/*
 * Passes its inputs unchanged to the grouped menu and emits the menu's presses again as its own.
 * It keeps no state, so the selection changes only when the parent passes in another item. The
 * width fits the content up to the `md` breakpoint and is fixed from there on.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import type { NavigationItem, NavigationItemGroup } from '#base/app-environment';
import type { IconSize } from '../icon/icon-size';
import { KuiMenuItemGroupsComponent } from './menu-item-groups';

/** The menu beside the page; on narrow screens it shrinks to a rail of icons. */
@Component({
  selector: 'kui-side-menu',
  imports: [KuiMenuItemGroupsComponent],
  template: `
    <kui-menu-item-groups
      smIconOnly
      [itemGroups]="itemGroups()"
      [dividerHidden]="dividerHidden()"
      [selectedItem]="selectedItem()"
      [size]="size()"
      [sizeSM]="sizeSM()"
      [sizeMD]="sizeMD()"
      [sizeLG]="sizeLG()"
      (itemPressed)="itemPressed.emit($event)"
    />
  `,
  host: {
    class: 'block w-fit md:w-60',
    role: 'navigation',
  },
})
export class KuiSideMenuComponent {
  readonly itemGroups = input<readonly NavigationItemGroup[]>([]);
  readonly dividerHidden = input(false, { transform: booleanAttribute });
  readonly selectedItem = input<NavigationItem | null>(null);
  readonly size = input<IconSize>('sm');
  /**
   * The sizes per breakpoint have no default here; one that is left out reaches the menu as
   * undefined, while `size` is at least 'sm'.
   */
  readonly sizeSM = input<IconSize>();
  readonly sizeMD = input<IconSize>();
  readonly sizeLG = input<IconSize>();

  readonly itemPressed = output<NavigationItem>();
}
