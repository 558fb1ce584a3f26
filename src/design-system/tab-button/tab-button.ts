/*
 * Draws a tab as a toggle button and leaves the choice to the group around it. A click hands the
 * tab's index to the group's select, and the button takes its colours and aria-pressed from the
 * group's selectedIndex, not from a state of its own. The abstract class serves as the injection
 * token, so the tab need not import the group.
 */
import { Component, computed, inject, input, type Signal } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiNumberPillComponent } from '../number-pill/number-pill';
import { KuiTextComponent } from '../text/text';

/** Knows which of several tabs is selected. */
export abstract class TabSelection {
  abstract readonly selectedIndex: Signal<unknown>;
  abstract select(index: unknown): void;
}

const CHOSEN = 'text-active dark:text-active-dark bg-selected dark:bg-selected-dark border-current';
const OTHER = [
  'text-brand-secondary-subtle dark:text-brand-secondary-subtle-dark shadow-sm',
  'bg-brand-secondary-subtle dark:bg-brand-secondary-subtle-dark',
  'border-subtle dark:border-subtle-dark',
  'hover:border-brand-secondary hover:dark:border-brand-secondary-dark',
].join(' ');

/** One of the views between which a group of tabs switches. */
@Component({
  selector: 'kui-tab-button',
  imports: [KuiNumberPillComponent, KuiTextComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="flex min-h-11 w-full items-center justify-center gap-1 rounded-full border px-2 py-1 transition-colors sm:gap-2 sm:px-4"
      [class]="colors()"
      [attr.aria-pressed]="selected()"
      (click)="selection?.select(index())"
    >
      <kui-text class="min-w-0 wrap-break-word" fontStyle="text_xs" fontStyleSM="text_sm">{{
        label() | translate
      }}</kui-text>
      @if (numberPillValue() !== undefined) {
        <kui-number-pill
          pillStyle="brand-secondary"
          [value]="numberPillValue()"
          [disabled]="!selected()"
        />
      }
    </button>
  `,
  host: { class: 'flex max-w-full grow basis-0' },
})
export class KuiTabButtonComponent {
  /**
   * Null outside a group: a click then does nothing and the tab shows as not selected.
   */
  protected readonly selection = inject(TabSelection, { optional: true });

  readonly label = input('');
  /** The tab's identity within its group. */
  readonly index = input<unknown>();
  /**
   * Undefined hides the pill, while 0 still shows one.
   */
  readonly numberPillValue = input<string | number>();

  /**
   * Without the null check, a tab with neither group nor index would compare undefined with
   * undefined and count as selected.
   */
  readonly selected = computed(
    () => this.selection !== null && this.selection.selectedIndex() === this.index(),
  );

  protected readonly colors = computed(() => (this.selected() ? CHOSEN : OTHER));
}
