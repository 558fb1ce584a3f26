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
import type { AbstractControl } from '@angular/forms';
import { CONFIG } from '#base/app-environment';
import dayjs from '#base/dates/dayjs';
import { formatShortDate } from '#base/dates/format-date';
import { MixinBase } from '#base/mixin-base';
import { LanguageService } from '#i18n/language-service';
import { followControl } from '../form-control/control-events';
import { withFormControl } from '../form-control/with-form-control';
import { KuiInputComponent } from '../input/input';
import type { TextPicker } from '../input/text-picker';
import { DATE_PLACEHOLDERS, parseDate } from './date-text';
import { DatepickerPanelComponent } from './datepicker-panel';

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

  /** `$value` is the date that the form wrote; `date` is the field's current date. */
  protected readonly $value = signal<Date | null>(null);
  protected readonly date = signal<Date | null>(null);
  protected readonly $placeholder = computed(
    () => DATE_PLACEHOLDERS[this.culture() ?? this.fallbackCulture],
  );
  /** A new object after each change of culture, so that the field formats its date again. */
  protected readonly datepicker = computed((): TextPicker => {
    this.culture();
    return { parse: parseDate, format: formatShortDate };
  });

  protected readonly opened = signal(false);
  protected readonly $touchUi = signal(false);

  private hasInvalidText = false;

  constructor() {
    super();
    effect((onCleanup) => {
      const control = this.$control();
      // Invalid text that was typed for the previous control does not carry over to a new one.
      if (this.hasInvalidText) untracked(() => this.show(null));
      if (!control) return;
      const unfollow = followControl(control, () => this.refuseText(control));
      onCleanup(() => {
        unfollow();
        if (this.hasInvalidText) control.updateValueAndValidity();
      });
    });
  }

  writeValue(value: unknown): void {
    // Forms set a control to its own value to check it again; that must not erase a mistyped date.
    if (value === null && this.hasInvalidText && this.$control()?.dirty) return;
    // The date library would treat undefined as today.
    const written = dayjs((value ?? null) as Date | string | null);
    this.show(written.isValid() ? written.toDate() : null);
  }

  protected changed(typed: Date | null): void {
    this.hasInvalidText = typed !== null && Number.isNaN(typed.getTime());
    const date = this.hasInvalidText ? null : typed;
    this.date.set(date);
    this.onChange(date);
    this.inputChanged.emit(date);
  }

  protected left(): void {
    // Normalises the typed date: 1.5.2024 becomes 01.05.2024.
    if (!this.hasInvalidText) this.field()?.writeValue(this.date());
    this.markAsTouched();
  }

  protected open(): void {
    this.$touchUi.set(matchMedia('(max-width: 768px)').matches);
    this.opened.set(true);
  }

  /**
   * Sets the error directly, not through a validator: the page can replace its control's validators at any
   * time.
   */
  private refuseText(control: AbstractControl): void {
    if (!this.hasInvalidText) return;
    // Drop the required errors, or invalid text would also be reported as an empty field.
    const { required, requiredOr, ...others } = control.errors ?? {};
    if (required || requiredOr || !others['date']) control.setErrors({ ...others, date: true });
  }

  private show(date: Date | null): void {
    this.hasInvalidText = false;
    this.$value.set(date);
    this.date.set(date);
    this.field()?.writeValue(date);
  }
}
