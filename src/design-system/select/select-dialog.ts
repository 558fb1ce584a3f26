/*
 * Filters a list of items by a typed text and reports the one that is chosen. The text goes from
 * `searchControl` through its `valueChanges` into a signal, from which `filteredItems` is
 * computed, so the list follows both the typing and a new `items` input. Choosing an item emits it
 * and closes the dialog.
 */
import { Component, computed, ElementRef, input, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { toPlainName } from '#base/find-by-name';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiDialogComponent } from '../dialog/dialog';
import { withDialog } from '../dialog/with-dialog';
import { KuiInputComponent } from '../input/input';
import { KuiListComponent } from '../list/list';
import { KuiTextComponent } from '../text/text';
import type { SelectItem } from './select-value';

/** The dialog in which an item of a list is looked for and chosen. */
@Component({
  selector: 'kui-select-dialog',
  imports: [
    KuiDialogComponent,
    KuiInputComponent,
    KuiListComponent,
    KuiTextComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './select-dialog.html',
  outputs: ['onClose'],
  host: { '[attr.title]': 'null' },
})
export class KuiSelectDialogComponent extends withDialog(MixinBase) {
  readonly title = input('');
  readonly titleFavorites = input('');
  readonly titleAll = input('');
  readonly selectedElementLabel = input('');
  /**
   * Not touched by the search: `filteredItems` is drawn from `items` alone.
   */
  readonly favorites = input<readonly SelectItem[]>();
  readonly items = input<readonly SelectItem[]>([]);

  readonly selectedItemChanged = output<SelectItem>();

  readonly dialog = viewChild(KuiDialogComponent);

  /**
   * Reads the host element instead of the component, because `resetSearch` looks for the native
   * input inside it.
   */
  private readonly searchField = viewChild.required<unknown, ElementRef<HTMLElement>>(
    KuiInputComponent,
    { read: ElementRef },
  );
  /**
   * Being non-nullable, it resets to an empty text rather than null, so the filter always receives
   * a string.
   */
  protected readonly searchControl = new FormControl('', { nonNullable: true });
  /**
   * `valueChanges` emits nothing before the first change, hence the initial value.
   */
  protected readonly searchText = toSignal(this.searchControl.valueChanges, { initialValue: '' });
  /**
   * Both sides pass through `toPlainName`, so they are compared in the same form. A match may be
   * anywhere in the label, and the order of `items` is kept.
   */
  protected readonly filteredItems = computed(() => {
    const text = toPlainName(this.searchText());
    return this.items().filter(({ label }) => toPlainName(label).includes(text));
  });

  protected resetSearch(): void {
    this.searchControl.reset();
    // The pressed button disappears, so move the focus to the field for the next search.
    this.searchField().nativeElement.querySelector('input')?.focus();
  }

  /**
   * Emits before closing, so the parent has the item by the time the dialog goes.
   */
  protected selectItem(item: SelectItem): void {
    this.selectedItemChanged.emit(item);
    this.close();
  }
}
