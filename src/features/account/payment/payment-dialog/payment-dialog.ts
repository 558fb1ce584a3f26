import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import type { InvoiceDto } from '#api/finances';
import { quietly } from '#api/quiet-requests';
import type { VeterinarianDto } from '#api/veterinarian';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { OnlinePaymentService } from '#core/contracts/online-payment-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import { KuiAlertComponent } from '#design-system/alert/alert';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { KuiIllustrationComponent } from '#design-system/illustration/illustration';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { TranslatePipe } from '#i18n/translate-pipe';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { type DialogFile, dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import type { AddSourceDialog } from '../add-source/add-source-dialog';
import { loadAddBankAccountDialog, loadAddCardDialog } from '../payment-dialogs';
import { type RefusalReason, RefusalTextPipe } from '../provider/refusal-text-pipe';
import type { SavedSource } from '../saved-sources';
import { OfferedSources } from './offered-sources';
import { PaymentProcess } from './payment-process';
import { PaymentTexts } from './payment-texts';
import { SourceSelectionComponent } from './source-selection';

const TITLES = {
  PaymentSourceSelection:
    'kalmio.ui.dashboard.finances.finances-payment-process.headline-payment-source-selection',
  PaymentConfirmation:
    'kalmio.ui.dashboard.finances.finances-payment-process.headline-payment-summary',
  PaymentSuccess: 'kalmio.ui.dashboard.finances.finances-payment-process.headline-success',
  PaymentError:
    'kalmio.ui.dashboard.finances.finances-payment-process.payment-not-possible.headline',
  PaymentNotPossible:
    'kalmio.ui.dashboard.finances.finances-payment-process.payment-not-possible.headline',
} as const;
type PaymentDialogState = keyof typeof TITLES;

/** Pays an invoice: the choice of a source, a summary to confirm, and the result. */
@Component({
  selector: 'kal-payment-dialog',
  imports: [
    KuiAlertComponent,
    KuiButtonComponent,
    KuiDialogComponent,
    KuiIllustrationComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    RefusalTextPipe,
    SavingFailedComponent,
    SourceSelectionComponent,
    TranslatePipe,
  ],
  templateUrl: './payment-dialog.html',
})
export default class PaymentDialogComponent extends DialogBase {
  private readonly onlinePaymentService = inject(OnlinePaymentService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly openDialog = dialogOpener();
  private readonly process = new PaymentProcess();

  readonly invoice = input.required<InvoiceDto>();
  readonly veterinarian = input.required<VeterinarianDto>();

  protected readonly texts = new PaymentTexts(this.invoice, this.veterinarian);
  /** Fails only when a request does; a refusal is a result. */
  protected override readonly saving = new SaveState({ overlay: false });

  /** Grows when a dialog that adds a source closes. Nothing can be chosen until the sources have loaded anew. */
  private readonly sourcesRevision = signal(0);
  protected readonly offer = new LoadedData(() => this.loadOffer(), this.sourcesRevision);

  protected readonly paymentSourceId = signal('');
  protected readonly chosen = computed(() =>
    this.offer.value()?.sources.find(this.paymentSourceId()),
  );

  protected readonly state = linkedSignal<PaymentDialogState>(() =>
    this.offer.value()?.isPayable === false ? 'PaymentNotPossible' : 'PaymentSourceSelection',
  );
  protected readonly title = computed(() => TITLES[this.state()]);
  protected readonly refusal = signal<RefusalReason | undefined>(undefined);
  private wasPaymentRequested = false;
  private readonly wasAnswerLost = signal(false);
  /** Without this warning, the failure of a later attempt would read as "still unpaid". */
  protected readonly mayBePaidAlready = computed(
    () => this.wasAnswerLost() && ['PaymentError', 'PaymentNotPossible'].includes(this.state()),
  );

  override close(): void {
    if (this.wasPaymentRequested) this.announceChange();
    super.close();
  }

  override navigate(): void {
    if (this.state() !== 'PaymentConfirmation') this.close();
    else this.state.set('PaymentSourceSelection');
  }

  protected onAddDebitCard(): Promise<void> {
    return this.addSource(loadAddBankAccountDialog);
  }

  protected onAddCreditCard(): Promise<void> {
    return this.addSource(loadAddCardDialog);
  }

  protected async payNow(source: SavedSource): Promise<void> {
    await this.saving.run(async () => this.state.set(await this.handlePaymentProcess(source)));
    if (this.saving.hasFailed()) this.wasAnswerLost.set(true);
    // `closeAll` removes a dialog without calling `close`.
    if (this.destroyRef.destroyed) this.announceChange();
  }

  private announceChange(): void {
    this.applicationStateService.raiseEventSpecific(new InvoiceStateChangedEvent());
  }

  private async handlePaymentProcess(source: SavedSource): Promise<PaymentDialogState> {
    const { id } = this.invoice();
    this.wasPaymentRequested = true;
    const isStillPayable = () => quietly(() => this.process.isPayable(id)).catch(() => true);
    // Another device may have paid the invoice, or an unanswered request: after one, only a clear answer will do.
    const isPayable = this.wasAnswerLost() ? this.process.isPayable(id) : isStillPayable();
    if (!(await isPayable)) return 'PaymentNotPossible';
    const refusal = await this.process.pay(id, source);
    if (!refusal) return 'PaymentSuccess';
    // When an answer is lost, the browser repeats the request by itself, and an invoice that is paid is refused.
    // If nobody can tell, the refusal is what the owner has to know.
    if (!(await isStillPayable())) {
      this.wasAnswerLost.set(true);
      return 'PaymentNotPossible';
    }
    this.refusal.set(refusal);
    return 'PaymentError';
  }

  private async loadOffer() {
    const [options, isPayable] = await Promise.all([
      this.onlinePaymentService.getOnlinePaymentOptions(),
      this.process.isPayable(this.invoice().id),
    ]);
    return { sources: new OfferedSources(options), isPayable };
  }

  private async addSource(load: DialogFile<AddSourceDialog>): Promise<void> {
    const dialog = await this.openDialog(load);
    dialog?.events.paymentSourceAdded.subscribe((id) => this.paymentSourceId.set(id));
    // A source can be there also after a failure: when the answer was lost.
    dialog?.events.onClose.subscribe(() => this.sourcesRevision.update((revision) => revision + 1));
  }
}
