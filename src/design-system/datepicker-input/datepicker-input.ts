import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ValidatorFn } from '@angular/forms';
import { CONFIG } from '#base/app-environment';
import dayjs from '#base/dates/dayjs';
import { MixinBase } from '#base/mixin-base';
import { LanguageService } from '#i18n/language-service';
import { withFormControl } from '../form-control/with-form-control';
import { KuiInputComponent } from '../input/input';
import type { TextPicker } from '../input/text-picker';
import { DATE_PLACEHOLDERS, formatDate, parseDate } from './date-text';
import { DatepickerPanelComponent } from './datepicker-panel';

const NO_DATE = { date: true };

/** A date, typed or chosen in a calendar. A text that is no date makes the control invalid. */
@Component({
  selector: 'kui-datepicker-input',
  imports: [DatepickerPanelComponent, KuiInputComponent],
  templateUrl: './datepicker-input.html',
  outputs: ['blurred'],
  host: { class: 'block w-full' },
})
export class KuiDatepickerInputComponent extends withFormControl(MixinBase) {
  readonly label = input('');
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly autocomplete = input<string | null>(null);
  override readonly disabled = input(false, { transform: booleanAttribute });

  readonly inputChanged = output<Date | null>();

  private readonly fallbackCulture = inject(CONFIG).FALLBACK_CULTURE;
  private readonly culture = toSignal(inject(LanguageService).onCultureChange());
  private readonly field = viewChild(KuiInputComponent);

  /** What the form has written, and what the field stands for by now. */
  protected readonly $value = signal<Date | null>(null);
  protected readonly date = signal<Date | null>(null);
  protected readonly $placeholder = computed(
    () => DATE_PLACEHOLDERS[this.culture() ?? this.fallbackCulture],
  );
  /** Another one after each change of culture, so that the date is written anew. */
  protected readonly datepicker = computed((): TextPicker => {
    this.culture();
    return { parse: parseDate, format: formatDate };
  });

  protected readonly opened = signal(false);
  protected readonly $touchUi = signal(false);

  private textIsNoDate = false;
  private readonly validateText: ValidatorFn = () => (this.textIsNoDate ? NO_DATE : null);

  constructor() {
    super();
    effect((onCleanup) => {
      const control = this.$control();
      // Another control knows nothing of the text that was typed for the former one.
      if (this.textIsNoDate) untracked(() => this.show(null));
      // Without a date a required field would also say that it is empty.
      const events = control?.events.subscribe(() => {
        const errors = Object.keys(control.errors ?? {});
        if (this.textIsNoDate && errors.length > 1) control.setErrors(NO_DATE);
      });
      onCleanup(() => {
        events?.unsubscribe();
        control?.removeValidators(this.validateText);
        if (this.textIsNoDate) control?.updateValueAndValidity();
      });
    });
  }

  writeValue(value: unknown): void {
    // Forms set a control to its own value to check it again; that must not erase a mistyped date.
    if (value === null && this.textIsNoDate && this.$control()?.dirty) return;
    // The date library takes an absent value for today.
    const written = dayjs((value ?? null) as Date | string | null);
    this.show(written.isValid() ? written.toDate() : null);
  }

  protected changed(typed: Date | null): void {
    this.textIsNoDate = typed !== null && Number.isNaN(typed.getTime());
    const date = this.textIsNoDate ? null : typed;
    this.date.set(date);
    this.$control()?.addValidators(this.validateText);
    this.onChange(date);
    this.inputChanged.emit(date);
  }

  protected left(): void {
    // Writes the date out: 1.5.2024 becomes 01.05.2024.
    if (!this.textIsNoDate) this.field()?.writeValue(this.date());
    this.markAsTouched();
  }

  protected open(): void {
    this.$touchUi.set(matchMedia('(max-width: 768px)').matches);
    this.opened.set(true);
  }

  private show(date: Date | null): void {
    this.textIsNoDate = false;
    this.$value.set(date);
    this.date.set(date);
    this.field()?.writeValue(date);
  }
}
