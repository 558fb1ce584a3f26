import {
  booleanAttribute,
  Component,
  computed,
  effect,
  type ElementRef,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { withFormControl } from '../form-control/with-form-control';
import { KuiIconComponent } from '../icon/icon';
import { mergeClasses } from '../styling/merge-classes';
import { KuiTextComponent } from '../text/text';

/** A box to tick, followed by its text. */
@Component({
  selector: 'kui-checkbox',
  imports: [KuiIconComponent, KuiTextComponent],
  templateUrl: './checkbox.html',
  host: { class: 'block' },
})
export class KuiCheckboxComponent extends withFormControl(MixinBase) {
  /** By this name a group knows the box. */
  readonly name = input<string>();
  readonly checked = input(false, { transform: booleanAttribute });
  override readonly disabled = input(false, { transform: booleanAttribute });

  readonly checkedChanged = output<boolean>();

  readonly isChecked = linkedSignal(() => this.checked());
  private readonly box = viewChild.required<ElementRef<HTMLInputElement>>('box');

  protected readonly boxClasses = computed(() =>
    mergeClasses(
      'bg-primary dark:bg-primary-dark border-primary dark:border-primary-dark',
      'hover:border-hover hover:dark:border-hover-dark outline-hover dark:outline-hover-dark',
      'checked:bg-brand checked:dark:bg-brand-dark',
      'checked:border-active checked:dark:border-active-dark',
      'disabled:bg-disabled disabled:dark:bg-disabled-dark',
      'disabled:border-disabled disabled:dark:border-disabled-dark',
    ),
  );
  protected readonly textColorClasses = computed(() =>
    this.isDisabled()
      ? 'text-disabled dark:text-disabled-dark'
      : 'text-primary dark:text-primary-dark',
  );

  constructor() {
    super();
    // A binding would not notice that the user has ticked the box and the page takes it back at once.
    effect(() => {
      this.box().nativeElement.checked = this.isChecked();
    });
  }

  writeValue(value: unknown): void {
    this.isChecked.set(!!value);
  }

  protected changed(checked: boolean): void {
    this.isChecked.set(checked);
    this.onChange(checked);
    this.onTouched();
    this.checkedChanged.emit(checked);
  }
}
