/*
 * Checks the cards of invoices: their amounts, the pay button, the practice's message and the
 * file. Where a test needs special data, it adjusts the versions of the invoice or the features
 * first and only then calls show, because the entry prepares its views when it is constructed.
 */
import { TestBed } from '@angular/core/testing';
import { DocumentViewerService } from '#core/contracts/document-viewer-service';
import { startDemoStream } from '../../testing/demo-stream';

describe('invoice entry', () => {
  it('shows each version as it was, and offers to pay only on the newest', async () => {
    const { data, item, show } = await startDemoStream();
    const partlyPaid = item('InvoicePartiallyPaid');
    // An older version here. An item with its id has to show that version's amount and number,
    // while the button stays with the newest.
    const [first] = data.referencedInvoices[partlyPaid.invoiceId ?? ''].all;

    const newest = show(partlyPaid).text();
    expect(newest).toMatch(/€[\d.]+ of €[\d.]+ paid/);
    expect(newest).toContain('Pay now');
    const older = show(item('InvoiceNew', { invoiceId: first.id })).text();
    expect(older).toContain(
      `New invoice ¦ €${first.grossAmount.toFixed(2)} ¦ ${first.invoiceNumber}`,
    );
    expect(older).not.toContain('Pay now');
  });

  // In the second row the lookahead forbids Pay now anywhere after the state text.
  // alreadyPaidViaKalmio is set on the first version alone and still has to make the whole invoice
  // count as pending.
  it.each([
    ['names what is paid of a dunned invoice', {}, /€450.00 of €500.00 paid ¦ .*Pay now/],
    [
      'does not alarm an owner whose payment a reminder has crossed',
      { alreadyPaidViaKalmio: true },
      /€500.00 paid ¦ Payment in progress ¦ (?!.*Pay now)/,
    ],
  ])('%s', async (_, firstVersion, shown) => {
    const { data, item, show } = await startDemoStream();
    const letter = item('DunningLetter');
    const { mostRecent, all } = data.referencedInvoices[letter.invoiceId ?? ''];
    Object.assign(all[0], firstVersion);
    // mostRecent is written as well as all, since the entry finds the item's version in all but
    // judges whether the invoice is paid by mostRecent.
    for (const version of [mostRecent, ...all])
      Object.assign(version, { grossAmount: 500, paidAmount: 450 });
    expect(show(letter).text()).toMatch(shown);
  });

  it('names what was paid before when the rest is being paid', async () => {
    const { data, item, show } = await startDemoStream();
    const pending = item('InvoicePending');
    for (const version of data.referencedInvoices[pending.invoiceId ?? ''].all)
      Object.assign(version, { grossAmount: 312, paidAmount: 208 });
    expect(show(pending).text()).toContain('Payment in progress ¦ €208.00 of €312.00 paid');
  });

  it('offers no payment at a practice without online payment', async () => {
    const { data, item, show } = await startDemoStream();
    // The entry passes these features on when it creates its views, and with none for the practice
    // paymentIsPossible must come out false.
    data.effectiveFeatures.featuresPerVet = {};
    expect(show(item('InvoicePartiallyPaid')).text()).not.toContain('Pay now');
  });

  // The tags of the first row must appear as plain text. A letter comes out as two pieces, its
  // subject and its body.
  it.each([
    ['a text', 'Please <b>pay</b> soon.', '¦ Please <b>pay</b> soon. ¦'],
    ['a letter', { subject: 'Hello', body: 'Please pay.' }, '¦ Hello ¦ Please pay. ¦'],
  ])('shows the practice’s message when it is %s', async (_, attachedMessage, shown) => {
    const { data, item, show } = await startDemoStream();
    const { invoiceId, ...invoiceNew } = item('InvoiceNew');
    const { mostRecent, all } = data.referencedInvoices[invoiceId ?? ''];
    for (const version of [mostRecent, ...all]) version.attachedMessage = attachedMessage;
    expect(show({ ...invoiceNew, invoiceId }).text()).toContain(shown);
  });

  it('shows a credit as a positive amount', async () => {
    const { item, show } = await startDemoStream();
    // A minus sign on either side of the euro sign would break the match.
    expect(show(item('InvoiceCredit')).text()).toMatch(/Credit note ¦ €\d/);
  });

  it('opens the file under the number and date of the invoice', async () => {
    const { data, item, show } = await startDemoStream();
    // Replaced before the click, so that the press only records its arguments and opens no viewer.
    const viewer = vi.spyOn(TestBed.inject(DocumentViewerService), 'show').mockReturnValue();
    const { mostRecent } = data.referencedInvoices[item('InvoiceNew').invoiceId ?? ''];
    await show(item('InvoiceNew')).button('Open PDF').click();
    expect(viewer).toHaveBeenCalledExactlyOnceWith({
      document: mostRecent.document,
      title: 'New invoice',
      filename: expect.stringContaining(`${mostRecent.invoiceNumber} | `),
    });
  });
});
