import { Component, inject, input } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { CommonService } from '#core/contracts/common-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { StepsPlaceholderComponent } from '../../newcomer-steps/steps-placeholder';
import { GuestCheckInStepsComponent } from './guest-check-in-steps';

/** The check-in of a newcomer. It opens at once; the code of its many forms is loaded afterwards. */
@Component({
  selector: 'kal-self-check-in-with-registration-process-dialog',
  imports: [GuestCheckInStepsComponent, KuiDialogComponent, StepsPlaceholderComponent],
  template: `
    <kui-dialog
      title="kalmio.ui.self-check-in-process-dialog.headline"
      navigationIcon="close"
      fullWidthContent
    >
      @defer (when commonData.value(); prefetch on idle) {
        <kal-guest-check-in-steps
          [veterinarian]="veterinarian()"
          [commonData]="commonData.value()!"
          (closePressed)="close()"
        />
      } @placeholder {
        <kal-steps-placeholder [data]="commonData" />
      } @error {
        <kal-steps-placeholder codeFailed [data]="commonData" />
      }
    </kui-dialog>
  `,
})
export default class SelfCheckInWithRegistrationProcessDialogComponent extends DialogBase {
  private readonly commonService = inject(CommonService);

  readonly veterinarian = input.required<VeterinarianDto>();

  protected readonly commonData = new LoadedData(() => this.commonService.onCommonReferenceData());
}
