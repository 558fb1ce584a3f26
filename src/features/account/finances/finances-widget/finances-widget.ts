import { Component, effect, inject, output } from '@angular/core';
import { sortBy } from '#base/lists';
import { FinancesService } from '#core/contracts/finances-service';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { invoiceChangeCount } from '../finance-list/invoice-change-count';
import { FinancesItemComponent } from '../finances-item/finances-item';

const isOpen = ({ invoiceView }: FinanceListItem) =>
  !!invoiceView?.shouldBePaid && !invoiceView.anyCanceled;

/** The invoices that are still to be paid, oldest first. */
@Component({
  selector: 'kal-finances-widget',
  imports: [FinancesItemComponent, LoadedComponent],
  template: `
    <kal-loaded skeleton="tiles" [data]="openInvoices">
      <div class="flex flex-col gap-2">
        @for (item of openInvoices.value(); track item.id) {
          <kal-finances-item [item]="item" />
        }
      </div>
    </kal-loaded>
  `,
  host: { class: 'block' },
})
export class FinancesWidgetComponent {
  private readonly financesService = inject(FinancesService);

  /** The listed invoices, after every load. */
  readonly financesListChanged = output<readonly FinanceListItem[]>();

  protected readonly openInvoices = new LoadedData(async () => {
    const items = await this.financesService.getFinancesViewModels();
    return sortBy(items.filter(isOpen), ({ dateForSorting }) => dateForSorting);
  }, invoiceChangeCount());
  readonly hasFailed = this.openInvoices.hasFailed;

  constructor() {
    effect(() => {
      const items = this.openInvoices.value();
      if (items) this.financesListChanged.emit(items);
    });
  }
}
