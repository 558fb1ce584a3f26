/*
 * Shows the errors of a form as alerts for as long as the form counts as invalid. An effect copies
 * the valid state from the observable into a signal, and the messages are computed from that
 * signal and the error record.
 */
import {
  booleanAttribute,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { LanguageService } from '#i18n/language-service';
import type { FormErrors } from './form-errors';

/** The errors of a form as a whole, one alert each. */
@Component({
  selector: 'kal-form-errors',
  imports: [KuiAlertComponent],
  template: `
    @for (message of shownMessages(); track $index) {
      <kui-alert level="error" [text]="message" />
    }
  `,
  host: { class: 'flex flex-col gap-2 empty:hidden' },
})
export class FormErrorsComponent {
  private readonly languageService = inject(LanguageService);

  readonly formErrors = input<FormErrors>();
  readonly showOnlyFirstError = input(false, { transform: booleanAttribute });

  protected readonly $isValid = signal(true);
  /**
   * The valid state decides, not the record: after validate() the errors are still stored but no
   * longer shown.
   */
  protected readonly $errorMessages = computed(() =>
    this.$isValid() ? [] : (this.formErrors()?.extractErrorMessages(this.languageService) ?? []),
  );
  /** The error to fix first is the last in the list: checks add the most important one last. */
  protected readonly $firstErrorMessage = computed(() => this.$errorMessages().at(-1));

  protected readonly shownMessages = computed(() => {
    const first = this.$firstErrorMessage();
    return this.showOnlyFirstError() && first ? [first] : this.$errorMessages();
  });

  constructor() {
    effect((onCleanup) => {
      const formErrors = this.formErrors();
      if (!formErrors) return this.$isValid.set(true);
      // The subject replays its current state on subscribing, so errors set before the input was
      // bound appear too.
      const states = formErrors.validStateChanged$.subscribe((valid) => this.$isValid.set(valid));
      // Otherwise a replaced error object could still switch the alerts.
      onCleanup(() => states.unsubscribe());
    });
  }
}
