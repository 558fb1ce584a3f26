/*
 * Leads through paying one invoice as a small state machine. Loading the offer brings the saved
 * sources together with the present invoice and can send the dialog straight to an ending. "Pay
 * now" looks at the invoice again before requesting money, and once more after a refusal. The
 * signal `due` holds the one invoice that texts and payment share, while `wasPaymentRequested` and
 * `wasAnswerLost` remember across attempts what may have happened already.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import type { InvoiceDto } from '#api/finances';
import { quietly, sendVerified } from '#api/quiet-requests';
import { OutcomeUnknownError } from '#api/request-failures';
import type { VeterinarianDto } from '#api/veterinarian';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { FinancesService } from '#core/contracts/finances-service';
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
import { Refusal } from '#shared/save-state/refusal';
import { SaveState } from '#shared/save-state/save-state';
import { SavingFailedComponent } from '#shared/save-state/saving-failed';
import type { AddSourceDialog } from '../add-source/add-source-dialog';
import { loadAddBankAccountDialog, loadAddCardDialog } from '../payment-dialogs';
import { RefusalTextPipe } from '../provider/refusal-text-pipe';
import type { SavedSource } from '../saved-sources';
import { OfferedSources } from './offered-sources';
import { PaymentProcess, type PaymentRefusal } from './payment-process';
import { PaymentTexts } from './payment-texts';
import { SourceSelectionComponent } from './source-selection';

/**
 * The keys double as the dialog's states, because the type below is derived from them: a new state
 * needs a title here to compile.
 */
const TITLES = {
  PaymentSourceSelection:
    'kalmio.ui.dashboard.finances.finances-payment-process.headline-payment-source-selection',
  PaymentConfirmation:
    'kalmio.ui.dashboard.finances.finances-payment-process.headline-payment-summary',
  PaymentSuccess: 'kalmio.ui.dashboard.finances.finances-payment-process.headline-success',
  AlreadyPaid: 'kalmio.ui.dashboard.finances.finances-payment-process.already-paid.headline',
  PaymentError:
    'kalmio.ui.dashboard.finances.finances-payment-process.payment-not-possible.headline',
  PaymentNotPossible:
    'kalmio.ui.dashboard.finances.finances-payment-process.payment-not-possible.headline',
} as const;
type PaymentDialogState = keyof typeof TITLES;

