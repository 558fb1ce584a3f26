/*
 * Holds tasks and task groups in one list and derives the views that screens show: what is open,
 * splits by day or by state, and filtered lists. A group is mostly judged through the one task
 * that `firstAssignmentOf` picks for it, so both kinds of item share the same sort keys. The views
 * return new arrays and leave the stored order alone. Both kinds of split leave out lapsed items,
 * whose animal has died before they were handled. Days are compared with the current date at the
 * time of the call, so a view does not update itself at midnight.
 */
import type { MedicationDto } from '#api/medication';
import type { VeterinarianDto } from '#api/veterinarian';
import { isToday, isTomorrow } from '#base/dates/current-day';
import { DateTime } from '#base/dates/date-time';
import { MINUTE_MS } from '#base/dates/durations';
import { mapByKey, partitionBy, sortBy } from '#base/lists';
import { notNull } from '#base/presence';
import type { PatientModel } from '../patients/patient-model';
import { AssignmentType } from '../type-identifiers/assignment-type';
import type { AssignmentModel } from './assignment-model';
import {
  assignmentDisplayDate,
  type AssignmentListItem,
  firstAssignmentOf,
  isAssignmentModel,
} from './assignment-list-item';

/** What the owner chose in the filter; an empty list lets every item pass. */
export interface AssignmentOverviewFilterResult {
  patients: PatientModel[];
  veterinarians: VeterinarianDto[];
  medications: MedicationDto[];
  assignmentTypes: AssignmentType[];
}

/**
 * Callers unpack the parts by position, so their order must not change.
 */
type ItemsByDay = [
  today: AssignmentListItem[],
  upcoming: AssignmentListItem[],
  past: AssignmentListItem[],
];

/** In minutes: a dose that was given at its time keeps its place among the others of that time. */
const performedOrAssignmentTime = (item: AssignmentListItem) =>
  Math.floor(firstAssignmentOf(item).getPerformedOrAssignmentDateUtc().getTime() / MINUTE_MS);

/**
 * The owner's own date if there is one, else the practice's. Unlike `dueTime`, it ignores the lead
 * time of a reminder.
 */
const assignmentTime = (item: AssignmentListItem) =>
  firstAssignmentOf(item).getAssignmentDateUtc().getTime();

const isLapsed = (item: AssignmentListItem) => firstAssignmentOf(item).isLapsed();

/**
 * For vaccinations and treatments this is the reminder: a vaccination on 20 March with a lead time
 * of one week is due on 13 March. Other tasks are due on their own date.
 */
const dueTime = (item: AssignmentListItem) =>
  firstAssignmentOf(item).getReminderOrAssignmentDate().getTime();

/** Tasks and task groups in one list, with the filtered and sorted views that screens need. */
export class AssignmentList {
  readonly assignmentListItems: AssignmentListItem[];
  assignmentOverviewFilterResult?: AssignmentOverviewFilterResult;

  constructor(items: readonly AssignmentListItem[] = []) {
    // Copied, so that `add` does not change the caller's array.
    this.assignmentListItems = [...items];
  }

  add(item: AssignmentListItem): void {
    this.assignmentListItems.push(item);
  }

  getAssignmentListItems(): AssignmentListItem[] {
    // This is the stored array itself, not a copy: sorting or changing it in place changes the
    // list.
    return this.assignmentListItems;
  }

  /** What is left to do, the most urgent first. */
  getUnPerformedAssignmentListItems(): AssignmentListItem[] {
    // A single task is open while it is neither handled nor performed; a group is open until
    // `isDone` says otherwise.
    const open = this.assignmentListItems.filter((item) =>
      isAssignmentModel(item) ? item.isNotPerformedAndNotHandled() : !item.isDone(),
    );
    return sortBy(open, dueTime);
  }

  getUnPerformedAssignmentListItemsForToday(): AssignmentListItem[] {
    // Filtering keeps the order by urgency. The day is that of `dueTime`, so a vaccination shows
    // up on the day of its reminder.
    return this.getUnPerformedAssignmentListItems().filter((item) => isToday(dueTime(item)));
  }

  getUnPerformedAssignmentListItemsForTomorrow(): AssignmentListItem[] {
    return this.getUnPerformedAssignmentListItems().filter((item) => isTomorrow(dueTime(item)));
  }

  sortAssignments(first: AssignmentListItem, second: AssignmentListItem): number {
    return dueTime(first) - dueTime(second);
  }

  /** Splits by the day on which a task was performed, or else is due. */
  splitItemsByDate(): ItemsByDay {
    return splitByDay(this.assignmentListItems, assignmentDisplayDate);
  }

  splitItemsByState(): [done: AssignmentListItem[], open: AssignmentListItem[]] {
    const isOpen = (item: AssignmentListItem) =>
      firstAssignmentOf(item).isNotPerformedAndNotHandled();
    // The order of the tests matters, as an item goes to the first one it passes. A lapsed task
    // may also look open, so it is taken out first; whatever is left after the open ones counts as
    // done.
    const [, open, done] = partitionBy(this.assignmentListItems, [isLapsed, isOpen, () => true]);
    // Done items run from the newest planned date to the oldest, open ones the other way. The
    // planned date counts even for done items: one due on the 5th and performed on the 13th is
    // placed by the 5th.
    return [sortBy(done, assignmentTime, 'desc'), sortBy(open, assignmentTime)];
  }

