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
 * Connects a field with the form control that is bound to it, or to the field whose template contains it. The
 * component offers `writeValue` and calls `onChange` when the user changes the value.
 */
export function withFormControl<T extends Constructor<MixinBase>>(Base: T) {
  @Directive()
  abstract class FormControlHost extends Base implements ControlValueAccessor {
    /** Emits when the field loses the focus. */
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

    /** The state of the control that the field displays. */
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

    /** The first validation message that the page has projected into the field. */
    protected readonly validationError = contentChild(KuiValidationErrorComponent);

    /** Errors show once the field has been touched, not while the first letters are typed. */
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

    // The form directive can be given another control at any time; by this hook it has applied it.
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
      // Set here and not through `NG_VALUE_ACCESSOR`, which would be circular: the field injects `NgControl`.
      const ownBinding = inject(NgControl, { optional: true, self: true });
      if (ownBinding) ownBinding.valueAccessor = this;
      return ownBinding ?? inject(NgControl, { optional: true });
    }
  }
  return FormControlHost;
}
