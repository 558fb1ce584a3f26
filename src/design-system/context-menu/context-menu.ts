import {
  booleanAttribute,
  Component,
  computed,
  DOCUMENT,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import type { NavigationItem, NavigationItemGroup } from '#base/app-environment';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiContainerComponent } from '../container/container';
import { ModalDirective } from '../dialog/modal';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiMenuItemGroupsComponent } from '../navigation/menu-item-groups';
import { RevertedStyleService } from '../reverted/reverted-style-service';
import { KuiTextComponent } from '../text/text';

interface MenuPosition {
  readonly left?: number;
  readonly right?: number;
  /** From the upper edge of the window, or from the lower one when the menu extends upwards. */
  readonly distance: number;
}

/**
 * A menu that opens at this element: a sheet on phones, else a pop-up. It emits the pressed entry, and the
 * parent acts on it.
 */
@Component({
  selector: 'kui-context-menu',
  imports: [
    KuiContainerComponent,
    KuiIconButtonComponent,
    KuiMenuItemGroupsComponent,
    KuiTextComponent,
    ModalDirective,
    TranslatePipe,
  ],
  templateUrl: './context-menu.html',
  providers: [RevertedStyleService],
  // The back button closes the menu, as phone users expect.
  host: { class: 'block', '[attr.title]': 'null', '(window:popstate)': 'opened() && close()' },
})
export class KuiContextMenuComponent {
  private readonly anchor: HTMLElement = inject(ElementRef).nativeElement;
  private readonly root = inject(DOCUMENT).documentElement;

  readonly title = input('');
  readonly itemGroups = input<readonly NavigationItemGroup[]>([]);
  readonly dividerHidden = input(false, { transform: booleanAttribute });
  readonly directionX = input<'west' | 'east'>('west');
  readonly directionY = input<'south' | 'north'>('south');
  readonly offsetX = input(0);
  readonly offsetY = input(0);

  readonly onClose = output();
  readonly itemPressed = output<NavigationItem>();

  readonly opened = signal(false);
  protected readonly position = signal<MenuPosition>({ left: 0, distance: 0 });
  protected readonly isNorth = computed(() => this.directionY() === 'north');

  open(): void {
    this.position.set(this.findPosition());
    this.opened.set(true);
  }

  close(): void {
    this.opened.set(false);
    this.onClose.emit();
  }

  protected press(item: NavigationItem): void {
    this.close();
    this.itemPressed.emit(item);
  }

  private findPosition(): MenuPosition {
    const { left, top } = this.anchor.getBoundingClientRect();
    const { clientWidth, clientHeight } = this.root;
    const x = left + this.offsetX();
    const y = top + this.offsetY();
    return {
      ...(this.directionX() === 'west' ? { right: clientWidth - x } : { left: x }),
      distance: this.isNorth() ? clientHeight - y : y,
    };
  }
}