  /** The records that the filter offers as choices. */
  getFilterData(): [
    patients: PatientModel[],
    medications: MedicationDto[],
    veterinarians: VeterinarianDto[],
  ] {
    // Items without the record are skipped, and records with the same key become one choice.
    // Medications are keyed by `text`, the field that `filterByMedication` compares, so two with
    // the same text are offered once.
    const distinct = <T>(
      getRecord: (item: AssignmentListItem) => T | null | undefined,
      key: keyof T,
    ) => [...mapByKey(this.assignmentListItems.map(getRecord).filter(notNull), key).values()];
    return [
      distinct((item) => item.patient, 'patientId'),
      distinct((item) => item.medication, 'text'),
      distinct((item) => item.veterinarian, 'id'),
    ];
  }

  /** The kinds of tasks that the filter can offer; of groups only those of vaccinations. */
  getAssignmentTypes(): AssignmentType[] {
    // Typed as `string[]` because `typeId` is a plain string, which `includes` would not accept on
    // a list of `AssignmentType`.
    const offered: string[] = [
      AssignmentType.Treatment,
      AssignmentType.Therapy,
      AssignmentType.Vaccination,
      AssignmentType.Medication,
    ];
    const types = this.assignmentListItems
      .filter((item) => isAssignmentModel(item) || item.getFirstAssignment().isVaccination())
      .map((item) => firstAssignmentOf(item).typeId)
      .filter((type): type is AssignmentType => offered.includes(type));
    return [...new Set(types)];
  }

  /** Unused: the task page filters with the filter dialog. */
  filterAssignmentList(selection?: AssignmentOverviewFilterResult | null): AssignmentList {
    // Stored before the steps below run, since each of them reads its choices from this list and
    // not from the one it is given.
    this.assignmentOverviewFilterResult = selection ?? undefined;
    if (!selection) return this;
    // Each step narrows the result of the one before, so an item has to match every criterion that
    // has choices, but only one choice within each.
    const byPatient = this.filterByPatient(this);
    const byVeterinarian = this.filterByVeterinarian(byPatient);
    return this.filterByAssignmentType(this.filterByMedication(byVeterinarian));
  }

  filterByPatient(list: AssignmentList): AssignmentList {
    const chosen = this.assignmentOverviewFilterResult?.patients.map(({ patientId }) => patientId);
    return keepChosen(list, chosen, (item) => item.patient?.patientId);
  }

  filterByVeterinarian(list: AssignmentList): AssignmentList {
    const chosen = this.assignmentOverviewFilterResult?.veterinarians.map(({ id }) => id);
    return keepChosen(list, chosen, (item) => item.veterinarian?.id);
  }

  filterByMedication(list: AssignmentList): AssignmentList {
    const chosen = this.assignmentOverviewFilterResult?.medications.map(({ text }) => text);
    return keepChosen(list, chosen, (item) => item.medication?.text);
  }

  filterByAssignmentType(list: AssignmentList): AssignmentList {
    const chosen = this.assignmentOverviewFilterResult?.assignmentTypes;
    // A group is matched by the type of the task that represents it. A task whose type was not
    // found has no id here and drops out once types are chosen.
    return keepChosen(list, chosen, (item) => firstAssignmentOf(item).assignmentType?.id);
  }
}

/** Splits by the day on which a task is due, regardless of when it was performed. */
export function splitAssignmentListItemsByDate(items: readonly AssignmentListItem[]): ItemsByDay {
  // `getDate` only picks the part; the order inside each part still follows the time of
  // performance, if there is one.
  return splitByDay(items, (assignment) => assignment.getReminderOrAssignmentDate());
}

/** Today's and upcoming items are sorted oldest first, past ones newest first. */
function splitByDay(
  items: readonly AssignmentListItem[],
  getDate: (assignment: AssignmentModel) => Date,
): ItemsByDay {
  const [today, upcoming, past]: ItemsByDay = [[], [], []];
  // Read once before the loop, so that all items are measured against the same day.
  const [startOfToday, startOfTomorrow] = [DateTime.today, DateTime.tomorrow];
  // Sorting first means that pushing keeps today's and upcoming items in ascending order; only the
  // past has to be sorted again.
  for (const item of sortBy(items, performedOrAssignmentTime)) {
    const date = getDate(firstAssignmentOf(item));
    if (isLapsed(item)) continue;
    // Midnight belongs to the day it starts: an item at 0:00 tomorrow is upcoming, one at 0:00
    // today is today's.
    if (date >= startOfTomorrow) upcoming.push(item);
    else if (date >= startOfToday) today.push(item);
    else past.push(item);
  }
  return [today, upcoming, sortBy(past, performedOrAssignmentTime, 'desc')];
}

function keepChosen<T>(
  list: AssignmentList,
  chosen: readonly T[] | undefined,
  getValue: (item: AssignmentListItem) => T | undefined,
): AssignmentList {
  const items = list.getAssignmentListItems();
  // No choice means no restriction. The result is still a new list, so adding to it does not
  // affect the one passed in.
  if (!chosen?.length) return new AssignmentList(items);
  const values = new Set<T | undefined>(chosen);
  return new AssignmentList(
    items.filter((item) => {
      const value = getValue(item);
      // An item without a value never matches a choice.
      return value != null && values.has(value);
    }),
  );
}
