/*
 * Distributes a medication's doses over three tabs and counts, for today and the past, those still
 * to be recorded. Each tab brings its label, the text for an empty list and its doses in display
 * order.
 */
import { sortBy } from '#base/lists';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';

export const MedicationPlanListTab = { Current: 1, Upcoming: 2, Past: 3 } as const;

interface DoseTab {
  readonly index: number;
  readonly label: string;
  readonly emptyText: string;
  readonly doses: readonly AssignmentModel[];
  /** How many doses wait to be recorded; absent when none does. */
  readonly pill?: number;
}

/**
 * Zero is turned into undefined: with three doses, all handled, the tab gets no pill instead of
 * one that reads 0.
 */
const countOpen = (doses: readonly AssignmentModel[]) =>
  doses.filter((dose) => !dose.isHandled()).length || undefined;

/** Sorts doses into today, upcoming and past, by the device's calendar. Those nearest to today come first. */
export function toDoseTabs(doses: readonly AssignmentModel[]): DoseTab[] {
  const ascending = sortBy(doses, (dose) => dose.getAssignmentDateUtc().getTime());
  const today = ascending.filter((dose) => dose.isAssignmentDateForToday());
  // Reversed so that yesterday precedes last week. The filter has already made a new array, so
  // reversing in place leaves the ascending list intact for the upcoming doses below.
  const past = ascending.filter((dose) => dose.isPastAssignmentDate()).reverse();
  return [
    {
      index: MedicationPlanListTab.Current,
      label: 'kalmio.ui.medication.medication-assignment.headline-current',
      emptyText: 'kalmio.ui.medication.medication-assignment.no-assignments-current',
      doses: today,
      pill: countOpen(today),
    },
    {
      index: MedicationPlanListTab.Upcoming,
      label: 'kalmio.ui.medication.medication-assignment.headline-upcoming',
      emptyText: 'kalmio.ui.medication.medication-assignment.no-assignments-upcoming',
      doses: ascending.filter((dose) => dose.isPlannedForFuture()),
    },
    {
      index: MedicationPlanListTab.Past,
      label: 'kalmio.ui.medication.medication-assignment.headline-past',
      emptyText: 'kalmio.ui.medication.medication-assignment.no-assignments-past',
      doses: past,
      pill: countOpen(past),
    },
  ];
}
