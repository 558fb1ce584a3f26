/**
 * Parses and formats the text of a date or time field. The field's parent supplies it, and opens the picker's
 * panel.
 */
export interface TextPicker {
  /** Returns null for an empty text, and an invalid date for a text that cannot be parsed. */
  parse(text: string): Date | null;
  format(date: Date): string;
}
