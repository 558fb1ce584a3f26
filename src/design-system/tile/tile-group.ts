import { Component, contentChildren, effect, input, signal } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { withFormControl } from '../form-control/with-form-control';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiSelectTileComponent } from './select-tile';

/**
 * Tiles in two columns, or in one where large text leaves no room for two. The values of its selected
 * tiles make the value of a form.
 */
@Component({
  selector: 'kui-tile-group',
  imports: [KuiHeadlineComponent],
  template: `
    @if (title()) {
      <kui-headline level="h2" [title]="title()" />
    }
    <div
      class="grid grid-cols-[repeat(auto-fill,minmax(min(max(7rem,40%),100%),1fr))] gap-3 sm:gap-4"
    >
      <ng-content select="kui-tile, kui-select-tile, kui-action-tile" />
    </div>
  `,
  host: { class: 'flex flex-col gap-2', '[attr.title]': 'null' },
})
export class KuiTileGroupComponent extends withFormControl(MixinBase) {
  readonly title = input('');

  private readonly tiles = contentChildren(KuiSelectTileComponent);
  private readonly written = signal<readonly unknown[] | null>(null);

  constructor() {
    super();
    effect(() => {
      const values = this.written();
      if (!values) return;
      for (const tile of this.tiles()) tile.isSelected.set(values.includes(tile.value()));
    });
    effect((onCleanup) => {
      const subscriptions = this.tiles().map((tile) =>
        tile.selectionChanged.subscribe(() => this.updateValue()),
      );
      onCleanup(() => subscriptions.forEach((subscription) => subscription.unsubscribe()));
    });
  }

  writeValue(values: unknown): void {
    // A copy, so that the tiles follow also when the form writes the same list again.
    this.written.set(Array.isArray(values) ? [...values] : []);
  }

  private updateValue(): void {
    const values = this.tiles()
      .filter((tile) => tile.isSelected())
      .map((tile) => tile.value());
    if (this.$control()) this.written.set(values);
    this.onChange(values);
    this.onTouched();
  }
}
