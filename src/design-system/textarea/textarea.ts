/*
 * Connects a field for longer texts to a form. The form puts a text in through writeValue, while
 * the user's typing goes through changed, which also passes it on to the form; both end in the
 * same value signal. The classes of the field follow its disabled, error, warning and reverted
 * states.
 */
import { booleanAttribute, Component, computed, input, signal } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { boxClasses, editorClasses } from '../form-control/box-classes';
import { nextFieldId } from '../form-control/field-id';
import { KuiValidationErrorComponent } from '../form-control/validation-error';
import { withFormControl } from '../form-control/with-form-control';
import { KuiLabelComponent } from '../label/label';
import { withReverted } from '../reverted/with-reverted';
import { mergeClasses } from '../styling/merge-classes';
import { KuiTextComponent } from '../text/text';

/** The field for longer texts. */
@Component({
  selector: 'kui-textarea',
  imports: [KuiLabelComponent, KuiTextComponent, KuiValidationErrorComponent, TranslatePipe],
  templateUrl: './textarea.html',
  outputs: ['blurred'],
  host: { class: 'block w-full wrap-anywhere' },
})
export class KuiTextareaComponent extends withReverted(withFormControl(MixinBase)) {
  readonly label = input('');
  readonly labelHidden = input(false, { transform: booleanAttribute });
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  /** Not translated. */
  readonly placeholder = input('');

  protected readonly value = signal('');
  /**
   * Must stand before messagesId, which is built from it, as class fields are set from top to
   * bottom.
   */
  protected readonly fieldId = nextFieldId();
  protected readonly messagesId = `${this.fieldId}-messages`;

  /**
   * The box classes come second, so they win where both lists set the same property in the same
   * state.
   */
  protected readonly inputClasses = computed(() =>
    mergeClasses(
      editorClasses(this.reverted, this.isDisabled()),
      boxClasses({
        reverted: this.reverted,
        disabled: this.isDisabled(),
        error: this.$showErrorMessage(),
        warning: this.$showWarningMessage(),
      }),
    ),
  );

  writeValue(value: string | null): void {
    // A form writes null when it is reset, and the signal holds only strings.
    this.value.set(value ?? '');
  }

  protected changed(text: string): void {
    this.value.set(text);
    this.onChange(text);
  }
}
