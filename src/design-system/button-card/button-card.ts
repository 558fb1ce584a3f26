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

/**
 * Classes by the breakpoint from which title and shortcuts share one row; more shortcuts need a wider screen.
 */
const ONE_ROW = {
  sm: { shortcuts: 'sm:order-2 sm:basis-auto', more: 'sm:order-3', label: 'sm:sr-only' },
  md: { shortcuts: 'md:order-2 md:basis-auto', more: 'md:order-3', label: 'md:sr-only' },
  never: { shortcuts: '', more: '', label: '' },
} as const;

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
  protected readonly layout = computed(() => {
    const count = this.buttons().length;
    return ONE_ROW[count < 4 ? 'sm' : count < 8 ? 'md' : 'never'];
  });

  openContextMenu(): void {
    this.contextMenu()?.open();
  }
}
