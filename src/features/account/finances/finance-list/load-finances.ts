import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { from, tap } from 'rxjs';
import { ApplicationStateService } from '#core/contracts/application-state-service';
import { FinancesService } from '#core/contracts/finances-service';
import { InvoiceStateChangedEvent } from '#core/models/events/application-events';
import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { LoadedData } from '#shared/loaded-data/loaded-data';

/**
 * The owner's finance documents, reloaded after each payment. The old list stays during the reload, which
 * keeps the scroll position. A failure drops it, because it may show a paid invoice as open.
 */
export function loadFinances(): LoadedData<FinanceListItem[]> {
  const financesService = inject(FinancesService);
  const finances = new LoadedData<FinanceListItem[]>(() =>
    from(financesService.getFinancesViewModels()).pipe(
      tap({ error: () => finances.value.set(undefined) }),
    ),
  );
  inject(ApplicationStateService)
    .getObservableEvent(InvoiceStateChangedEvent)
    .pipe(takeUntilDestroyed())
    .subscribe(() => void finances.reload());
  return finances;
}
