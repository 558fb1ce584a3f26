import { Component, computed, input } from '@angular/core';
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

  protected readonly alerts = computed(() => {
    if (!this.saving().hasFailed()) return [];
    const error = this.saving().error?.();
    return error instanceof Refusal ? error.reasons : [{ text: this.text() }];
  });
}
