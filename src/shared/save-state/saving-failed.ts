import { Component, computed, input } from '@angular/core';
import { OutcomeUnknownError } from '#api/request-failures';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { TranslatePipe } from '#i18n/translate-pipe';
import { ComesIntoViewDirective } from '../comes-into-view/comes-into-view';
import { Refusal } from './refusal';

/**
 * Tells the owner that a change was not saved, and why where the work has thrown a `Refusal`. The screen keeps the
 * input. While nothing has failed, it takes no space.
 */
@Component({
  selector: 'kal-saving-failed',
  imports: [ComesIntoViewDirective, KuiAlertComponent, TranslatePipe],
  template: `
    @for (alert of alerts(); track alert.text) {
      <kui-alert
        kalComesIntoView
        iconName="warning-error"
        [level]="alert.level ?? 'error'"
        [text]="alert.text | translate"
      />
    }
  `,
  host: { class: 'flex flex-col gap-2 empty:hidden' },
})
export class SavingFailedComponent {
  readonly saving = input.required<{ hasFailed(): boolean; error?(): unknown }>();
  /** Shown where no reason is known. */
  readonly text = input('kalmio.ui.global.errors.not-saved');
  /** Shown when a lost answer leaves open whether it was saved. */
  readonly unknownText = input('kalmio.ui.global.errors.outcome-unknown');

  protected readonly alerts = computed(() => {
    if (!this.saving().hasFailed()) return [];
    const error = this.saving().error?.();
    if (error instanceof Refusal) return error.reasons;
    return [{ text: error instanceof OutcomeUnknownError ? this.unknownText() : this.text() }];
  });
}
