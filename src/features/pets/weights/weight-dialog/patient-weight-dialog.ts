/*
 * Lists the weights of one patient and lets a weight be deleted after a question. `PatientWeights`
 * holds the list and carries out the deletion, and `rows` turns its entries into texts, so a
 * changed list shows up without further steps. Deleting takes two stages: `askToDelete` opens the
 * confirmation, and the request starts when that dialog reports a yes.
 */
import { Component, computed, inject, input } from '@angular/core';
import type { PatientWeight } from '#api/patient-records';
import { formatShortDate } from '#base/dates/format-date';
import { FormatService } from '#core/contracts/format-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiAvatarBarComponent } from '#design-system/avatar-bar/avatar-bar';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDefinitionListComponent } from '#design-system/definition-list/definition-list';
import { KuiDefinitionListItemComponent } from '#design-system/definition-list/definition-list-item';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiIllustrationComponent } from '#design-system/illustration/illustration';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { PatientWeights } from '../patient-weights';
import { WeightChartComponent } from '../weight-chart/weight-chart';

/** All weights of an animal, as a curve and as a list, to add to and to delete from. */
@Component({
  selector: 'kal-patient-weight-dialog',
  imports: [
    KuiAvatarBarComponent,
    KuiButtonComponent,
    KuiDefinitionListComponent,
    KuiDefinitionListItemComponent,
    KuiDialogComponent,
    KuiIllustrationComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    TranslatePipe,
    WeightChartComponent,
  ],
  templateUrl: './patient-weight-dialog.html',
})
export default class PatientWeightDialogComponent extends DialogBase {
  private readonly formatService = inject(FormatService);
  private readonly openDialog = dialogOpener();

  readonly patient = input<PatientModel | null>();

  /**
   * The id is read through a function because the input is not set yet when the fields are
   * created. Without a patient it yields null.
   */
  protected readonly weights = new PatientWeights(() => this.patient()?.patientId ?? null);

  /**
   * Keeps the order of the list and carries the weight along with its texts, so that a row can
   * hand the entry itself to `askToDelete`. While nothing has loaded, the list counts as empty
   * here; the rows alone cannot tell that from having no weights.
   */
  protected readonly rows = computed(() =>
    (this.weights.list() ?? []).map((weight) => ({
      weight,
      date: formatShortDate(weight.timeStampUtc),
      text: this.formatService.getFormattedWeightValueWithUnit(weight),
    })),
  );

  /**
   * The confirmation's code is imported on the first request to delete. The promise settles once
   * that dialog has been opened, not when the user has decided, so callers must not take its end
   * for the deletion.
   */
  protected async askToDelete(weight: PatientWeight): Promise<void> {
    const dialog = await this.openDialog(
      () => import('../weight-delete-dialog/patient-weight-delete-dialog'),
      () => ({ weight }),
    );
    // There may be no dialog to listen to, in which case nothing is deleted. Cancelling needs no
    // handler here, since only a confirmation has an effect on the weights.
    dialog?.events.confirmPressed.subscribe(() => {
      // Runs through `saving`, which comes from the base class, so the deletion counts as a saving
      // process of this dialog and not of the confirmation.
      void this.saving.run(() => this.weights.delete(weight));
    });
  }
}
