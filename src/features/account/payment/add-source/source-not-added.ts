/*
 * Shows why adding a source failed. The error passed in is turned into a refusal reason, and the
 * template shows its text in an alert, or the general saving-failed message when there is no text
 * for it.
 */
import { Component, computed, input } from '@angular/core';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { ComesIntoViewDirective } from '#shared/comes-into-view/comes-into-view';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import { refusalReasonOf, RefusalTextPipe } from '../provider/payment-refusal';

/** Says that a source was not added, with the reason where one is known. */
@Component({
  selector: 'kal-source-not-added',
  imports: [ComesIntoViewDirective, KuiAlertComponent, RefusalTextPipe, SavingFailedComponent],
  template: `
    @if (reason() | refusalText; as text) {
      <kui-alert kalComesIntoView level="error" iconName="warning-error" [text]="text" />
    } @else {
      <kal-saving-failed />
    }
  `,
  host: { class: 'block' },
})
export class SourceNotAddedComponent {
  readonly error = input.required<unknown>();

  /**
   * Computed from the input, so a new error also replaces the text.
   */
  protected readonly reason = computed(() => refusalReasonOf(this.error()));
}
