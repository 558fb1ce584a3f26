import { computed, Directive, effect, inject, output, signal } from '@angular/core';
import { type AbstractControl, type ControlValueAccessor, NgControl } from '@angular/forms';
import type { Constructor, MixinBase } from '#base/mixin-base';

export type ValidationErrorSeverity = 'error' | 'warning';

/** What a field shows of the state of its control. */
interface ControlState {
  readonly invalid: boolean;
  readonly dirtyOrTouched: boolean;
}

const UNBOUND: ControlState = { invalid: false, dirtyOrTouched: false };

/**
 * Connects a field with the form control that is bound to it, or to the field in whose template it
 * stands. The component offers `writeValue` and calls `onChange` when the user changes the value.
 */
export function withFormControl<T extends Constructor<MixinBase>>(Base: T) {
  @Directive()
  abstract class FormControlHost extends Base implements ControlValueAccessor {
    /** The field has lost the focus. */
    readonly blurred = output();

    readonly disabled = signal(false);
    readonly focused = signal(false);
    readonly $control = signal<AbstractControl | null>(null);

    private readonly binding = this.connectToBinding();
    private readonly controlEvents = signal(0);
    private readonly controlState = computed((): ControlState => {
      this.controlEvents();
      const control = this.$control();
      if (!control) return UNBOUND;
      return { invalid: control.invalid, dirtyOrTouched: control.dirty || control.touched };
    });

    readonly isDirtyOrTouched = computed(() => this.controlState().dirtyOrTouched);
    readonly isInvalid = computed(() => this.controlState().invalid);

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
      this.disabled.set(disabled);
    }

    private connectToBinding(): NgControl | null {
      // Registered here and not as a provider, since the field itself asks for the binding.
      const ownBinding = inject(NgControl, { optional: true, self: true });
      if (ownBinding) ownBinding.valueAccessor = this;
      effect((onCleanup) => {
        const events = this.$control()?.events.subscribe(() =>
          this.controlEvents.update((count) => count + 1),
        );
        onCleanup(() => events?.unsubscribe());
      });
      return ownBinding ?? inject(NgControl, { optional: true });
    }

    markAsFocused(): void {
      this.focused.set(true);
    }

    markAsTouched(): void {
      this.onTouched();
      this.focused.set(false);
      this.blurred.emit();
    }
  }
  return FormControlHost;
}
