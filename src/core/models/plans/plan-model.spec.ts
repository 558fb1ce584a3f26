/*
 * Checks that a plan links its tasks to itself, when it counts as completed, how it swaps in a
 * changed task, and how its kind selects the task type and icon. The two helpers build small plans
 * whose tasks share one date.
 */
import { KalIconType } from '../kal-icon-type';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { PlanType } from '../type-identifiers/plan-type';
import { PlanModel } from './plan-model';

const task = (id: string, handled = false) => ({
  id,
  handled,
  dateUtc: '2025-03-10T09:00:00.000Z',
  additionalDetails: [{ typeIdentifier: 'AssignmentPlanDetails', planId: 'plan' } as const],
});
const makePlan = (...assignments: ReturnType<typeof task>[]) =>
  new PlanModel({ id: 'plan', typeId: PlanType.TherapyPlan, assignments });

describe('PlanModel', () => {
  it('builds its tasks, which know it', () => {
    const plan = makePlan(task('a'), task('b'));
    expect(plan.getAssignments().map(({ plan: owner }) => owner)).toEqual([plan, plan]);
    expect(plan.getFirstUnperformedAssignment()?.id).toBe('a');
  });

  // Without tasks `every` would be true, so the first row covers the length check; the last closes
  // a plan whose task is still open.
  it.each([
    ['nothing to do', [], {}, false],
    ['an open task', [task('a', true), task('b')], {}, false],
    ['every task handled', [task('a', true), task('b', true)], {}, true],
    ['a closing date', [task('a')], { completedUtc: '2025-03-10T09:00:00.000Z' }, true],
  ])('is completed with %s: %#', (_, tasks, fields, expected) => {
    expect(Object.assign(makePlan(...tasks), fields).isCompleted()).toBe(expected);
  });

  it('replaces a changed task and says so, without speaking for its copies', () => {
    const plan = makePlan(task('a'), task('b'));
    const copy = PlanModel.fromPlanModel(plan);
    const [updates, updatesOfCopy] = [vi.fn(), vi.fn()];
    plan.onAfterAssignmentUpdate.subscribe(updates);
    copy.onAfterAssignmentUpdate.subscribe(updatesOfCopy);
    // Changing a clone leaves the plan's own task open until `updateAssignment` runs.
    const changed = plan.assignments[0].clone();
    changed.handled = true;
    plan.updateAssignment(changed);
    // No task has this id, so the call returns early and emits nothing.
    plan.updateAssignment(Object.assign(changed.clone(), { id: 'unknown' }));
    // The updated copy goes to the end, so [a, b] becomes [b, a].
    expect(plan.assignments.map(({ id, handled }) => [id, handled])).toEqual([
      ['b', false],
      ['a', true],
    ]);
    expect(updates).toHaveBeenCalledExactlyOnceWith(plan.assignments[1]);
    expect(updatesOfCopy).not.toHaveBeenCalled();
  });

  it('knows the task type and icon of its kind', () => {
    const plan = makePlan();
    expect(plan.getAssignmentType()).toBe(AssignmentType.Therapy);
    expect(plan.getPlanIcon()).toBe(KalIconType.TherapyPlan);
    // Both lookups read `typeId` at each call, so a change after construction takes effect.
    plan.typeId = 'unknown';
    expect(plan.getAssignmentType()).toBeNull();
    expect(plan.getPlanIcon()).toBe(KalIconType.Placeholder);
  });
});
