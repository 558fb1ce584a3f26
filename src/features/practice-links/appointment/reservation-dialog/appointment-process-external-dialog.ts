/*
 * Puts the reservation steps into a dialog and guards the ways out of it. The steps are rendered
 * once their code and the common reference data have arrived; until then, or if the code fails to
 * load, a placeholder stands in. Both navigate and the browser's beforeunload ask the steps
 * whether a reservation is held. If so, navigate opens a question, and confirming it closes the
 * dialog; unloading the page is left to the browser's own prompt.
 */
import { Component, inject, input, viewChild } from '@angular/core';
import type { VeterinarianDto } from '#api/veterinarian';
import { CommonService } from '#core/contracts/common-service';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { StepsPlaceholderComponent } from '../../newcomer-steps/steps-placeholder';
import { ReservationStepsComponent } from './reservation-steps';

/** The reservation of a newcomer. It opens at once; the code of its many forms is loaded afterwards. */
@Component({
  selector: 'kal-appointment-process-external-dialog',
  imports: [
    KuiConfirmDialogComponent,
    KuiDialogComponent,
    ReservationStepsComponent,
    StepsPlaceholderComponent,
  ],
  template: `
    <kui-dialog
      title="kalmio.ui.account.appointment-registration-start.headline"
      navigationIcon="close"
      fullWidthContent
    >
      @defer (when commonData.value(); prefetch on idle) {
        <kal-reservation-steps #steps [veterinarian]="veterinarian()" (closePressed)="close()" />
      } @placeholder {
        <kal-steps-placeholder [data]="commonData" />
      } @error {
        <kal-steps-placeholder codeFailed [data]="commonData" />
      }
    </kui-dialog>
    <!-- The shell's backdrop lies below this dialog, so the question brings its own. -->
    <kui-confirm-dialog
      #question
      class="before:fixed before:bg-backdrop/50 has-[>*]:before:inset-0 dark:before:bg-backdrop-dark/80"
      title="kalmio.ui.account.appointment-process-external-dialog.leave.headline"
      bodyText="kalmio.ui.account.appointment-process-external-dialog.leave.text"
      confirmText="kalmio.ui.shared.kal.kal-confirmation-dialog-modal.buttons.confirm"
      cancelText="kalmio.ui.shared.kal.kal-confirmation-dialog-modal.buttons.cancel"
      (confirmPressed)="close()"
    />
  `,
  host: { '(window:beforeunload)': 'steps()?.holdsReservation() ? $event.preventDefault() : null' },
})
export default class AppointmentProcessExternalDialogComponent extends DialogBase {
  private readonly commonService = inject(CommonService);

  readonly veterinarian = input.required<VeterinarianDto>();

  /** Not typed by its class, whose code is loaded later. */
  protected readonly steps = viewChild<{ holdsReservation(): boolean }>('steps');
  /**
   * Required, unlike the steps, because the question lies outside the deferred block and exists
   * from the start.
   */
  private readonly question = viewChild.required<KuiConfirmDialogComponent>('question');

  protected readonly commonData = new LoadedData(() => this.commonService.onCommonReferenceData());

  /**
   * While the steps are not rendered, steps() is undefined and there is nothing to lose, so the
   * dialog closes without a question. Once the registration is completed, holdsReservation is
   * false and it closes directly too.
   */
  override navigate(): void {
    if (this.steps()?.holdsReservation()) this.question().open();
    else this.close();
  }
}
