/*
 * Loads the finance documents, keeps the invoices that are still open and shows them as cards,
 * oldest first. One computed list feeds both the piecewise display and the output, so the parent
 * is told of the same invoices in the same order. During a reload the old cards stay but are
 * inert.
 */
import { Component, computed, effect, output } from '@angular/core';
import { sortBy } from '#base/lists';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { ListEndComponent } from '#shared/piecewise-list/list-end';
import { PiecewiseList } from '#shared/piecewise-list/piecewise-list';
import { loadFinances } from '../finance-list/load-finances';
import { FinancesItemComponent } from '../finances-item/finances-item';

/**
 * Statements have no invoice view and so drop out; the `!!` turns that undefined into false.
 */
const isOpen = ({ invoiceView }: FinanceListItem) =>
  !!invoiceView?.shouldBePaid && !invoiceView.anyCanceled;

/** The invoices that are still to be paid, oldest first. */
@Component({
  selector: 'kal-finances-widget',
  imports: [FinancesItemComponent, ListEndComponent, LoadedComponent],
  template: `
    <kal-loaded
      failureText="kalmio.ui.global.errors.not-loaded-finances"
      skeleton="tiles"
      [data]="finances"
    >
      <div role="list" class="flex flex-col gap-5 inert:opacity-50" [inert]="finances.isOutdated()">
        @for (item of list.shown(); track item.id) {
          <kal-finances-item [item]="item" />
        }
      </div>
      <kal-list-end [list]="list" />
    </kal-loaded>
  `,
  host: { class: 'block' },
})
export class FinancesWidgetComponent {
  /** The listed invoices, after every load. */
  readonly financesListChanged = output<readonly FinanceListItem[]>();

  protected readonly finances = loadFinances();
  readonly hasFailed = this.finances.hasFailed;
  /**
   * Stays undefined while there is no loaded value, which keeps "not loaded" apart from "nothing
   * open", an empty array.
   */
  protected readonly openInvoices = computed(() => {
    const open = this.finances.value()?.filter(isOpen);
    return open && sortBy(open, ({ dateForSorting }) => dateForSorting);
  });
  protected readonly list = new PiecewiseList(() => this.openInvoices() ?? []);

  constructor() {
    effect(() => {
      const items = this.openInvoices();
      // An empty array is truthy, so a load without open invoices still emits [], while undefined
      // emits nothing.
      if (items) this.financesListChanged.emit(items);
    });
  }
}
