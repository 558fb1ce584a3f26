/*
 * Checks the state of a single invoice version first, then what a view concludes from all versions
 * of an invoice: whether it can be paid, whether a payment is in progress, and which document to
 * open. Every invoice starts as an open one over 100, and a case names only the fields that
 * differ.
 */
import type { InvoiceDto } from '#api/finances';
import type { DocumentDto } from '#api/shared-records';
import type { VeterinarianDto } from '#api/veterinarian';
import { DunningState } from '../type-identifiers/dunning-state';
import { InvoiceDisplayState } from './invoice-display-state';
import { InvoiceStateModel } from './invoice-state-model';
import { InvoiceView } from './invoice-view';

const practice = { isActive: true } as VeterinarianDto;
/**
 * The given fields come last and so replace the defaults.
 */
const invoice = (fields: Partial<InvoiceDto>) =>
  ({ grossAmount: 100, paidAmount: 0, dunningStateId: DunningState.None, ...fields }) as InvoiceDto;
const document = {} as DocumentDto;
const { Level1, Level2, DeferredPayment } = DunningState;

describe('InvoiceStateModel', () => {
  it.each<
    [string, Partial<InvoiceDto>, keyof typeof InvoiceDisplayState, Partial<InvoiceStateModel>]
  >([
    ['open', {}, 'Invoice', { outstandingBalance: 100, hasNothingPaid: true }],
    ['free of charge', { grossAmount: 0 }, 'InvoicePaid', { isPaid: true }],
    ['partly paid', { paidAmount: 40 }, 'InvoicePartiallyPaid', { isPartlyPaid: true }],
    [
      'partly paid, with a reminder',
      { paidAmount: 40, dunningStateId: Level2 },
      'InvoiceDunningLevel2',
      { isPartlyPaid: true, hasDunningLevel: true },
    ],
    [
      'paid after a reminder',
      { paidAmount: 100, dunningStateId: Level2 },
      'InvoicePaid',
      { hasDunningLevel: false },
    ],
    ['paid here, not yet booked', { alreadyPaidViaKalmio: true }, 'InvoicePending', {}],
    [
      'paid here, and returned by the bank',
      { alreadyPaidViaKalmio: true, lastPaymentSuccessful: false },
      'Invoice',
      {},
    ],
    [
      'paid here, with a reminder',
      { alreadyPaidViaKalmio: true, dunningStateId: Level1 },
      'InvoiceDunningLevel1',
      {},
    ],
    ['deferred', { dunningStateId: DeferredPayment }, 'Invoice', { hasDunningLevel: false }],
    [
      'paid, then cancelled',
      { paidAmount: 100, canceled: true },
      'InvoiceCanceled',
      { isPaid: true },
    ],
    [
      'a credit note',
      { grossAmount: -50, paidAmount: -50 },
      'CreditNote',
      { creditNoteConsumed: true, isPaid: false },
    ],
    ['a cancelled credit note', { grossAmount: -50, canceled: true }, 'CreditNoteCanceled', {}],
  ])('shows the state of an invoice that is %s', (_, fields, state, flags) => {
    // The table names states by key, which is turned into its number here. Flags that a case
    // leaves out are not compared.
    const expected = { state: InvoiceDisplayState[state], ...flags };
    expect(new InvoiceStateModel(invoice(fields), practice)).toMatchObject(expected);
  });
});

