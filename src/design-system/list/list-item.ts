/*
 * Draws a full-width button with a label, an optional second line and an optional icon, and a
 * divider below unless the row is the last. There is no output: the click on the inner button
 * bubbles up to the host, where the parent hears it.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import type { IconName } from '#base/icon-name';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiDividerLineComponent } from '../divider-line/divider-line';
import { KuiIconComponent } from '../icon/icon';
import { KuiTextComponent } from '../text/text';

/** What a row shows; the label comes translated, the second line is a resource key. */
export interface ListItem {
  /**
   * Besides being shown, it is what `KuiListComponent` sorts by when the numbers are equal and
   * what it compares to find the selected row. Two items with the same label are both shown as
   * selected.
   */
  readonly label: string;
  /**
   * Null, a missing value and an empty text all leave the second line out.
   */
  readonly subtext?: string | null;
  /**
   * Null and a missing value differ: `sortItems` puts null first.
   */
  readonly sortOrder?: number | null;
}

/** A row that can be pressed; the parent listens to its click. */
@Component({
  selector: 'kui-list-item',
  imports: [KuiDividerLineComponent, KuiIconComponent, KuiTextComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="group flex w-full items-center justify-between gap-2 self-stretch rounded-sm py-4 text-left"
      [attr.aria-current]="selected() || null"
    >
      <span class="flex min-w-0 flex-col gap-1 wrap-anywhere">
        <kui-text
          class="group-hover:underline"
          [class]="
            selected()
              ? 'text-selected dark:text-selected-dark'
              : 'text-primary dark:text-primary-dark'
          "
          >{{ item().label }}</kui-text
        >
        @if (item().subtext; as subtext) {
          <kui-text fontStyle="text_sm" class="text-subtle dark:text-subtle-dark">{{
            subtext | translate
          }}</kui-text>
        }
      </span>
      @if (iconName(); as icon) {
        <kui-icon [iconName]="icon" />
      }
    </button>
    @if (!last()) {
      <kui-divider-line />
    }
  `,
  host: { class: 'flex flex-col' },
})
export class KuiListItemComponent {
  readonly item = input.required<ListItem>();
  /**
   * Sets the colour and `aria-current`. False becomes null in the template, which removes the
   * attribute instead of writing "false".
   */
  readonly selected = input(false, { transform: booleanAttribute });
  readonly last = input(false, { transform: booleanAttribute });
  readonly iconName = input<IconName>();
}
