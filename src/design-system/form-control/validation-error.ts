import { Component, computed, inject, input } from '@angular/core';
import { type AbstractControl, type ControlValueAccessor, NgControl } from '@angular/forms';
import type { IconName } from '#base/icon-name';
import { MixinBase } from '#base/mixin-base';
import type { TranslationParameter } from '#base/translation-parameter';
import { LanguageService } from '#i18n/language-service';
import { KuiIconComponent } from '../icon/icon';
import { withReverted } from '../reverted/with-reverted';
import { KuiTextComponent } from '../text/text';
import { controlEvents } from './control-events';

export type ValidationErrorSeverity = 'error' | 'warning';

interface FormControlError {
  readonly key: string;
  /** The validator's details, if any, and optionally the resource key of a custom message. */
  readonly value: { readonly resourceKey?: string };
}

const ignore = (): void => undefined;
const SHOWS_NO_VALUE: ControlValueAccessor = {
  writeValue: ignore,
  registerOnChange: ignore,
  registerOnTouched: ignore,
};

const WORDS = /[A-Z]?[a-z]+|[A-Z]+(?![a-z])|\d+/g;

/** `requiredLength` fills the placeholder `REQUIRED_LENGTH`. */
const toPlaceholder = (field: string): string => (field.match(WORDS) ?? []).join('_').toUpperCase();

/** The messages of an invalid form control, and any text that the page adds. */
@Component({
  selector: 'kui-validation-error',
  imports: [KuiIconComponent, KuiTextComponent],
  templateUrl: './validation-error.html',
  host: { class: 'flex gap-2', '[class]': 'colorClasses()' },
})
export class KuiValidationErrorComponent extends withReverted(MixinBase) {
  private readonly languageService = inject(LanguageService);

  readonly severity = input<ValidationErrorSeverity>('error');
  readonly iconName = input<IconName>();
  readonly formControl = input<AbstractControl | null>();

  private readonly controlEvents = controlEvents(this.formControl);

  protected readonly formControlErrors = computed((): FormControlError[] => {
    this.controlEvents();
    const control = this.formControl();
    if (!control || control.valid || !(control.dirty || control.touched)) return [];
    return Object.entries(control.errors ?? {}).map(([key, value]) => ({
      key,
      value: Object(value),
    }));
  });

  /** On brand surfaces, where all texts have one colour, an icon marks what is wrong with a field. */
  protected readonly icon = computed(
    () => this.iconName() ?? (this.reverted && this.formControl() ? 'warning-error' : undefined),
  );

  protected readonly colorClasses = computed(() => {
    if (this.reverted) return 'text-brand dark:text-brand-dark';
    return this.severity() === 'error'
      ? 'text-error-solid dark:text-error-solid-dark'
      : 'text-warning-solid dark:text-warning-solid-dark';
  });

  constructor() {
    super();
    // On a page with reactive forms, `formControl` also matches their directive, which needs a value
    // accessor.
    const binding = inject(NgControl, { optional: true, self: true });
    if (binding) binding.valueAccessor = SHOWS_NO_VALUE;
  }

  protected errorText({ key, value }: FormControlError): string {
    const parameters = Object.entries(value).map(([field, detail]): TranslationParameter => ({
      name: toPlaceholder(field),
      text: String(detail),
    }));
    return this.languageService.translate(
      value.resourceKey || `kalmio.ui.shared.text.validator.${key}`,
      parameters,
    );
  }
}
