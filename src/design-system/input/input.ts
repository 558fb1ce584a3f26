import {
  booleanAttribute,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import type { IconName } from '#base/icon-name';
import { MixinBase } from '#base/mixin-base';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { PlatformService } from '#core/contracts/platform-service';
import { TranslatePipe } from '#i18n/translate-pipe';
import { boxClasses, editorClasses } from '../form-control/box-classes';
import { labelIdOf, nextFieldId } from '../form-control/field-id';
import {
  KuiValidationErrorComponent,
  type ValidationErrorSeverity,
} from '../form-control/validation-error';
import { withFormControl } from '../form-control/with-form-control';
import { KuiIconComponent } from '../icon/icon';
import { KuiIconButtonComponent } from '../icon-button/icon-button';
import { KuiLabelComponent } from '../label/label';
import { withReverted } from '../reverted/with-reverted';
import { KuiTextComponent } from '../text/text';
import { KuiSolvantaClassDirective } from '../white-label/solvanta-class';
import type { InputType } from './input-type';
import type { TextPicker } from './text-picker';

const DAY = /^\d{4}-\d\d-\d\d$/;

/** The one-line field of forms, with its caption and messages. */
@Component({
  selector: 'kui-input',
  imports: [
    KuiIconButtonComponent,
    KuiIconComponent,
    KuiLabelComponent,
    KuiSolvantaClassDirective,
    KuiTextComponent,
    KuiValidationErrorComponent,
    TranslatePipe,
  ],
  templateUrl: './input.html',
  outputs: ['blurred'],
  host: { class: 'block w-full wrap-anywhere' },
})
export class KuiInputComponent extends withReverted(withFormControl(MixinBase)) {
  readonly label = input('');
  readonly labelHidden = input(false, { transform: booleanAttribute });
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  readonly inputType = input<InputType>('text');
  readonly iconFront = input<IconName | null>(null);
  readonly iconFrontHidden = input(false, { transform: booleanAttribute });
  readonly iconBack = input<IconName | null>(null);
  /** A screen-reader label for the button at the end, for when the icon's default one is too general. */
  readonly iconBackLabel = input('');
  readonly iconBackHidden = input(false, { transform: booleanAttribute });
  readonly unit = input('');
  readonly unitHidden = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  override readonly disabled = input(false, { transform: booleanAttribute });
  readonly autocomplete = input<string | null>(null);
  readonly noAutocapitalize = input(false, { transform: booleanAttribute });
  /** Reports the text without the spaces around it, such as the one that phones add after a suggested word. */
  readonly trimmed = input(false, { transform: booleanAttribute });
  readonly enterKeyHint = input('done');
  override readonly validationErrorSeverity = input<ValidationErrorSeverity>();
  readonly timepicker = input<TextPicker | null>(null);
  readonly datepicker = input<TextPicker | null>(null);
  readonly datepickerFilter = input((date: Date | null): boolean => date !== null);
  readonly value = model<unknown>('');

  /** Emits the typed text on every edit. */
  readonly inputChanged = output<string>();
  readonly timeChanged = output<Date | null>();
  readonly dateChanged = output<Date | null>();
  readonly iconBackPressed = output();

  private readonly platformService = inject(PlatformService);
  private readonly editor = viewChild<ElementRef<HTMLInputElement>>('editor');

  protected readonly fieldId = nextFieldId();
  readonly labelId = labelIdOf(this.fieldId);
  protected readonly messagesId = `${this.fieldId}-messages`;
  protected readonly unitId = `${this.fieldId}-unit`;
  protected readonly shownUnit = computed(() => (this.unitHidden() ? '' : this.unit()));

  /** `value`, a date or a date-time text, as a `Date`. */
  readonly displayDate = computed(() => {
    const value = this.value();
    const text = String(value ?? '');
    // A text without a time is parsed as local midnight, not as UTC.
    const date = value instanceof Date ? value : new Date(DAY.test(text) ? `${text}T00:00` : text);
    return Number.isNaN(date.getTime()) ? null : date;
  });
  private readonly picker = computed(() => {
    if (this.inputType() === 'date') return this.datepicker();
    return this.inputType() === 'time' ? this.timepicker() : null;
  });
  protected readonly nativeType = computed(() => (this.picker() ? 'text' : this.inputType()));
  protected readonly text = computed(() => {
    const picker = this.picker();
    if (!picker) return this.value() ?? '';
    const date = this.displayDate();
    return date ? picker.format(date) : '';
  });

  /** A chosen text, which larger letters can make too long for one line. An input element cannot wrap it. */
  protected readonly chosenText = computed(() =>
    this.readonly() && !this.picker() ? this.text() : '',
  );

  protected readonly boxClasses = computed(() =>
    boxClasses({
      reverted: this.reverted,
      disabled: this.isDisabled(),
      error: this.$showErrorMessage(),
      warning: this.$showWarningMessage(),
    }),
  );
  protected readonly editorClasses = computed(() =>
    editorClasses(this.reverted, this.isDisabled()),
  );

  writeValue(value: unknown): void {
    this.value.set(value ?? '');
    // Also replaces what was typed since the same value was written before.
    this.showText(this.text());
  }

  /** Applies the date that was chosen in the picker's panel. */
  choose(date: Date): void {
    this.showText(this.picker()?.format(date) ?? '');
    this.report(date);
  }

  protected changed(text: string): void {
    this.inputChanged.emit(text);
    this.onChange(this.trimmed() ? text.trim() : text);
    const picker = this.picker();
    if (picker) this.report(picker.parse(text));
  }

  protected enterPressed(): void {
    if (this.platformService.isNativePlatform()) void this.injector.get(KeyboardService).hide();
  }

  protected iconPressed(): void {
    if (!this.isDisabled()) this.iconBackPressed.emit();
  }

  private report(date: Date | null): void {
    (this.inputType() === 'date' ? this.dateChanged : this.timeChanged).emit(date);
  }

  private showText(text: unknown): void {
    const editor = this.editor()?.nativeElement;
    if (editor) editor.value = String(text);
  }
}
