import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { DocumentDto } from '#api/shared-records';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { FinancesService } from '#core/contracts/finances-service';
import { PatientService } from '#core/contracts/patient-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import { InvoiceView } from '#core/models/finances/invoice-view';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiCardComponent } from '#design-system/card/card';
import { KuiDetailsComponentComponent } from '#design-system/details/details';
import { KuiDetailsButtonComponent } from '#design-system/details/details-button';
import { KuiDetailsContentComponent } from '#design-system/details/details-content';
import { KuiDetailsHeaderComponent } from '#design-system/details/details-header';
import { KuiDetailsListComponent } from '#design-system/details/details-list';
import { KuiDetailsListContentComponent } from '#design-system/details/details-list-content';
import { KuiDetailsListHeaderComponent } from '#design-system/details/details-list-header';
import {
  KuiHeaderPatientDirective,
  KuiHeaderVeterinarianDirective,
} from '#design-system/details/details-slots';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiTextComponent } from '#design-system/text/text';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { PatientBarComponent } from '#shared/avatar-bars/patient-bar';
import { VeterinarianBarComponent } from '#shared/avatar-bars/veterinarian-bar';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { CurrencyPipe } from '#shared/pipes/currency-pipe';
import { loadPaymentDialog } from '../../payment/payment-dialogs';
import { InvoiceNamePipe } from '../finance-list/invoice-name-pipe';
import {
  invoiceStateInformation,
  pendingNoticeKey,
} from '../finance-list/invoice-state-information';
import { getDunningDocuments } from './dunning-documents';

interface InvoiceDetails {
  readonly view: InvoiceView;
  readonly patients: readonly PatientModel[];
  readonly dunningLetters: ReturnType<typeof getDunningDocuments>;
}

/** An invoice or a credit note in full, with its dunning letters. It reloads after a payment. */
@Component({
  selector: 'kal-invoice-details-dialog',
  imports: [
    CurrencyPipe,
    InvoiceNamePipe,
    KuiAlertComponent,
    KuiCardComponent,
    KuiDetailsButtonComponent,
    KuiDetailsComponentComponent,
    KuiDetailsContentComponent,
    KuiDetailsHeaderComponent,
    KuiDetailsListComponent,
    KuiDetailsListContentComponent,
    KuiDetailsListHeaderComponent,
    KuiDialogComponent,
    KuiHeaderPatientDirective,
    KuiHeaderVeterinarianDirective,
    KuiHeadlineComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
    LoadedComponent,
    PatientBarComponent,
    TranslatePipe,
    VeterinarianBarComponent,
  ],
  templateUrl: './invoice-details-dialog.html',
})
export class InvoiceDetailsDialogComponent extends DialogBase {
  private readonly financesService = inject(FinancesService);
  private readonly patientService = inject(PatientService);
  private readonly documentViewerService = inject(DocumentViewerService);
  private readonly openDialog = dialogOpener();

  readonly invoiceViewModel = input.required<InvoiceView>();

  protected readonly invoiceStateInformation = invoiceStateInformation;
  protected readonly pendingNoticeKey = pendingNoticeKey;
  /** The key of `details`, so that each change drops the outdated invoice and loads it again. */
  private readonly latestChange = toSignal(
    inject(ApplicationStateService).getObservableEvent(InvoiceStateChangedEvent),
  );
  protected readonly details: LoadedData<InvoiceDetails, InvoiceStateChangedEvent | undefined> =
    new LoadedData(async (change) => {
      const isReload = change || this.details.value();
      const view = isReload ? await this.fetchInvoice() : this.invoiceViewModel();
      const { patientIds } = view.mostRecent.invoice;
      const patients = patientIds.length
        ? await this.patientService.getPatientsWithFilter(patientIds)
        : [];
      return { view, patients, dunningLetters: getDunningDocuments(view) };
    }, this.latestChange).keepCurrent();

  protected pay({ veterinarian, mostRecent }: InvoiceView): void {
    void this.openDialog(loadPaymentDialog, () => ({ veterinarian, invoice: mostRecent.invoice }));
  }

  protected openDocument(title: string, document: DocumentDto | null): void {
    if (document) this.documentViewerService.show({ title, document });
  }

  private async fetchInvoice(): Promise<InvoiceView> {
    const known = this.invoiceViewModel();
    const { invoiceNumber, veterinarianId } = known.mostRecent.invoice;
    return new InvoiceView(
      await this.financesService.getInvoice(invoiceNumber, veterinarianId),
      known.veterinarian,
      known.onlinePaymentFeatureAvailableForUserAndVeterinarian,
    );
  }
}
