import {
  booleanAttribute,
  Component,
  computed,
  contentChild,
  input,
  model,
  output,
} from '@angular/core';
import type { IconName } from '#base/icon-name';
import { MixinBase } from '#base/mixin-base';
import { TranslatePipe } from '#i18n/translate-pipe';
import { boxClasses, editorClasses } from '../form-control/box-classes';
import { nextFieldId } from '../form-control/field-id';
import { KuiValidationErrorComponent } from '../form-control/validation-error';
import { type ValidationErrorSeverity, withFormControl } from '../form-control/with-form-control';
import { KuiIconComponent } from '../icon/icon';
import { KuiLabelComponent } from '../label/label';
import { withReverted } from '../reverted/with-reverted';
import { KuiTextComponent } from '../text/text';
import type { InputType } from './input-type';

/** The one-line field of forms, with its caption and messages. */
@Component({
  selector: 'kui-input',
  imports: [
    KuiIconComponent,
    KuiLabelComponent,
    KuiTextComponent,
    KuiValidationErrorComponent,
    TranslatePipe,
  ],
  templateUrl: './input.html',
  outputs: ['blurred'],
  host: { class: 'block w-full' },
})
export class KuiInputComponent extends withReverted(withFormControl(MixinBase)) {
  readonly label = input('');
  readonly labelHidden = input(false, { transform: booleanAttribute });
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  readonly inputType = input<InputType>('text');
  readonly iconFront = input<IconName | null>(null);
  readonly iconFrontHidden = input(false, { transform: booleanAttribute });
  readonly unit = input('');
  readonly unitHidden = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly autocomplete = input<string | null>(null);
  readonly noAutocapitalize = input(false, { transform: booleanAttribute });
  readonly enterKeyHint = input('done');
  readonly validationErrorSeverity = input<ValidationErrorSeverity>();
  readonly value = model<unknown>('');

  /** The typed text, on every edit. */
  readonly inputChanged = output<string>();

  protected readonly fieldId = nextFieldId();
  protected readonly messagesId = `${this.fieldId}-messages`;
  private readonly projectedMessage = contentChild(KuiValidationErrorComponent);

  protected readonly showsControlErrors = computed(
    () => this.isInvalid() && this.isDirtyOrTouched() && !this.disabled(),
  );
  protected readonly showsMessages = computed(
    () => this.showsControlErrors() || this.projectedMessage() !== undefined,
  );

  protected readonly boxClasses = computed(() => {
    const severities = [this.validationErrorSeverity(), this.projectedMessage()?.severity()];
    return boxClasses({
      reverted: this.reverted,
      disabled: this.disabled(),
      error: this.showsControlErrors() || severities.includes('error'),
      warning: severities.includes('warning'),
    });
  });
  protected readonly editorClasses = computed(() => editorClasses(this.reverted));

  writeValue(value: unknown): void {
    this.value.set(value ?? '');
  }

  protected changed(text: string): void {
    this.inputChanged.emit(text);
    this.onChange(text);
  }
}
