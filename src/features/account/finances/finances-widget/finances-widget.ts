import { Component, computed, effect, output } from '@angular/core';
import { sortBy } from '#base/lists';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { loadFinances } from '../finance-list/load-finances';
import { FinancesItemComponent } from '../finances-item/finances-item';

const isOpen = ({ invoiceView }: FinanceListItem) =>
  !!invoiceView?.shouldBePaid && !invoiceView.anyCanceled;

/** The invoices that are still to be paid, oldest first. */
@Component({
  selector: 'kal-finances-widget',
  imports: [FinancesItemComponent, LoadedComponent],
  template: `
    <kal-loaded
      failureText="kalmio.ui.global.errors.not-loaded-finances"
      skeleton="tiles"
      [data]="finances"
    >
      <div role="list" class="flex flex-col gap-2 inert:opacity-50" [inert]="finances.isOutdated()">
        @for (item of openInvoices(); track item.id) {
          <kal-finances-item [item]="item" />
        }
      </div>
    </kal-loaded>
  `,
  host: { class: 'block' },
})
export class FinancesWidgetComponent {
  /** The listed invoices, after every load. */
  readonly financesListChanged = output<readonly FinanceListItem[]>();

  protected readonly finances = loadFinances();
  readonly hasFailed = this.finances.hasFailed;
  protected readonly openInvoices = computed(() => {
    const open = this.finances.value()?.filter(isOpen);
    return open && sortBy(open, ({ dateForSorting }) => dateForSorting);
  });

  constructor() {
    effect(() => {
      const items = this.openInvoices();
      if (items) this.financesListChanged.emit(items);
    });
  }
}
