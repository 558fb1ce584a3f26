import { Component, computed, inject, input, output, viewChild } from '@angular/core';
import type { PatientWeight } from '#api/patient-records';
import { MixinBase } from '#base/mixin-base';
import { FormatService } from '#core/contracts/format-service';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { withDialog } from '#design-system/dialog/with-dialog';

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
  outputs: ['onClose'],
})
export class PatientWeightDeleteDialogComponent extends withDialog(MixinBase) {
  private readonly formatService = inject(FormatService);

  readonly weight = input<PatientWeight | null>(null);

  readonly confirmPressed = output<PatientWeight>();
  readonly cancelPressed = output();

  readonly dialog = viewChild(KuiConfirmDialogComponent);

  protected readonly weightAndDate = computed(() => {
    const weight = this.weight();
    if (!weight) return '';
    const text = this.formatService.getFormattedWeightValueWithUnit(weight);
    return `${text} ${this.formatService.getFormattedShortDate(weight.timeStampUtc)}`;
  });

  protected confirm(): void {
    const weight = this.weight();
    if (weight) this.confirmPressed.emit(weight);
  }
}
