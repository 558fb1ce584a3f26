/*
 * Shows an icon in a rounded highlight whose colours follow one flag; it has no press handling,
 * which stays with the button around it.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { KuiIconComponent } from '../icon/icon';

/** One icon of the bar at the bottom of phones. */
@Component({
  selector: 'kui-nav-bar-item',
  imports: [KuiIconComponent],
  template: `
    <span
      class="rounded-full px-3 py-1 transition-colors"
      [class]="active() ? 'bg-selected dark:bg-selected-dark' : ''"
    >
      <kui-icon [iconName]="iconName()" />
    </span>
  `,
  host: {
    class: 'flex h-14 items-center justify-center',
    '[class]':
      "active() ? 'text-brand-solid dark:text-brand-solid-dark' : 'text-primary dark:text-primary-dark'",
  },
})
export class KuiNavBarItemComponent {
  readonly iconName = input<IconName>();
  /**
   * The transform lets a bare `active` attribute, which arrives as an empty string, count as true.
   */
  readonly active = input(false, { transform: booleanAttribute });
}
