/**
 * Reads the text of a date or time field and writes what was chosen. Whoever places the field supplies
 * it, and opens the panel in which one can choose.
 */
export interface TextPicker {
  /** No date for an empty text, an invalid one for a text that says none. */
  parse(text: string): Date | null;
  format(date: Date): string;
}
