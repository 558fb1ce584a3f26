import { Component, computed, input, output, viewChild } from '@angular/core';
import type { NavigationItem, NavigationItemGroup } from '#base/app-environment';
import type { IconName } from '#base/icon-name';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiContextMenuComponent } from '../context-menu/context-menu';
import { KuiIconComponent } from '../icon/icon';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { IconButtonLabels } from '../icon-button/icon-button-labels';
import { KuiTextComponent } from '../text/text';

export interface ButtonCardItem {
  readonly iconName: IconName;
  readonly id: string;
}

/** Shortcuts under a title. The menu behind its last button offers them all. */
@Component({
  selector: 'kui-button-card',
  imports: [
    KuiContextMenuComponent,
    KuiIconButtonComponent,
    KuiIconComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './button-card.html',
  host: { class: 'block select-none', '[attr.title]': 'null' },
})
export class KuiButtonCardComponent {
  readonly title = input('');
  readonly contextMenuHeadline = input('');
  readonly buttons = input<readonly ButtonCardItem[]>([]);
  readonly contextMenuItemGroups = input<readonly NavigationItemGroup[]>([]);

  readonly buttonPressed = output<string>();
  readonly navigationItemPressed = output<NavigationItem>();

  private readonly contextMenu = viewChild(KuiContextMenuComponent);

  /** A shortcut takes the label of its menu item, or else its icon's default label. */
  protected readonly shortcuts = computed(() => {
    const items = this.contextMenuItemGroups().flatMap(({ navigationItems }) => navigationItems);
    return this.buttons().map((button) => ({
      ...button,
      label:
        items.find(({ id }) => id === button.id)?.label ?? IconButtonLabels[button.iconName] ?? '',
    }));
  });
  /** On wider screens title and shortcuts share one row, unless there are too many labels for that. */
  protected readonly isOneRow = computed(() => this.buttons().length < 4);

  openContextMenu(): void {
    this.contextMenu()?.open();
  }
}