describe('InvoiceView', () => {
  // Expects the newest version first, because the first one becomes `mostRecent`.
  const view = (versions: Partial<InvoiceDto>[], veterinarian = practice, isFeatureOn = true) => {
    const all = versions.map(invoice);
    return new InvoiceView({ mostRecent: all[0], all }, veterinarian, isFeatureOn);
  };

  it('offers payment only for what can and should be paid', () => {
    expect(view([{}]).paymentIsPossible).toBe(true);
    expect(view([{}], { isActive: false } as VeterinarianDto).paymentIsPossible).toBe(false);
    expect(view([{}], practice, false).paymentIsPossible).toBe(false);
    // The newest version is not cancelled; an older one that is suffices to rule out payment.
    expect(view([{}, { canceled: true }]).paymentIsPossible).toBe(false);
    expect(view([{ grossAmount: -50 }]).shouldBePaid).toBe(false);
  });

  it('tells how a payment went', () => {
    const underWay = {
      isPaymentPending: true,
      shouldBePaid: false,
      userDidPayViaKalmioAndPaymentNotReceivedByVetYet: true,
    };
    // The flag of the payment sits on the older version only, so the view has to look past the
    // newest.
    expect(view([{}, { alreadyPaidViaKalmio: true }])).toMatchObject(underWay);
    const received = view([{ alreadyPaidViaKalmio: true }, { paymentWasReceivedByVet: true }]);
    expect(received.userDidPayViaKalmioAndPaymentNotReceivedByVetYet).toBe(false);
    // A null result means that no failure is known, so it must not be reported as one.
    const failed = (lastPaymentSuccessful: boolean | null) =>
      view([{ lastPaymentSuccessful }]).userDidPayViaKalmioAndPaymentFailed;
    expect([failed(false), failed(null)]).toEqual([true, false]);
  });

  // Building blocks for the histories below. Each is one version, and carries nothing over from
  // the version before it unless it is spread in.
  const paid = { alreadyPaidViaKalmio: true, lastPaymentSuccessful: true };
  const failed = { lastPaymentSuccessful: false };
  const reminder = { dunningStateId: Level1, isDunningLetter: true };
  const booked = { paidAmount: 100, paymentWasReceivedByVet: true };
  // Paid in full without the flag of a payment made here, so on its own it starts no pending
  // payment.
  const atDesk = { paidAmount: 100 };
  // The total rises from 100 to 150 with 100 paid, which leaves 50 that a new payment can be for.
  const grown = { ...atDesk, grossAmount: 150 };
  // Leaves 5 open: 105 in total against 100 paid. The earlier payment still counts as booked, so
  // the fee must not make it look pending again.
  const withFee = { ...reminder, grossAmount: 105, paidAmount: 100 };

  // Each history reads from oldest to newest. Order matters: a failure after a payment ends it,
  // while a payment after a failure is in progress.
  it.each<[what: string, isPaymentPending: boolean, changes: Partial<InvoiceDto>[]]>([
    ['crossed by reminders', true, [paid, reminder, reminder]],
    ['returned by the bank before two reminders', false, [paid, failed, reminder, reminder]],
    ['received, but not yet booked', true, [paid, { paymentWasReceivedByVet: true }, reminder]],
    ['made after one that failed', true, [failed, reminder, paid, reminder]],
    ['made after a booked one was returned', true, [paid, booked, failed, paid, reminder]],
    ['of the rest', true, [{ paidAmount: 40 }, { ...paid, paidAmount: 40 }, { paidAmount: 40 }]],
    ['of what came after all was paid', true, [atDesk, grown, { ...grown, ...paid }]],
    ['booked', false, [paid, booked]],
    ['booked, before the total has grown', false, [paid, booked, { ...booked, grossAmount: 120 }]],
    ['booked, but for the fee of a reminder that crossed it', false, [paid, reminder, withFee]],
    ['booked at once, but for a fee', false, [{}, { ...paid, ...booked }, withFee]],
    ['booked in the first version, but for a fee', false, [{ ...paid, ...booked }, withFee]],
    ['cancelled with its invoice', false, [paid, { canceled: true }]],
  ])('tells whether a payment is in progress: %s', (_, isPaymentPending, changes) => {
    // Gives each version its own day, the first being 2025-03-01. The single digit after the zero
    // limits a history to nine versions.
    const oldestFirst = changes.map((change, day) => ({
      ...change,
      createdUtc: `2025-03-0${day + 1}`,
    }));
    // Reversed, since `view` takes the newest version first.
    expect(view(oldestFirst.toReversed())).toMatchObject({ isPaymentPending });
  });

  it('opens the latest document that is no reminder', () => {
    // Out of date order on purpose, so position cannot decide. 'empty' is the latest but has no
    // document, and 'reminder' is a dunning letter; of the remaining two, 'second' is a day later
    // than 'first'.
    const versions = [
      { id: 'reminder', isDunningLetter: true, document, createdUtc: '2025-03-03T00:00:00Z' },
      { id: 'first', document, createdUtc: '2025-03-01T00:00:00Z' },
      { id: 'second', document, createdUtc: '2025-03-02T00:00:00Z' },
      { id: 'empty', document: null, createdUtc: '2025-03-04T00:00:00Z' },
    ];
    const opened = (all: Partial<InvoiceDto>[]) =>
      view(all).latestInvoiceOrCreditNoteWithDocumentIfAvailable?.invoice.id;
    expect(opened(versions)).toBe('second');
    // With the reminder alone there is nothing to open, and no fallback to its document.
    expect(opened(versions.slice(0, 1))).toBeUndefined();
    // A credit note counts as well as an invoice, here as the most recent version.
    expect(opened([{ id: 'credit', grossAmount: -5, document }, ...versions])).toBe('credit');
  });
});
