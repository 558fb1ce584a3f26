import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { findByName } from '#base/find-by-name';
import { MixinBase } from '#base/mixin-base';
import { DialogService } from '#core/contracts/dialog-service';
import type { DialogRef } from '#core/models/dialog-ref';
import { TranslatePipe } from '#i18n/translate-pipe';
import { KuiValidationErrorComponent } from '../form-control/validation-error';
import { withFormControl } from '../form-control/with-form-control';
import { KuiInputComponent } from '../input/input';
import { KuiSelectDialogComponent } from './select-dialog';
import { isCustomValue, isSelectValue, type SelectItem, type SelectValue } from './select-value';

/**
 * A choice from a list, made in a dialog. Where `customAllowed` is set, one may also type something
 * that the list lacks.
 */
@Component({
  selector: 'kui-select',
  imports: [KuiInputComponent, KuiValidationErrorComponent, TranslatePipe],
  templateUrl: './select.html',
  outputs: ['blurred'],
  host: { class: 'block w-full', '[attr.title]': 'null' },
})
export class KuiSelectComponent extends withFormControl(MixinBase) {
  readonly label = input('');
  readonly placeholder = input('');
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly title = input('');
  readonly titleFavorites = input('');
  readonly titleAll = input('');
  readonly favorites = input<readonly SelectItem[]>();
  readonly items = input<readonly SelectItem[]>([]);
  readonly customAllowed = input(false, { transform: booleanAttribute });
  readonly customValueWarning = input('');

  readonly selectedChanged = output<SelectValue | null>();

  private readonly dialogService = inject(DialogService);
  private readonly field = viewChild(KuiInputComponent);

  private readonly written = signal<unknown>(null);
  /**
   * The selected value. An item is looked up in the list, which can load or change later, for its current
   * label.
   */
  private readonly selected = computed((): SelectValue | null => {
    const written = this.written();
    if (!written) return null;
    if (!isSelectValue(written)) {
      return this.findItem(written) ?? { customValue: true, label: String(written) };
    }
    return isCustomValue(written) ? written : (this.findItem(written.value) ?? written);
  });
  protected readonly selectedLabel = computed(() => this.selected()?.label ?? '');
  /** Stays as it is until the field is left: whoever types "Dog mix" passes "Dog " on the way. */
  private readonly typedText = signal<string | null>(null);
  protected readonly shownText = computed(() => this.typedText() ?? this.selectedLabel());
  protected readonly holdsCustomValue = computed(() => isCustomValue(this.selected()));
  /** The dialog that is open. */
  private readonly choice = signal<DialogRef<KuiSelectDialogComponent> | null>(null);

  constructor() {
    super();
    // The list can still be loading when the dialog opens.
    effect(() => {
      this.choice()?.componentRef.setInput('items', this.items());
      this.choice()?.componentRef.setInput('favorites', this.favorites());
    });
  }

  writeValue(value: unknown): void {
    this.show(value);
  }

  protected pressed(event: Event): void {
    // A click beside the text fires twice: on the label, and then on the input. Handle only the second.
    if (this.customAllowed() || !(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    this.open();
  }

  protected open(): void {
    if (this.isDisabled() || this.choice()) return;
    const dialog = this.dialogService.open(
      KuiSelectDialogComponent,
      {
        items: this.items(),
        title: this.title() || this.label(),
        favorites: this.favorites(),
        titleAll: this.titleAll(),
        titleFavorites: this.titleFavorites(),
        selectedElementLabel: this.selectedLabel(),
      },
      this.destroyRef,
    );
    this.choice.set(dialog);
    dialog.events.selectedItemChanged.subscribe({
      next: (item) => this.select(item),
      complete: () => this.choice.set(null),
    });
  }

  /** The field is touched once the focus has left its button too, unless that has opened the dialog. */
  protected left({ currentTarget, relatedTarget }: FocusEvent): void {
    this.show(this.written());
    const isInside = (currentTarget as Node).contains(relatedTarget as Node | null);
    if (!isInside && !this.choice()) this.markAsTouched();
  }

  protected select(item: SelectItem): void {
    this.change(item);
    this.onTouched();
  }

  protected inputChanged(text: string): void {
    const item = findByName(this.items(), (one) => one.label, text);
    const label = text.trim();
    const differsInCase = item?.label.toLowerCase() === text.toLowerCase();
    this.change(item ?? (label ? { customValue: true, label } : null), differsInCase ? null : text);
  }

  private show(value: unknown, typedText: string | null = null): void {
    this.written.set(value);
    this.typedText.set(typedText);
    this.field()?.writeValue(this.shownText());
  }

  private findItem(id: unknown): SelectItem | undefined {
    return this.items().find(({ value, label }) => value === id || label === id);
  }

  private change(value: SelectValue | null, typedText?: string | null): void {
    this.show(value, typedText);
    this.onChange(value);
    this.selectedChanged.emit(value);
  }
}
