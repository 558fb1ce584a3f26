import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { TranslatePipe } from '#i18n/translate-pipe';
import { IconButtonLabels } from '../icon-button/icon-button-labels';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

const RESTING = [
  'bg-primary dark:bg-primary-dark text-primary dark:text-primary-dark',
  'hover:bg-hover hover:dark:bg-hover-dark',
].join(' ');
const ACTIVE = [
  'bg-brand dark:bg-brand-dark text-brand dark:text-brand-dark',
  'hover:bg-brand-hover hover:dark:bg-brand-hover-dark',
].join(' ');

/** A round button that shows whether something is on; the parent toggles the state. */
@Component({
  selector: 'kui-stateful-button',
  imports: [KuiIconComponent, KuiTextComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="flex min-h-10 items-center justify-center gap-1 rounded-full transition-colors"
      [class]="classes()"
      [attr.aria-label]="(name() | translate) + ' ' + text()"
      [attr.aria-pressed]="active()"
      (click)="pressed.emit()"
    >
      @if (iconName(); as icon) {
        <kui-icon [iconName]="icon" />
      }
      @if (text()) {
        <kui-text>{{ text() }}</kui-text>
      }
    </button>
  `,
  host: { class: 'block w-fit' },
})
export class KuiStatefulButtonComponent {
  readonly active = input(false, { transform: booleanAttribute });
  readonly iconName = input<IconName>();
  readonly text = input('');

  readonly pressed = output();

  protected readonly classes = computed(() =>
    [this.text() ? 'w-fit px-3' : 'w-10', this.active() ? ACTIVE : RESTING].join(' '),
  );
  protected readonly name = computed(() => {
    const icon = this.iconName();
    return (icon && IconButtonLabels[icon]) ?? '';
  });
}
