/*
 * Draws the items of each group in the given order, with a divider after each group but the last.
 * The size and icon-only settings go unchanged to each entry, and an entry's bare `pressed` event
 * is turned into one that carries its item. A press does not mark the entry; the parent does that
 * through `selectedItem`.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import type { NavigationItem, NavigationItemGroup } from '#base/app-environment';
import { KuiDividerLineComponent } from '../divider-line/divider-line';
import type { IconSize } from '../icon/icon-size';
import { KuiMenuItemComponent } from './menu-item';

/** The entries of a menu, in groups with lines between them. */
@Component({
  selector: 'kui-menu-item-groups',
  imports: [KuiDividerLineComponent, KuiMenuItemComponent],
  template: `
    @for (group of itemGroups(); track $index) {
      @for (item of group.navigationItems; track item.id) {
        <kui-menu-item
          [iconName]="item.iconName"
          [label]="item.label"
          [active]="selectedItem()?.id === item.id"
          [smIconOnly]="smIconOnly()"
          [size]="size()"
          [sizeSM]="sizeSM()"
          [sizeMD]="sizeMD()"
          [sizeLG]="sizeLG()"
          (pressed)="itemPressed.emit(item)"
        />
      }
      @if (!$last && !dividerHidden()) {
        <div class="py-1"><kui-divider-line /></div>
      }
    }
  `,
  host: { class: 'flex flex-col' },
})
export class KuiMenuItemGroupsComponent {
  /**
   * Groups are tracked by position and items by id, so ids have to be unique within a group.
   */
  readonly itemGroups = input<readonly NavigationItemGroup[]>([]);
  readonly dividerHidden = input(false, { transform: booleanAttribute });
  /**
   * Compared by id, so a copy of the item marks its entry too.
   */
  readonly selectedItem = input<NavigationItem | null>(null);
  readonly smIconOnly = input(false, { transform: booleanAttribute });
  readonly size = input<IconSize>('sm');
  readonly sizeSM = input<IconSize>();
  readonly sizeMD = input<IconSize>();
  readonly sizeLG = input<IconSize>();

  readonly itemPressed = output<NavigationItem>();
}
