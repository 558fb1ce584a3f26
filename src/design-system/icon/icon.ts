import { Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { type IconSize, IconSizeClasses } from './icon-size';

/** One icon of the page's sprite, in the colour of the text around it. */
@Component({
  selector: 'kui-icon',
  template: `
    <svg class="aspect-square w-full fill-none stroke-[currentColor]" aria-hidden="true">
      <use [attr.href]="'#' + iconName()" />
    </svg>
  `,
  host: { class: 'block flex-shrink-0', '[class]': 'cssClass()' },
})
export class KuiIconComponent {
  readonly iconName = input<IconName>();
  readonly size = input<IconSize>('sm');
  readonly sizeSM = input<IconSize>();
  readonly sizeMD = input<IconSize>();
  readonly sizeLG = input<IconSize>();

  protected readonly cssClass = computed(() => {
    const [sm, md, lg] = [this.sizeSM(), this.sizeMD(), this.sizeLG()];
    return [
      IconSizeClasses[this.size()],
      sm && IconSizeClasses[`SM_${sm}`],
      md && IconSizeClasses[`MD_${md}`],
      lg && IconSizeClasses[`LG_${lg}`],
    ]
      .filter(Boolean)
      .join(' ');
  });
}
