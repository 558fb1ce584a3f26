/**
 * Tells apart the kinds of entry in the finances list.
 */
export const FinanceListItemType = {
  Invoice: 0,
  Credit: 1,
  Statement: 2,
} as const;
export type FinanceListItemType = (typeof FinanceListItemType)[keyof typeof FinanceListItemType];
