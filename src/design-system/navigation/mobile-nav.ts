/*
 * Draws one equally wide button per navigation item and reports a press to the parent, keeping no
 * selection of its own: the highlight and aria-current move only when the parent passes in another
 * selected item.
 */
import { Component, input, output } from '@angular/core';
import type { NavigationItem } from '#base/app-environment';
import { TranslatePipe } from '#i18n/translate-pipe';
import { IconButtonLabels } from '../icon-button/icon-button-labels';
import { KuiNavBarItemComponent } from './nav-bar-item';

/** The bar of icons at the bottom of phones. */
@Component({
  selector: 'kui-mobile-nav',
  imports: [KuiNavBarItemComponent, TranslatePipe],
  template: `
    <div class="box-content flex h-14 flex-nowrap pb-safe shadow-md-up">
      @for (item of items(); track item.id) {
        <button
          type="button"
          class="min-w-0 grow basis-0 -outline-offset-4"
          [attr.aria-label]="nameOf(item) | translate"
          [attr.aria-current]="isActive(item) ? 'page' : null"
          (click)="itemPressed.emit(item)"
        >
          <kui-nav-bar-item [iconName]="item.iconName" [active]="isActive(item)" />
        </button>
      }
    </div>
  `,
  host: { class: 'block w-full bg-elevated dark:bg-elevated-dark' },
})
export class KuiMobileNavComponent {
  readonly items = input<readonly NavigationItem[]>([]);
  readonly selectedItem = input<NavigationItem | null>(null);

  readonly itemPressed = output<NavigationItem>();

  /**
   * Compares ids, not objects, so a rebuilt copy of the selected item still counts as active. With
   * null selected, the left side is undefined and matches no string id.
   */
  protected isActive(item: NavigationItem): boolean {
    return this.selectedItem()?.id === item.id;
  }

  /**
   * An empty label falls through to the label of the icon, and then to an empty string. The
   * template translates the result.
   */
  protected nameOf({ label, iconName }: NavigationItem): string {
    return label || IconButtonLabels[iconName] || '';
  }
}
