/*
 * Joins the projected filter buttons into one form value. A write from the form lands in
 * `written`, from which an effect selects the buttons whose value is identical. A click comes back
 * through `selectionChanged` to `updateValue`, which deselects the others and reports to the form.
 */
import { Component, contentChildren, effect, signal } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { KuiFilterButtonComponent } from '../filter-button/filter-button';
import { withFormControl } from '../form-control/with-form-control';

/** Filter buttons of which at most one is selected; its value is the group's. */
@Component({
  selector: 'kui-filter-group',
  template: '<ng-content select="kui-filter-button" />',
  host: { class: 'flex flex-wrap gap-1 sm:gap-2', role: 'group' },
})
export class KuiFilterGroupComponent extends withFormControl(MixinBase) {
  private readonly buttons = contentChildren(KuiFilterButtonComponent);
  /** Wrapped, so that the buttons follow every write, also of the value they had before. */
  private readonly written = signal<{ value: unknown } | null>(null);

  constructor() {
    super();
    // Runs again when the buttons change, so one that is rendered later picks up the last written
    // value.
    effect(() => {
      const written = this.written();
      if (!written) return;
      for (const button of this.buttons()) {
        button.isSelected.set(button.value() === written.value);
      }
    });
    effect((onCleanup) => {
      const subscriptions = this.buttons().map((button) =>
        button.selectionChanged.subscribe(({ selected }) => this.updateValue(button, selected)),
      );
      onCleanup(() => subscriptions.forEach((subscription) => subscription.unsubscribe()));
    });
  }

  writeValue(value: unknown): void {
    this.written.set({ value });
  }

  private updateValue(changed: KuiFilterButtonComponent, selected: boolean): void {
    for (const button of this.buttons()) if (button !== changed) button.isSelected.set(false);
    const value = selected ? changed.value() : null;
    // With a bound control the record must follow the click, or the next run of the effect would
    // restore the older selection.
    if (this.$control()) this.written.set({ value });
    this.onChange(value);
    // Must follow `onChange`: a control that updates on blur takes over the pending value at this
    // call.
    this.onTouched();
  }
}
