import type { MedicationDto } from '#api/medication';
import type { AssignmentInput } from '../assignments/assignment-model';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { PlanType } from '../type-identifiers/plan-type';
import { MedicationPlansGroup } from './medication-plans-group';
import { type PlanInput, PlanModel } from './plan-model';

const iso = (month: number, day: number) => new Date(2025, month - 1, day, 9).toISOString();
const dose = (id: string, dateUtc: string, notified = true): AssignmentInput => ({
  id,
  dateUtc,
  typeId: AssignmentType.Medication,
  reminders: [{ notified }],
  additionalDetails: [{ typeIdentifier: 'AssignmentPlanDetails', planId: id.split('-')[0] }],
});
const plan = (id: string, month: number, input: PlanInput = {}) =>
  new PlanModel({ id, typeId: PlanType.MedicationPlan, createdUtc: iso(month, 1), ...input });
const ids = (list: { id: string }[]) => list.map(({ id }) => id).join(' ');

describe('MedicationPlansGroup', () => {
  const january = () => plan('january', 1);
  const february = () =>
    plan('february', 2, {
      assignments: [
        dose('february-10', iso(2, 10)),
        dose('february-20', iso(2, 20)),
        dose('february-unseen', iso(2, 21), false),
        dose('february-late', iso(3, 5)),
      ],
    });
  const march = () =>
    plan('march', 3, { assignments: [dose('march-1', iso(3, 1)), dose('march-2', iso(3, 2))] });

  it('keeps only the newest plan active', () => {
    const given = [january(), march(), february()];
    const group = new MedicationPlansGroup(given);
    expect(ids(group.plans)).toBe('march february january');
    expect(ids(given)).toBe('january march february');
    expect(group.plans.map((one) => one.isActive())).toEqual([true, false, false]);
    const outdated = new MedicationPlansGroup([plan('old', 3, { archivedUtc: iso(3, 2) })]);
    expect(outdated.hasActivePlan).toBe(false);
  });

  it('adds to the newest plan what was announced and due before it came', () => {
    const group = new MedicationPlansGroup([february(), march()]);
    expect(ids(group.assignments)).toBe('march-2 march-1 february-20 february-10');
    expect(group.getAssignment('february-10')?.plan).toBe(group.getPlanById('february'));
  });

  it('keeps what the owner did when plans are merged again', () => {
    const before = february();
    const group = new MedicationPlansGroup([before]);
    const [given, moved] = [new Date(2025, 1, 10, 10), new Date(2025, 1, 12, 9)];
    const changes = vi.fn();
    group.plansChanged.subscribe(changes);
    group.performAssignment('february-10', given);
    group.performAssignment('february-late', null);
    group.setAssignmentCustomDate('february-20', moved);
    expect(before.getAssignmentById('february-10')?.isHandled()).toBe(false);

    group.addPlan(march());
    expect(changes).toHaveBeenCalledTimes(1);
    expect(group.getActivePlan()?.id).toBe('march');
    expect(group.getAssignment('february-10')).toMatchObject({
      handled: true,
      performedDate: given,
    });
    expect(group.getAssignment('february-20')?.getAssignmentDateUtc()).toEqual(moved);

    group.addPlan(march());
    expect(changes).toHaveBeenCalledTimes(1);
  });

  it('keeps a dose that became due since the plan was loaded', () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2025, 1, 20, 8) });
    const loaded = plan('loaded', 2, {
      assignments: [dose('loaded-due', iso(2, 20), false), dose('loaded-later', iso(2, 21), false)],
    });
    const group = new MedicationPlansGroup([loaded]);
    vi.setSystemTime(new Date(2025, 1, 20, 10));
    group.addPlan(plan('next', 2, { createdUtc: new Date().toJSON() }));
    expect(ids(group.assignments)).toBe('loaded-due');
    vi.useRealTimers();
  });

  it('keeps the newest plan active when the answer to an earlier save comes late', () => {
    const group = new MedicationPlansGroup([january()]);
    group.addPlan(march());
    group.addPlan(february());
    expect(group.getActivePlan()?.id).toBe('march');
    expect(group.getPlanById('february')?.archived).toEqual(new Date(iso(3, 1)));
  });

  it('takes null for "not given" and only an absent date for now', () => {
    const group = new MedicationPlansGroup([march()]);
    group.performAssignment('march-1', null);
    group.performAssignment('march-2');
    expect(group.getAssignment('march-1')?.isNotPerformedAndHandled()).toBe(true);
    expect(group.getAssignment('march-2')?.isPerformedAndHandled()).toBe(true);
  });

  it('can stand for a medication without plans', () => {
    const medications = [{ id: 'm' } as MedicationDto];
    const group = MedicationPlansGroup.create([], { medications });
    expect(group).toMatchObject({ medication: medications[0], patient: undefined, plans: [] });
    expect(() => MedicationPlansGroup.create([])).toThrow(
      'plans or additionalData must be provided',
    );
  });
});
