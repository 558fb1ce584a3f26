import { MINUTE_MS } from '#base/dates/durations';
import { sortBy } from '#base/lists';
import type { AssignmentModel } from '#core/models/assignments/assignment-model';
import type { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { readSavedTimes } from './saved-times';

/** A reminder plan that the medication has or had. */
export interface EarlierPlan {
  /** The times of day that it was saved with, in minutes after midnight. */
  readonly times: readonly number[];
  /** All its doses, ascending. */
  readonly doses: readonly Date[];
  /** Those that stay in the list whatever plan follows, because they are recorded or already due. */
  readonly settled: readonly Date[];
  /** Those that are still to come. A plan that is no longer active has none. */
  readonly open: readonly Date[];
}

/** Oldest first, so that the active plan is the last. */
export function readEarlierPlans(group: MedicationPlansGroup, now: Date): EarlierPlan[] {
  const plans: EarlierPlan[] = [];
  let former: Date | null = null;
  for (const plan of group.getPlans().toReversed()) {
    // A plan that was deleted says nothing about one that was set up later.
    const isSuccessor = former && Number(former) > Number(plan.created) - MINUTE_MS;
    former = plan.archived;

    const listed = plan.getAssignments().flatMap(({ id }) => group.getAssignment(id) ?? []);
    const isSettled = (dose: AssignmentModel) =>
      dose.isHandled() || dose.getDateUtc() < (plan.archived ?? now);
    const doses = datesOf(plan.getAssignments());
    const formerTimes = isSuccessor ? (plans.at(-1)?.times ?? []) : [];
    const settledBefore = plans.flatMap(({ settled }) => settled);
    plans.push({
      times: readSavedTimes(plan, doses, formerTimes, settledBefore),
      doses,
      settled: datesOf(listed.filter(isSettled)),
      open: plan.isActive() ? datesOf(listed.filter((dose) => !isSettled(dose))) : [],
    });
  }
  return plans;
}

const datesOf = (doses: readonly AssignmentModel[]): Date[] =>
  sortBy(
    doses.map((dose) => dose.getDateUtc()),
    Number,
  );
