/*
 * Checks which invoices the widget reports through its output, in which order, and that a paid one
 * leaves both the report and the cards.
 */
import { startApp } from '#app/testing/start-app';
import { payAtBackend, raiseInvoiceStateChanged } from '../testing/demo-invoices';
import { FinancesWidgetComponent } from './finances-widget';

it('lists the open invoices oldest first, and drops one that has been paid', async () => {
  const widget = (await startApp()).show(FinancesWidgetComponent);
  let reported: (string | undefined)[] = [];
  widget.instance.financesListChanged.subscribe((items) => {
    // The last four characters are enough to tell the demo invoices apart.
    reported = items.map(({ invoiceView }) =>
      invoiceView?.mostRecent.invoice.invoiceNumber.slice(-4),
    );
  });
  // Left out: 0291 is cancelled, 0350 paid, 0409 paid online, 0377 a credit note.
  await expect
    .poll(() => reported)
    .toEqual(['0266', '1142', '0817', '0398', '0402', '0418', '0431']);

  await payAtBackend('0402');
  raiseInvoiceStateChanged();
  await expect.poll(() => reported).toEqual(['0266', '1142', '0817', '0398', '0418', '0431']);
  // Seven open invoices less the paid one leave six cards.
  expect(document.querySelectorAll('kal-finances-item')).toHaveLength(6);
});