interface Due {
  readonly invoice: InvoiceDto;
  /** How the dialog ends when the invoice can't be paid. */
  readonly ending?: PaymentDialogState;
}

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
  private readonly financesService = inject(FinancesService);
  private readonly applicationStateService = inject(ApplicationStateService);
  private readonly openDialog = dialogOpener();
  private readonly process = new PaymentProcess();

  readonly invoice = input.required<InvoiceDto>();
  readonly veterinarian = input.required<VeterinarianDto>();

  /**
   * Without an overlay, which would take the focus from the provider's frame during the
   * authentication.
   */
  protected override readonly saving = new SaveState({ overlay: false });

  /** Grows when a dialog that adds a source closes. Nothing can be chosen until the sources have loaded anew. */
  private readonly sourcesRevision = signal(0);
  protected readonly offer = new LoadedData(() => this.loadOffer(), this.sourcesRevision);

  /** What the texts show, and what is paid. The opener may have loaded its invoice long ago. */
  private readonly due = linkedSignal(() => this.offer.value()?.invoice ?? this.invoice());
  /**
   * Receives the signals, not their values, so the texts follow when `due` is replaced.
   */
  protected readonly texts = new PaymentTexts(this.due, this.veterinarian);

  /**
   * Empty until a source is chosen or added, which makes `chosen` start as the favourite.
   */
  protected readonly paymentSourceId = signal('');
  protected readonly chosen = computed(() =>
    this.offer.value()?.sources.find(this.paymentSourceId()),
  );

  /**
   * Set by hand along the way, but a newly loaded offer resets it to that offer's ending or to the
   * selection.
   */
  protected readonly state = linkedSignal<PaymentDialogState>(
    () => this.offer.value()?.ending ?? 'PaymentSourceSelection',
  );
  protected readonly title = computed(() => TITLES[this.state()]);
  /** Of the chosen source. */
  protected readonly refusal = linkedSignal<SavedSource | undefined, PaymentRefusal | undefined>({
    source: this.chosen,
    // Another chosen source drops the refusal, which `handlePaymentProcess` sets by hand.
    computation: () => undefined,
  });
  /**
   * Set at the start of an attempt and never reset, so closing announces a change even when the
   * checks stopped the request.
   */
  private wasPaymentRequested = false;
  /**
   * Stays true once set: a later refusal doesn't undo an earlier attempt that may have been
   * booked. It also makes the next attempt demand proof that the invoice is open.
   */
  private readonly wasAnswerLost = signal(false);
  /** Without this warning, the failure of a later attempt would read as "still unpaid". */
  protected readonly mayBePaidAlready = computed(
    () => this.wasAnswerLost() && ['PaymentError', 'PaymentNotPossible'].includes(this.state()),
  );

  override close(): void {
    // Another device may have paid: whoever opened this dialog still shows the invoice as open.
    if (this.wasPaymentRequested || this.state() === 'AlreadyPaid') this.announceChange();
    super.close();
  }

  /**
   * Going back from the summary leaves `paymentSourceId` alone, so the earlier choice is still
   * selected.
   */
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
    // The state changes only when the process returns. If it throws, the error is kept in `saving`
    // and the summary stays for another press.
    await this.saving.run(async () => this.state.set(await this.handlePaymentProcess(source)));
    if (this.saving.error() instanceof OutcomeUnknownError) this.wasAnswerLost.set(true);
    // `closeAll` removes a dialog without calling `close`.
    if (this.destroyRef.destroyed) this.announceChange();
  }

  private announceChange(): void {
    this.applicationStateService.raiseEventSpecific(new InvoiceStateChangedEvent());
  }

  private async handlePaymentProcess(source: SavedSource): Promise<PaymentDialogState> {
    this.wasPaymentRequested = true;
    const wasAnswerLost = this.wasAnswerLost();
    // With no lost answer, a failed look leaves `present` undefined, and the payment goes ahead
    // with the invoice shown.
    const present = await quietly(() => this.loadDue(wasAnswerLost)).catch((error: unknown) => {
      // An unanswered request may have paid the invoice: after one, only a clear answer will do.
      if (wasAnswerLost) throw new OutcomeUnknownError('still unclear', { cause: error });
      return undefined;
    });
    // An ending means paid or not payable, so it must return before anything is charged.
    if (present?.ending) return present.ending;
    if (present) this.showDue(present.invoice);

    // Read after `showDue`, so that the request is for the invoice just loaded and not the one
    // shown before.
    const { id } = this.due();
    // The first function pays, the second looks at what became of the invoice. A refusal is an
    // ordinary result here, not an exception, and is followed up below.
    const result = await sendVerified<PaymentDialogState>(
      async () => {
        const refusal = await this.process.pay(id, source);
        if (!refusal) return 'PaymentSuccess';
        this.refusal.set(refusal);
        return 'PaymentError';
      },
      async () => (await this.loadDue(true)).ending,
    );
    const state = result === 'PaymentError' ? await this.lookAfterRefusal() : result;
    // The invoice was payable or unchecked before the request. If it no longer is, without being
    // marked as paid, this very request may have paid it.
    if (state === 'PaymentNotPossible') this.wasAnswerLost.set(true);
    return state;
  }

  /** When an answer is lost, the browser repeats the request by itself, and an invoice that is paid is refused. */
  private async lookAfterRefusal(): Promise<PaymentDialogState> {
    const after = await quietly(() => this.loadDue(true)).catch(() => undefined);
    // A look that worked decides, and an invoice still open means a plain error. If the look
    // failed, the refusal stands, unless it could itself mean that the invoice is paid.
    if (after || !this.refusal()?.mayBePaid) return after?.ending ?? 'PaymentError';
    throw new OutcomeUnknownError('refused, but perhaps as already paid');
  }

  /** Throws when the owner has agreed to another amount. */
  private showDue(invoice: InvoiceDto): void {
    // Read before `due` is set, as the texts follow it. With 100 agreed and 60 now due, the
    // attempt stops but 60 is shown; the next press compares 60 with 60 and goes on.
    const agreedAmount = this.texts.amount();
    this.due.set(invoice);
    if (this.texts.amount() !== agreedAmount) {
      const text = 'kalmio.ui.dashboard.finances.finances-payment-process.amount-changed';
      throw new Refusal([{ text, level: 'warning' }]);
    }
  }

  /** An invoice that can't be loaded counts as unchanged. With `needsProof`, this throws instead. */
  private async loadDue(needsProof = false): Promise<Due> {
    const shown = this.due();
    // Both questions are asked at once. The fallback covers the invoice only; a rejection by
    // `isPayable` is left to the caller.
    const [isPayable, { mostRecent, all }] = await Promise.all([
      this.process.isPayable(shown.id),
      quietly(() =>
        this.financesService.getInvoice(shown.invoiceNumber, shown.veterinarianId),
      ).catch((error: unknown) => {
        if (needsProof) throw error;
        return { mostRecent: shown, all: [shown] };
      }),
    ]);
    // Either sign is enough: paid in full, say 120 of 120, or the flag on one entry, which can be
    // there before the amount is.
    const isPaid =
      mostRecent.paidAmount >= mostRecent.grossAmount ||
      all.some(({ alreadyPaidViaKalmio }) => alreadyPaidViaKalmio);
    // Comes before `isPayable` is considered, so a paid invoice ends as paid even where the
    // availability check objects too.
    if (isPaid) return { invoice: mostRecent, ending: 'AlreadyPaid' };
    return { invoice: mostRecent, ending: isPayable ? undefined : 'PaymentNotPossible' };
  }

  private async loadOffer() {
    const [options, due] = await Promise.all([
      this.onlinePaymentService.getOnlinePaymentOptions(),
      this.loadDue(),
    ]);
    // Carries `invoice` and `ending` along with the sources, so `due` and `state` are renewed by
    // the same load.
    return { sources: new OfferedSources(options), ...due };
  }

  private async addSource(load: DialogFile<AddSourceDialog>): Promise<void> {
    const dialog = await this.openDialog(load);
    // Only the identifier is kept, so the new source becomes the chosen one once a reloaded offer
    // contains it.
    dialog?.events.paymentSourceAdded.subscribe((id) => this.paymentSourceId.set(id));
    // A source can be there also after a failure: when the answer was lost.
    dialog?.events.onClose.subscribe(() => this.sourcesRevision.update((revision) => revision + 1));
  }
}
