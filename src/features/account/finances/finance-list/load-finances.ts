import { inject } from '@angular/core';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { FinancesService } from '#core/contracts/finances-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/**
 * The owner's finance documents, reloaded after each payment. The old list stays during the reload, which
 * keeps the scroll position. It may show a paid invoice as open, so screens lock it while it is outdated.
 */
export function loadFinances(): LoadedData<FinanceListItem[]> {
  const financesService = inject(FinancesService);
  const paid = inject(ApplicationStateService).getObservableEvent(InvoiceStateChangedEvent);
  return new LoadedData(() => financesService.getFinancesViewModels()).keepCurrent(paid);
}
