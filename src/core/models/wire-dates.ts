/** The date of an ISO text; null for an empty one. */
export function fromWireDate(text: string | null | undefined): Date | null {
  return text ? new Date(text) : null;
}

/** The ISO text with milliseconds in UTC, as dates are sent; null without a date. */
export function toWireDate(date: Date | null | undefined): string | null {
  return date?.toJSON() ?? null;
}
