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
  /** The checkbox's key in its group. */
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
    // Set directly: a binding would see no change when the user ticks the box and the parent reverts it at
    // once.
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
