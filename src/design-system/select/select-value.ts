import type { ListItem } from '../list/list-item';

/** One of the choices. */
export interface SelectItem extends ListItem {
  /** Identifies the choice; forms may write it in place of the whole item. */
  readonly value: unknown;
}

/** A text that the user typed in place of choosing an item. */
export interface CustomValue {
  readonly customValue: true;
  readonly label: string;
}

export type SelectValue = SelectItem | CustomValue;

/** Whether the value is an item or a typed text, and not just what identifies an item. */
export const isSelectValue = (value: unknown): value is SelectValue =>
  typeof value === 'object' && value !== null && 'label' in value;

export const isCustomValue = (value: unknown): value is CustomValue =>
  isSelectValue(value) && 'customValue' in value && value.customValue;
