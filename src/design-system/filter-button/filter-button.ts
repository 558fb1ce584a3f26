/*
 * Renders a toggle button with a translated label and an optional number pill. The parent's
 * `selected` feeds the writable `isSelected`, which a click flips and a container may set
 * directly; the colours, `aria-pressed` and the pill's style follow from it. Only a click emits
 * `selectionChanged`, so a container can write `isSelected` without hearing an echo.
 */
import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiNumberPillComponent } from '../number-pill/number-pill';
import { KuiTextComponent } from '../text/text';

const CHOSEN = 'text-active dark:text-active-dark bg-selected dark:bg-selected-dark border-current';
const OTHER = [
  'text-primary dark:text-primary-dark bg-primary dark:bg-primary-dark shadow-sm',
  'border-primary dark:border-primary-dark hover:border-hover hover:dark:border-hover-dark',
].join(' ');

/** A chip that switches a view of a list on and off. */
@Component({
  selector: 'kui-filter-button',
  imports: [KuiNumberPillComponent, KuiTextComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="flex w-full max-w-full flex-1 items-center justify-center gap-2 rounded-xl border px-1 py-3 transition-colors max-sm:flex-col sm:rounded-full sm:px-4"
      [class]="colors()"
      [attr.aria-pressed]="isSelected()"
      [attr.aria-disabled]="disabled() || null"
      (click)="toggleSelect()"
    >
      <kui-text class="min-w-0 wrap-break-word" fontStyle="text_xs" fontStyleSM="text_sm">{{
        label() | translate
      }}</kui-text>
      @if (numberPillValue() !== undefined) {
        <kui-number-pill
          [value]="numberPillValue()"
          [disabled]="disabled()"
          [pillStyle]="isSelected() && !disabled() ? 'brand-secondary' : 'default'"
        />
      }
    </button>
  `,
  host: { class: 'contents' },
})
export class KuiFilterButtonComponent {
  readonly value = input<unknown>();
  readonly label = input('');
  readonly selected = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * Compared with undefined in the template, so 0 still gets a pill.
   */
  readonly numberPillValue = input<string | number>();

  readonly selectionChanged = output<{ selected: boolean; value: unknown }>();

  /**
   * Starts again from the input whenever `selected` changes. Binding an unchanged value resets
   * nothing: if a click turned false into true, another false from the parent leaves it true.
   */
  readonly isSelected = linkedSignal(() => this.selected());

  protected readonly colors = computed(() => {
    // Tested first, so a chip that is both selected and disabled looks disabled, while
    // `aria-pressed` still reports true.
    if (this.disabled()) {
      return 'cursor-default text-disabled dark:text-disabled-dark border-disabled dark:border-disabled-dark';
    }
    return this.isSelected() ? CHOSEN : OTHER;
  });

  protected toggleSelect(): void {
    // The button has `aria-disabled` instead of the native attribute, so clicks still arrive and
    // are dropped here.
    if (this.disabled()) return;
    this.isSelected.update((selected) => !selected);
    this.selectionChanged.emit({ selected: this.isSelected(), value: this.value() });
  }
}
