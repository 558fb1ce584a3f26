import { Component, inject, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { CommonService } from '#core/contracts/common-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { StepsPlaceholderComponent } from '../../newcomer-steps/steps-placeholder';
import { ReservationStepsComponent } from './reservation-steps';

/** The reservation of a newcomer. It opens at once; the code of its many forms is loaded afterwards. */
@Component({
  selector: 'kal-appointment-process-external-dialog',
  imports: [KuiDialogComponent, ReservationStepsComponent, StepsPlaceholderComponent],
  template: `
    <kui-dialog
      title="kalmio.ui.account.appointment-registration-start.headline"
      navigationIcon="close"
      fullWidthContent
    >
      @defer (when commonData.value(); prefetch on idle) {
        <kal-reservation-steps [veterinarian]="veterinarian()" (closePressed)="close()" />
      } @placeholder {
        <kal-steps-placeholder [data]="commonData" />
      } @error {
        <kal-steps-placeholder codeFailed [data]="commonData" />
      }
    </kui-dialog>
  `,
})
export default class AppointmentProcessExternalDialogComponent extends DialogBase {
  private readonly commonService = inject(CommonService);

  readonly veterinarian = input.required<VeterinarianDto>();

  protected readonly commonData = new LoadedData(() => this.commonService.onCommonReferenceData());
}
