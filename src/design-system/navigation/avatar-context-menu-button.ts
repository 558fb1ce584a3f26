/*
 * Joins an avatar button to a context menu and keeps `opened` in step with it. Opening goes from
 * here to the menu and sets the flag at once. Closing takes a detour: the menu is asked to close,
 * and the flag is cleared when its `onClose` arrives. The flag sets the icon and `aria-expanded`.
 */
import { Component, input, output, signal, viewChild } from '@angular/core';
import type { NavigationItem, NavigationItemGroup } from '#base/app-environment';
import type { ImageModel } from '#core/models/image-model';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiAvatarComponent } from '../avatar/avatar';
import { KuiContextMenuComponent } from '../context-menu/context-menu';
import { KuiIconComponent } from '../icon/icon';

/** The owner's avatar, with the menu that belongs to it. */
@Component({
  selector: 'kui-avatar-context-menu-button',
  imports: [KuiAvatarComponent, KuiContextMenuComponent, KuiIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="group flex items-center gap-1 rounded-full"
      aria-haspopup="dialog"
      [attr.aria-label]="
        avatarName() || ('kalmio.ui.design-system.icon-button.burger-menu' | translate)
      "
      [attr.aria-expanded]="opened()"
      (click)="toggle()"
    >
      <kui-avatar
        class="transition-opacity group-hover:opacity-80 group-active:opacity-60"
        size="sm"
        avatarColor="neutral"
        [imageData]="imageData()"
        [placeholder]="avatarName()"
      />
      <kui-icon [iconName]="opened() ? 'collapse' : 'expand'" />
    </button>
    <kui-context-menu
      [itemGroups]="itemGroups()"
      (onClose)="wasClosed()"
      (itemPressed)="itemPressed.emit($event)"
    />
  `,
  host: { class: 'flex w-fit flex-col items-end' },
})
export class KuiAvatarContextMenuButtonComponent {
  /**
   * Serves as the button's accessible name and the avatar's placeholder; if it is empty, a
   * translated general name is used for the button.
   */
  readonly avatarName = input('');
  readonly imageData = input<ImageModel | null>();
  readonly itemGroups = input<readonly NavigationItemGroup[]>([]);

  readonly itemPressed = output<NavigationItem>();

  protected readonly opened = signal(false);
  /**
   * Reading a required view query before the view exists throws, so `open` must not be called
   * before the first rendering.
   */
  private readonly menu = viewChild.required(KuiContextMenuComponent);

  open(): void {
    this.menu().open();
    this.opened.set(true);
  }

  /**
   * The one place that clears the flag, so a close that starts in the menu itself also resets the
   * button once `onClose` is emitted.
   */
  wasClosed(): void {
    this.opened.set(false);
  }

  toggle(): void {
    // The flag is left alone here, because `wasClosed` clears it.
    if (this.opened()) this.menu().close();
    else this.open();
  }
}
