import { booleanAttribute, Component, computed, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { TranslatePipe } from '#i18n/translate-pipe';
import { Pressable } from '../button/pressable';
import { KuiIconComponent } from '../icon/icon';
import { IconButtonColorClasses, type IconButtonType } from './icon-button-classes';
import { IconButtonLabels } from './icon-button-labels';

/** A round button that shows one icon and has a label for screen readers. */
@Component({
  selector: 'kui-icon-button',
  imports: [KuiIconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="flex h-10 w-10 items-center justify-center rounded-full transition-colors disabled:pointer-events-none disabled:cursor-default"
      [class]="colors()"
      [disabled]="disabled()"
      [attr.aria-label]="(subject() ? (subject() | translate) + ': ' : '') + (name() | translate)"
      [attr.aria-pressed]="type() === 'selected' || null"
      (click)="triggered($event)"
    >
      <kui-icon [iconName]="iconName()" />
    </button>
  `,
  host: { class: 'block w-fit' },
})
export class KuiIconButtonComponent extends Pressable {
  readonly type = input<IconButtonType>('default');
  readonly ignoreReverted = input(false, { transform: booleanAttribute });
  readonly iconName = input<IconName>();
  /** A screen-reader label for when the icon's default one is too general. */
  readonly label = input('');
  /** What the button belongs to, where a page has several of its kind: "Cards: Add". */
  readonly subject = input('');

  protected readonly colors = computed(() => {
    const onBrand = this.reverted && !this.ignoreReverted();
    return IconButtonColorClasses[onBrand ? 'reverted' : this.type()]?.join(' ');
  });

  protected readonly name = computed(() => {
    const icon = this.iconName();
    return this.label() || (icon && IconButtonLabels[icon]) || '';
  });
}
