/*
 * Wraps the practice search in a full-width dialog and passes a practice in and the chosen one
 * out. The search reports a choice, the dialog hands it to its opener and then closes itself.
 */
import { Component, input, output } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { VetSearchComponent } from './vet-search';

/** The practice search. It closes when a practice has been chosen. */
@Component({
  selector: 'kal-vet-search-dialog',
  imports: [KuiDialogComponent, VetSearchComponent],
  template: `
    <kui-dialog
      fullWidthContent
      navigationIcon="close"
      title="kalmio.ui.dashboard.appointment.appointment-process.vet-vicinity.headline"
    >
      <kal-vet-search
        [veterinarian]="veterinarian()"
        (veterinarianSelected)="vetSelected($event)"
      />
    </kui-dialog>
  `,
})
export default class VetSearchDialogComponent extends DialogBase {
  /** A practice to show as chosen. */
  readonly veterinarian = input<VeterinarianDto | null>();

  readonly selectedVet = output<VeterinarianDto>();

  /**
   * The order matters: the opener receives the choice while the dialog still exists, and needs no
   * closing code of its own.
   */
  protected vetSelected(veterinarian: VeterinarianDto): void {
    this.selectedVet.emit(veterinarian);
    this.close();
  }
}
