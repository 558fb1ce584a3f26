/*
 * Creates invoices with a PDF and keeps each as a growing list of versions. `addInvoice` stores
 * the first version both as `mostRecent` and as the only entry of `all`, and `addInvoiceVersion`
 * appends a changed copy of the latest one. `findInvoice` looks through all versions, so the
 * identifier of an outdated version still leads to its invoice.
 */
import type { InvoiceDto, InvoiceVersionsDto } from '#api/finances';
import { DunningState } from '#core/models/type-identifiers/dunning-state';
import { instant } from './clock.ts';
import { addPdf } from './documents.ts';
import type { Owner } from './owner.ts';
import { findPractice } from './practices.ts';
import type { World } from './world.ts';

/** What is charged, in cents. */
export type InvoiceItem = readonly [description: string, cents: number];

interface InvoiceDraft {
  readonly invoiceNumber: string;
  readonly createdUtc: string;
  readonly veterinarianId: string;
  readonly patientIds: string[];
  readonly items: readonly InvoiceItem[];
  readonly state?: Partial<InvoiceDto>;
}

const TEXTS = {
  en: { locale: 'en-GB', invoice: 'Invoice', creditNote: 'Credit note', total: 'Total' },
  de: { locale: 'de-DE', invoice: 'Rechnung', creditNote: 'Gutschrift', total: 'Summe' },
};

export function addInvoice(
  world: World,
  owner: Owner,
  { items, state, ...draft }: InvoiceDraft,
): InvoiceVersionsDto {
  // Adding whole cents avoids the rounding errors of fractions; the division by 100 comes last.
  // Items of 4550 and -550 give 4000, hence a gross amount of 40.
  const cents = items.reduce((sum, [, amount]) => sum + amount, 0);
  // An unknown practice gets English texts. The language affects labels and number format, but the
  // currency stays the euro.
  const texts = TEXTS[findPractice(draft.veterinarianId)?.language ?? 'en'];
  const formatter = new Intl.NumberFormat(texts.locale, { style: 'currency', currency: 'EUR' });
  const line = ([text, amount]: InvoiceItem) => `${text}\t${formatter.format(amount / 100)}`;
  // A total below zero makes this a credit note; a total of exactly 0 is still titled as an
  // invoice.
  const document = addPdf(world, owner, draft, {
    headline: `${cents < 0 ? texts.creditNote : texts.invoice} ${draft.invoiceNumber}`,
    lines: [...items.map(line), '', line([texts.total, cents])],
  });
  // `state` is spread last and may replace any field, even the computed amount. The PDF has been
  // made by then and does not reflect it.
  const invoice: InvoiceDto = {
    id: world.newId(),
    ...draft,
    invoiceDate: draft.createdUtc,
    mentionedVeterinarianIds: [],
    grossAmount: cents / 100,
    paidAmount: 0,
    currencyAsIso4217: 'EUR',
    alreadyPaidViaKalmio: false,
    lastPaymentSuccessful: null,
    paymentWasReceivedByVet: false,
    canceled: false,
    dunningStateId: DunningState.None,
    dunningStateResourceKey: 'kalmio.dunningstate.none',
    isDunningLetter: false,
    attachedMessage: null,
    document,
    ...state,
  };
  const versions = { mostRecent: invoice, all: [invoice] };
  world.invoices.of(owner).push(versions);
  return versions;
}

/** An invoice is immutable: each change adds a new version. */
export function addInvoiceVersion(
  world: World,
  invoice: InvoiceVersionsDto,
  change: Partial<InvoiceDto>,
): InvoiceDto {
  // A new object is built, so the former version stays unchanged in `all`. The first version's
  // document is restored and the dunning mark cleared, so that neither carries over from a dunning
  // letter unless `change` sets it.
  invoice.mostRecent = {
    ...invoice.mostRecent,
    id: world.newId(),
    createdUtc: instant(Date.now()),
    isDunningLetter: false,
    document: invoice.all[0].document,
    ...change,
  };
  invoice.all.push(invoice.mostRecent);
  return invoice.mostRecent;
}

/** The invoice of which this is one version. */
export const findInvoice = (
  world: World,
  owner: Owner,
  versionId: string,
): InvoiceVersionsDto | undefined =>
  world.invoices.of(owner).find(({ all }) => all.some(({ id }) => id === versionId));
