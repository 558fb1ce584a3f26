import {
  computed,
  contentChild,
  Directive,
  inject,
  output,
  type Signal,
  signal,
  type WritableSignal,
} from '@angular/core';
import { type AbstractControl, type ControlValueAccessor, NgControl } from '@angular/forms';
import type { Constructor, MixinBase } from '#base/mixin-base';
import { controlEvents } from './control-events';
import { KuiValidationErrorComponent, type ValidationErrorSeverity } from './validation-error';

/** The present control of each binding, shared by the bound field and the fields in its template. */
const boundControls = new WeakMap<NgControl, WritableSignal<AbstractControl | null>>();

function controlOf(binding: NgControl | null): WritableSignal<AbstractControl | null> {
  const control = (binding && boundControls.get(binding)) ?? signal<AbstractControl | null>(null);
  if (binding) boundControls.set(binding, control);
  return control;
}

/**
 * Connects a field with the form control that is bound to it, or to the field in whose template it
 * stands. The component offers `writeValue` and calls `onChange` when the user changes the value.
 */
export function withFormControl<T extends Constructor<MixinBase>>(Base: T) {
  @Directive()
  abstract class FormControlHost extends Base implements ControlValueAccessor {
    /** The field has lost the focus. */
    readonly blurred = output();

    /** The inputs `disabled` and `validationErrorSeverity` of the components that have them. */
    readonly disabled?: Signal<boolean>;
    readonly validationErrorSeverity?: Signal<ValidationErrorSeverity | undefined>;

    private readonly binding = this.connectToBinding();
    private readonly disabledByForm = signal(false);

    readonly $control = controlOf(this.binding);
    private readonly controlEvents = controlEvents(this.$control);
    readonly focused = signal(false);
    readonly isDisabled = computed(() => this.disabledByForm() || !!this.disabled?.());

    /** What a field shows of its control. */
    protected readonly controlState = computed(() => {
      this.controlEvents();
      const control = this.$control();
      return {
        value: control?.value as unknown,
        invalid: !!control?.invalid,
        dirty: !!control?.dirty,
        touched: !!control?.touched,
      };
    });
    readonly isDirtyOrTouched = computed(
      () => this.controlState().dirty || this.controlState().touched,
    );

    /** The first message that the page has written into the field. */
    protected readonly validationError = contentChild(KuiValidationErrorComponent);

    /** Mistakes show once the field has been left, not while its first letters are typed. */
    protected readonly showsControlErrors = computed(() => {
      const { invalid, touched } = this.controlState();
      return invalid && touched && !this.isDisabled();
    });
    protected readonly $showErrorMessage = computed(
      () =>
        this.showsControlErrors() ||
        this.validationError()?.severity() === 'error' ||
        (this.validationErrorSeverity?.() === 'error' && this.controlState().invalid),
    );
    protected readonly $showWarningMessage = computed(
      () =>
        this.validationError()?.severity() === 'warning' ||
        this.validationErrorSeverity?.() === 'warning',
    );

    protected onChange: (value: unknown) => void = () => undefined;
    protected onTouched: () => void = () => undefined;

    abstract writeValue(value: unknown): void;

    // The binding can be given another control at any time; by now it has taken it.
    override ngAfterContentChecked(): void {
      super.ngAfterContentChecked();
      this.$control.set(this.binding?.control ?? null);
    }

    registerOnChange(onChange: (value: unknown) => void): void {
      this.onChange = onChange;
    }

    registerOnTouched(onTouched: () => void): void {
      this.onTouched = onTouched;
    }

    setDisabledState(disabled: boolean): void {
      this.disabledByForm.set(disabled);
    }

    markAsFocused(): void {
      this.focused.set(true);
    }

    markAsTouched(): void {
      this.onTouched();
      this.focused.set(false);
      this.blurred.emit();
    }

    private connectToBinding(): NgControl | null {
      // Registered here and not as a provider, since the field itself asks for the binding.
      const ownBinding = inject(NgControl, { optional: true, self: true });
      if (ownBinding) ownBinding.valueAccessor = this;
      return ownBinding ?? inject(NgControl, { optional: true });
    }
  }
  return FormControlHost;
}
