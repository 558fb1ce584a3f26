import { isSamePeriod } from './dates/calendar';

type Instant = string | Date;
type Text = string | null | undefined;

const compareTexts = (first: Text, second: Text) => (first ?? '').localeCompare(second ?? '');
const compareNewestFirst = (first: Instant, second: Instant) =>
  new Date(second).getTime() - new Date(first).getTime();

/** How lists are sorted, for `sort` and `toSorted`. */
export class SortComparers {
  static byDate(first: { timeStampUtc: Instant }, second: { timeStampUtc: Instant }): number {
    return compareNewestFirst(first.timeStampUtc, second.timeStampUtc);
  }

  static byTextAscending(first: { text: string }, second: { text: string }): number {
    return compareTexts(first.text, second.text);
  }

  /** The latest day first, the entries of one day by their text. */
  static byTreatmentDateThenText(
    first: { treatmentDateUtc: Instant; text: string },
    second: { treatmentDateUtc: Instant; text: string },
  ): number {
    const isSameDay = isSamePeriod(
      'day',
      new Date(first.treatmentDateUtc),
      new Date(second.treatmentDateUtc),
    );
    return isSameDay
      ? compareTexts(first.text, second.text)
      : compareNewestFirst(first.treatmentDateUtc, second.treatmentDateUtc);
  }

  static byLabelAscending(first: { label?: Text }, second: { label?: Text }): number {
    return compareTexts(first.label, second.label);
  }

  /** Leaves elements without a sort order where they are. */
  static bySortOrder(
    first: { sortOrder?: number | null },
    second: { sortOrder?: number | null },
  ): number {
    return first.sortOrder && second.sortOrder ? first.sortOrder - second.sortOrder : 0;
  }

  static byClinicName(first: { clinicName?: Text }, second: { clinicName?: Text }): number {
    return compareTexts(first.clinicName, second.clinicName);
  }

  static byName(first: { name?: Text }, second: { name?: Text }): number {
    return compareTexts(first.name, second.name);
  }
}
