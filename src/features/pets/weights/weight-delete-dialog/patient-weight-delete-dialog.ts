/*
 * Puts one weight in front of the user and reports the decision: confirming emits that weight,
 * cancelling emits without a value, and closing is passed on through `onClose`. Nothing is deleted
 * here; whoever opened the dialog has to act on `confirmPressed`.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import type { PatientWeight } from '#api/patient-records';
import { formatShortDate } from '#base/dates/format-date';
import { FormatService } from '#core/contracts/format-service';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';

/** Asks whether a weight is really to be deleted. */
@Component({
  selector: 'kal-patient-weight-delete-dialog',
  imports: [KuiConfirmDialogComponent],
  template: `
    <kui-confirm-dialog
      title="kalmio.ui.shared.kal.kal-weights-modal.weight-remove-confirmation.headline"
      bodyTitle="kalmio.ui.shared.kal.kal-weights-modal.weight-remove-confirmation.content-headline"
      confirmText="kalmio.ui.shared.kal.kal-weights-modal.buttons.delete"
      cancelText="kalmio.ui.shared.kal.kal-weights-modal.buttons.cancel"
      [bodyText]="weightAndDate()"
      (confirmPressed)="confirm()"
      (cancelPressed)="cancelPressed.emit()"
      (onClose)="onClose.emit()"
    />
  `,
})
export default class PatientWeightDeleteDialogComponent extends DialogBase {
  private readonly formatService = inject(FormatService);

  /**
   * May be null. The question then appears without a weight, and confirming has no effect.
   */
  readonly weight = input<PatientWeight | null>(null);

  readonly confirmPressed = output<PatientWeight>();
  readonly cancelPressed = output();

  /**
   * Uses the unit flag and number of the weight itself, followed by its day, so that entries with
   * equal numbers can be told apart.
   */
  protected readonly weightAndDate = computed(() => {
    const weight = this.weight();
    if (!weight) return '';
    const text = this.formatService.getFormattedWeightValueWithUnit(weight);
    return `${text} ${formatShortDate(weight.timeStampUtc)}`;
  });

  protected confirm(): void {
    const weight = this.weight();
    // Guards the output's type: a listener gets a weight and does not have to check for null.
    if (weight) this.confirmPressed.emit(weight);
  }
}
