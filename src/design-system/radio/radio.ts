/*
 * Wraps a native radio button and keeps its checked state in line with a form control or, without
 * one, with the `checked` input. Values from the form arrive through `writeValue` or
 * `controlState` and end in `modelValue`; `isChecked` compares that with the button's own value,
 * and an effect writes the result to the element. A selection by the user goes the other way, from
 * the native `change` event through `changed` to the form.
 */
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
import { mergeClasses } from '../styling/merge-classes';
import { KuiTextComponent } from '../text/text';

/**
 * Shared by all instances, so that each gets an id of its own to tie its label to its input.
 */
let count = 0;

/** One of several choices; those with the same `name` exclude each other. */
@Component({
  selector: 'kui-radio',
  imports: [KuiTextComponent],
  template: `
    <input
      #radio
      type="radio"
      class="peer h-6 w-6 flex-shrink-0 appearance-none rounded-full border-4 outline-1 transition-colors not-disabled:cursor-pointer focus-visible:outline-3"
      [class]="inputColorClasses()"
      [id]="radioId"
      [attr.name]="name()"
      [value]="value()"
      [disabled]="isDisabled()"
      (change)="changed(value())"
      (blur)="markAsTouched()"
    />
    <label
      kuiText
      class="min-w-0 py-3 pl-3 wrap-anywhere"
      [class]="textColorClasses()"
      [for]="radioId"
    >
      <ng-content />
    </label>
  `,
  host: { class: 'flex min-h-12 items-center' },
})
export class KuiRadioComponent extends withFormControl(MixinBase) {
  readonly name = input<string>();
  /**
   * Compared with the form's value by `===`, so an object must be the same instance. The form
   * receives this value itself, not the text that the native input holds.
   */
  readonly value = input<unknown>(null);
  /** Applies without a form; in a form the control's value decides. */
  readonly checked = input(false, { transform: booleanAttribute });
  override readonly disabled = input(false, { transform: booleanAttribute });

  /** Emits when the user selects this radio button. */
  readonly checkChanged = output();

  protected readonly radioId = `rad-${count++}`;
  private readonly radio = viewChild.required<ElementRef<HTMLInputElement>>('radio');
  /**
   * Follows the control's state, but `writeValue` can overwrite it until that state changes again.
   */
  private readonly modelValue = linkedSignal(() => this.controlState().value);
  private readonly isChecked = computed(() =>
    this.$control() ? this.modelValue() === this.value() : this.checked(),
  );

  protected readonly inputColorClasses = computed(() =>
    mergeClasses(
      'border-bg-primary dark:border-bg-primary-dark bg-primary dark:bg-primary-dark',
      'outline-primary dark:outline-primary-dark hover:outline-hover hover:dark:outline-hover-dark',
      'focus-visible:outline-hover focus-visible:dark:outline-hover-dark',
      'checked:bg-brand checked:dark:bg-brand-dark',
      'checked:outline-active checked:dark:outline-active-dark',
      this.isDisabled() && [
        'outline-disabled dark:outline-disabled-dark hover:outline-disabled hover:dark:outline-disabled-dark',
        'checked:bg-active checked:dark:bg-active-dark',
        'checked:outline-disabled checked:dark:outline-disabled-dark',
      ],
    ),
  );
  protected readonly textColorClasses = computed(() =>
    this.isDisabled()
      ? 'text-disabled dark:text-disabled-dark'
      : 'cursor-pointer text-primary dark:text-primary-dark',
  );

  constructor() {
    super();
    // Set directly: the browser unchecks the other radio buttons of a group, which a binding would not
    // notice.
    effect(() => {
      // Read only so that the effect also runs when `isChecked` stays the same. If the form holds
      // dog and reverts a click on cat, `isChecked` is false for cat before and after, while the
      // browser has already checked it.
      this.controlState();
      this.radio().nativeElement.checked = this.isChecked();
    });
  }

  writeValue(value: unknown): void {
    this.modelValue.set(value);
  }

  /**
   * `checkChanged` is emitted before the value is passed on, so its listeners run ahead of the
   * form's update. Choosing also counts as touching, without waiting for the blur.
   */
  protected changed(value: unknown): void {
    this.checkChanged.emit();
    this.onChange(value);
    this.onTouched();
  }

  override markAsTouched(): void {
    this.onTouched();
  }
}
