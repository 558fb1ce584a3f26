/*
 * Turns the sizes and the active and icon-only states of a menu entry into classes for its button,
 * icon and label, and into font styles. Each result is a computed over the inputs, so it follows
 * them by itself. `size` applies from the narrowest screen up, and the three breakpoint sizes
 * override it from their width on.
 */
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiIconComponent } from '../icon/icon';
import type { IconSize } from '../icon/icon-size';
import type { FontStyle } from '../styling/font-style';
import { mergeClasses } from '../styling/merge-classes';
import { KuiTextComponent } from '../text/text';

/**
 * The keys are a breakpoint prefix and a size, and `buttonClasses` puts them together. The classes
 * are written out in full because Tailwind generates just those it finds as whole words in the
 * source; a name assembled at run time would have no styles.
 */
const MenuItemSizeClasses = {
  // On a phone on its side, eight entries share the height that the top bar leaves.
  sm: 'min-h-11 gap-3 cramped:min-h-[min(--spacing(11),10svh)]',
  SM_sm: 'sm:min-h-11 sm:gap-3',
  MD_sm: 'md:min-h-11 md:gap-3',
  LG_sm: 'lg:min-h-11 lg:gap-3',
  lg: 'min-h-14 gap-3',
  SM_lg: 'sm:min-h-14 sm:gap-3',
  MD_lg: 'md:min-h-14 md:gap-3',
  LG_lg: 'lg:min-h-14 lg:gap-3',
} as const;

/** An entry knows two sizes: everything above small is large. */
const toMenuItemSize = (size: IconSize): 'sm' | 'lg' => (size === 'sm' ? 'sm' : 'lg');

/**
 * An unset size stays undefined, so its breakpoint gets no font style of its own.
 */
const toFontStyle = (size?: IconSize): FontStyle | undefined =>
  size && (size === 'sm' ? 'text_base' : 'text_lg');

/** One entry of a menu. */
@Component({
  selector: 'kui-menu-item',
  imports: [KuiIconComponent, KuiTextComponent, TranslatePipe],
  templateUrl: './menu-item.html',
  host: { class: 'block' },
})
export class KuiMenuItemComponent {
  readonly iconName = input<IconName>();
  readonly label = input<string>();
  readonly active = input(false, { transform: booleanAttribute });
  /**
   * Takes effect from the `sm` width to just below `md`; outside that range the label is visible.
   */
  readonly smIconOnly = input(false, { transform: booleanAttribute });
  readonly size = input<IconSize>('sm');
  readonly sizeSM = input<IconSize>();
  readonly sizeMD = input<IconSize>();
  readonly sizeLG = input<IconSize>();

  readonly pressed = output();

  /**
   * With `size` 'lg' and `sizeMD` 'sm' the button gets 'min-h-14 gap-3' and 'md:min-h-11
   * md:gap-3', so it is tall on narrow screens and lower from `md` up. Breakpoints without a size
   * add no entry from the table.
   */
  protected readonly buttonClasses = computed(() => {
    const [sm, md, lg] = [this.sizeSM(), this.sizeMD(), this.sizeLG()];
    return mergeClasses(
      MenuItemSizeClasses[toMenuItemSize(this.size())],
      sm && MenuItemSizeClasses[`SM_${toMenuItemSize(sm)}`],
      md && MenuItemSizeClasses[`MD_${toMenuItemSize(md)}`],
      lg && MenuItemSizeClasses[`LG_${toMenuItemSize(lg)}`],
      this.smIconOnly() && 'sm:max-md:justify-center',
      this.active() && 'bg-selected dark:bg-selected-dark',
    );
  });

  /**
   * With icons only, the brand colour gives way to the primary one between `sm` and `md`. The
   * active entry takes it back there, which is why its classes carry the same `sm:max-md` prefix.
   */
  protected readonly iconClasses = computed(() =>
    mergeClasses(
      'text-brand-solid dark:text-brand-solid-dark',
      this.smIconOnly() && [
        'sm:max-md:text-primary sm:max-md:dark:text-primary-dark',
        'hover:text-brand-solid hover:dark:text-brand-solid-dark',
      ],
      this.active() && 'sm:max-md:text-brand-solid sm:max-md:dark:text-brand-solid-dark',
    ),
  );

  protected readonly labelClasses = computed(() =>
    mergeClasses(
      this.active()
        ? 'font-semibold text-brand-solid dark:text-brand-solid-dark'
        : 'text-primary dark:text-primary-dark',
      // Visually hidden, but still read by screen readers.
      this.smIconOnly() && 'sm:max-md:sr-only',
    ),
  );

  /**
   * `size` has a default, so the fallback for `base` mainly keeps undefined out of its type. The
   * other three may be undefined.
   */
  protected readonly fontStyles = computed(() => ({
    base: toFontStyle(this.size()) ?? 'text_base',
    sm: toFontStyle(this.sizeSM()),
    md: toFontStyle(this.sizeMD()),
    lg: toFontStyle(this.sizeLG()),
  }));
}
