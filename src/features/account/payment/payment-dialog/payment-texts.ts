import { inject } from '@angular/core';
import type { InvoiceDto } from '#api/finances';
import type { CreditCardDto, SepaDebitDto } from '#api/online-payment';
import type { VeterinarianDto } from '#api/veterinarian';
import { boldParameter } from '#base/bold-parameter';
import type { TranslationParameter } from '#base/translation-parameter';
import { LanguageService } from '#i18n/language-service';
import { CurrencyPipe } from '#shared/pipes/currency-pipe';
import { CreditCardExpirationPipe } from '#shared/pipes/payment-source-pipes';
import { isCard, type SavedSource } from '../saved-sources';

function describeCard(card: CreditCardDto): string {
  // Angular's `TitleCasePipe` would bring its 2 kB of letter ranges into the first screen's code.
  const brand = card.brand.toLowerCase().replace(/(^|\s)\S/g, (start) => start.toUpperCase());
  const expiry = new CreditCardExpirationPipe().transform(card);
  return `${brand}\u00a0**********${card.last4}\u00a0(${expiry})`;
}

export function maskedIban({ country, last4 }: SepaDebitDto): string {
  return `${country}** ******** ******${last4}`;
}

/**
 * Non-breaking spaces keep the source on one line. On a screen too narrow for that, or with larger text, the line would
 * break within a number, so there it may break after them.
 */
function sourceParameter(name: string, source: string): TranslationParameter {
  const { text } = boldParameter(name, source);
  return { name, text: text.replaceAll('\u00a0', '\u00a0<wbr class="min-[22rem]:hidden">') };
}

/** The sentences that tell the owner what is paid, to whom and from which source. */
export class PaymentTexts {
  private readonly languageService = inject(LanguageService);
  private readonly currency = new CurrencyPipe();

  constructor(
    private readonly invoice: () => InvoiceDto,
    private readonly veterinarian: () => VeterinarianDto,
  ) {}

  /** Markup. */
  confirmation(source: SavedSource): string {
    return isCard(source)
      ? this.languageService.translate(
          'kalmio.ui.dashboard.finances.finances-payment-process-payment-summary-credit-card.text',
          [...this.payment(), sourceParameter('CREDITCARD_INFORMATION', describeCard(source))],
        )
      : this.languageService.translate(
          'kalmio.ui.dashboard.finances.finances-payment-process-payment-summary-debit-card.text',
          [
            ...this.payment(),
            sourceParameter('SEPA_INFORMATION', maskedIban(source).replaceAll(' ', '\u00a0')),
          ],
        );
  }

  /** Markup. */
  success(): string {
    return this.languageService.translate(
      'kalmio.ui.dashboard.finances.finances-payment-process-payment-success.payment-information-text',
      this.payment(),
    );
  }

  /** Markup. It names no payer: after a lost answer, nobody knows whose payment it was. */
  alreadyPaid(): string {
    return this.languageService.translate(
      'kalmio.ui.dashboard.finances.finances-payment-process.already-paid.text',
      this.payment(),
    );
  }

  /** The direct-debit mandate as plain text; empty for a card. */
  mandate(source: SavedSource): string {
    if (isCard(source)) return '';
    const { clinicName, address } = this.veterinarian();
    const town = `${address?.postalCode ?? ''} ${address?.city ?? ''}`.trim();
    const lines = [clinicName, address?.streetHouseNumber, town, address?.state];
    return this.languageService.translate(
      'kalmio.ui.dashboard.finances.finances-payment-process-payment-source-selection.debit-cards-information-text',
      [{ name: 'veterinarian_address', text: lines.filter(Boolean).join(', ') }],
    );
  }

  amount(): string {
    const { grossAmount, paidAmount, currencyAsIso4217 } = this.invoice();
    return this.currency.transform(grossAmount - paidAmount, currencyAsIso4217);
  }

  private payment() {
    return [
      boldParameter('PAYMENT_AMOUNT', this.amount()),
      // With a common hyphen, a line would break within the number.
      boldParameter('INVOICE_NUMBER', this.invoice().invoiceNumber.replaceAll('-', '\u2011')),
      boldParameter('VETERINARIAN_CLINIC_NAME', this.veterinarian().clinicName),
    ];
  }
}
