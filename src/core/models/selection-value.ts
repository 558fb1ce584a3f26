import { findByName } from '#base/find-by-name';

export interface SelectionItem {
  readonly value: string;
  readonly text: string;
  /** A second line. */
  readonly subtext?: string | null;
}

/** The value of a picker that also takes free text: an item of its list, or what the owner typed. */
export class SelectionValue {
  static readonly nullValue = new SelectionValue(null, null);

  private constructor(
    readonly item: SelectionItem | null,
    readonly customValue: string | null,
  ) {}

  static fromItem(item: SelectionItem): SelectionValue {
    return new SelectionValue(item, null);
  }

  static fromCustomValue(text: string | null): SelectionValue {
    return new SelectionValue(null, text);
  }

  /** The item with the value or the text, or else the text alone. */
  static fromUnknown(
    value: string | null | undefined,
    text: string | null,
    items: readonly SelectionItem[],
  ): SelectionValue {
    const item =
      items.find((one) => one.value === value) ?? findByName(items, (one) => one.text, text ?? '');
    return item ? SelectionValue.fromItem(item) : SelectionValue.fromCustomValue(text);
  }

  static isEqual(a: SelectionValue, b: SelectionValue): boolean {
    return (
      a.customValue === b.customValue &&
      a.item?.text === b.item?.text &&
      a.item?.value === b.item?.value
    );
  }

  getId(): string | null {
    return this.item?.value ?? null;
  }

  getDisplayText(): string | null {
    return this.item?.text ?? this.customValue;
  }

  getSubtext(): string | null {
    return this.item?.subtext ?? null;
  }
}
