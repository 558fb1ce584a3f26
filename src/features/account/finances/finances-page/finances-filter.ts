import type { FinanceListItem } from '#core/models/finances/finance-list-item';
import { FinanceListItemType } from '#core/models/finances/finance-list-item-type';
import {
  buildDistinctFilterTerms,
  type FilterTerm,
  FilterTermGroup,
  type FilterTermGroups,
} from '#shared/filter/filter-terms';

const TYPE_TITLES: Readonly<Record<string, string>> = {
  [FinanceListItemType.Invoice]: 'kalmio.ui.dashboard.dashboard-finances.finances.invoice',
  [FinanceListItemType.Credit]: 'kalmio.ui.dashboard.dashboard-finances.finances.credit-note',
  [FinanceListItemType.Statement]: 'kalmio.ui.dashboard.dashboard-finances.finances.statement',
};

/** A single choice can only be cleared by another one. */
const ALL_TYPES: FilterTerm<FinanceListItem> = {
  titleObject: 'kalmio.ui.dashboard.dashboard-finances.finances-filter-modal.all-types',
  func: () => true,
};

/** A term for each kind of document and each issuing practice that occurs among the items. */
export function financesFilterTermGroups(
  items: readonly FinanceListItem[],
): FilterTermGroups<FinanceListItem> {
  const issuerId = ({ veterinarian }: FinanceListItem) => veterinarian?.id;
  const issuer = (id: string) => items.find((item) => issuerId(item) === id)?.veterinarian;
  return {
    type: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-finances.finances-filter-modal.headline-filter-types',
      [
        ALL_TYPES,
        ...buildDistinctFilterTerms(
          items,
          // As text, because a value of 0 would get no term.
          ({ type }) => String(type),
          (type) => TYPE_TITLES[type],
        ),
      ],
    ),
    veterinarian: new FilterTermGroup(
      'kalmio.ui.dashboard.dashboard-finances.finances-filter-modal.headline-filter-veterinarians',
      buildDistinctFilterTerms(items, issuerId, issuer),
    ),
  };
}
