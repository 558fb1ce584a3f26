/*
 * Shows an invoice or credit note that the caller already has, and fetches it again so that the
 * dialog follows its state. The passed view supplies the first content, the keys for the request
 * and the parts that the answer lacks. An invoice state event triggers a further load, which is
 * how a payment started from here finds its way back. The patients are loaded separately, and the
 * functions for titles, notices and letters are exposed as fields for the template.
 */
import { Component, inject, input } from '@angular/core';
import type { DocumentDto } from '#api/shared-records';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { FinancesService } from '#core/contracts/finances-service';
import { PatientService } from '#core/contracts/patient-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import { InvoiceView } from '#core/models/finances/invoice-view';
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
export default class InvoiceDetailsDialogComponent extends DialogBase {
  private readonly financesService = inject(FinancesService);
  private readonly patientService = inject(PatientService);
  private readonly documentViewerService = inject(DocumentViewerService);
  /**
   * Like the inject calls around it, this has to run while the component is being constructed.
   */
  private readonly openDialog = dialogOpener();

  /**
   * The version known to the opener. It may be older than what the latest load has brought, so it
   * is the starting point and not the current state.
   */
  readonly invoiceViewModel = input.required<InvoiceView>();

  /**
   * This and the two other function fields make imported functions callable from the template,
   * which can reach class members alone.
   */
  protected readonly invoiceStateInformation = invoiceStateInformation;
  protected readonly pendingNoticeKey = pendingNoticeKey;
  /**
   * The input is handed over as a signal and not read here, because reading a required input
   * before it is bound throws. It acts as the key of the load, and startWith turns the known view
   * into the first value, so there is content before the answer arrives. The event then causes a
   * reload that keeps the current value meanwhile.
   */
  protected readonly latest = new LoadedData(() => this.fetchInvoice(), this.invoiceViewModel)
    .startWith((known) => known)
    .keepCurrent(inject(ApplicationStateService).getObservableEvent(InvoiceStateChangedEvent));
  /**
   * Takes the patient ids from the passed view, not from the reloaded one, so this request need
   * not wait for the invoice. Missing ids become an empty array.
   */
  protected readonly patients = new LoadedData(() =>
    this.patientService.getPatientsWithFilter(
      this.invoiceViewModel().mostRecent.invoice.patientIds ?? [],
    ),
  );
  protected readonly getDunningDocuments = getDunningDocuments;

  /**
   * Takes the view as an argument, so the caller decides which version is paid; the dialog
   * receives its most recent invoice. The result is discarded, as a payment is reported through
   * the event.
   */
  protected pay({ veterinarian, mostRecent }: InvoiceView): void {
    void this.openDialog(loadPaymentDialog, () => ({ veterinarian, invoice: mostRecent.invoice }));
  }

  protected openDocument(title: string, document: DocumentDto | null): void {
    // A document may be null, and the call then does nothing.
    if (document) this.documentViewerService.show({ title, document });
  }

  /**
   * Loads the invoice by its number together with its practice's id. A failed request rejects the
   * promise, which passes to the LoadedData that called this.
   */
  private async fetchInvoice(): Promise<InvoiceView> {
    const known = this.invoiceViewModel();
    const { invoiceNumber, veterinarianId } = known.mostRecent.invoice;
    // The answer covers just the invoice's versions. The practice and the online payment flag are
    // carried over from the known view, and without them the new view could not tell whom to pay
    // or whether paying online is offered.
    return new InvoiceView(
      await this.financesService.getInvoice(invoiceNumber, veterinarianId),
      known.veterinarian,
      known.onlinePaymentFeatureAvailableForUserAndVeterinarian,
    );
  }
}
