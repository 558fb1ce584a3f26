import type { MedicationDto } from '#api/medication';
import type { PlanDetailDto } from '#api/plan';
import type { AssignmentInput } from '../assignments/assignment-model';
import { beginRequest, forgetAll } from '../shared-state';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { PlanType } from '../type-identifiers/plan-type';
import { MedicationPlansGroup, rememberPlans } from './medication-plans-group';
import { type PlanInput, PlanModel } from './plan-model';

const iso = (month: number, day: number) => new Date(2025, month - 1, day, 9).toISOString();
const dose = (id: string, dateUtc: string, input: AssignmentInput = {}): AssignmentInput => ({
  id,
  dateUtc,
  typeId: AssignmentType.Medication,
  additionalDetails: [{ typeIdentifier: 'AssignmentPlanDetails', planId: id.split('-')[0] }],
  ...input,
});
const medications = [{ id: 'drops' } as MedicationDto];
const additionalDetails = [
  { typeIdentifier: 'PlanMedicationDetails', medicationId: 'drops' } as PlanDetailDto,
];
const plan = (id: string, month: number, input: PlanInput = {}) =>
  new PlanModel({
    id,
    typeId: PlanType.MedicationPlan,
    createdUtc: iso(month, 1),
    medications,
    additionalDetails,
    ...input,
  });
const ids = (list: { id: string }[]) => list.map(({ id }) => id).join(' ');

describe('MedicationPlansGroup', () => {
  beforeEach(forgetAll);

  const january = () => plan('january', 1);
  const february = () =>
    plan('february', 2, {
      assignments: [
        dose('february-10', iso(2, 10)),
        dose('february-20', iso(2, 20)),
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

  it('plans no dose again of a replaced plan whose end the backend never names', () => {
    const records = [february(), march()].map(({ id, assignments }) => ({
      ...{ id, typeId: PlanType.MedicationPlan },
      archivedUtc: null,
      assignments: assignments.map((task) => ({ id: task.id, handled: false })),
    }));
    beginRequest()(records);
    const group = new MedicationPlansGroup(rememberPlans([february(), march()]));
    beginRequest()(records.map((record) => ({ ...record, completedUtc: iso(3, 4) })));
    expect(group.plans.map((one) => one.isActive())).toEqual([true, false]);
    expect(ids(group.assignments)).toBe('march-2 march-1 february-20 february-10');
  });

  it('shows a change of a plan that keeps its identifier, unless the answer is a late one', () => {
    const record = (...assignments: AssignmentInput[]) => ({
      ...{ id: 'february', typeId: PlanType.MedicationPlan, createdUtc: iso(2, 1), medications },
      ...{ additionalDetails, assignments },
    });
    const before = record(dose('february-10', iso(2, 10)), dose('february-20', iso(2, 20)));
    const after = record(dose('february-10', iso(2, 10)), dose('february-21', iso(2, 21)));
    const load = (answer: PlanInput, takeAnswer = beginRequest()) => {
      takeAnswer(answer);
      return rememberPlans([new PlanModel(answer)]);
    };
    const group = new MedicationPlansGroup(load(before));
    const [first] = group.plans;
    load(before);
    expect(group.getActivePlan()).toBe(first);
    const lateRequest = beginRequest();
    load(after);
    load(before, lateRequest);
    expect(ids(group.assignments)).toBe('february-21 february-10');
  });

  it('adds to the newest plan what fell due before it came', () => {
    const group = new MedicationPlansGroup([february(), march()]);
    expect(ids(group.assignments)).toBe('march-2 march-1 february-20 february-10');
    expect(group.getAssignment('february-10')?.plan).toBe(group.getPlanById('february'));
  });

  it('keeps of a deleted reminder only what was recorded, also of the plans that it had before', () => {
    const group = new MedicationPlansGroup([february(), march()]);
    group.performAssignment('february-20');
    group.performAssignment('march-1', null);
    expect(ids(group.assignments)).toBe('march-2 march-1 february-20 february-10');
    group.archiveActivePlan();
    expect(ids(group.assignments)).toBe('march-1 february-20');
    group.addPlan(plan('new', 4, { createdUtc: new Date(Date.now() + 60_000).toISOString() }));
    expect(ids(group.assignments)).toBe('march-1 february-20');
  });

  const given = { handled: true, performedDateUtc: iso(3, 1) };
  it.each([
    ['is open on both', {}, {}, 'new'],
    ['was given on the old one', given, {}, 'old'],
    ['was not given on the old one', { handled: true }, {}, 'new'],
    ['was given on the new one', { handled: true }, given, 'new'],
  ])('shows a dose of two plans once, that %s', (_, before, after, shown) => {
    const old = plan('old', 2, { assignments: [dose('old', iso(3, 5), before)] });
    const next = plan('next', 3, { assignments: [dose('new', iso(3, 5), after)] });
    const group = new MedicationPlansGroup([old, next]);
    expect(ids(group.assignments)).toBe(shown);
    expect(group.findPlanned('old')?.id).toBe(shown);
    expect(group.findPlanned('new')?.id).toBe(shown);
  });

  it('finds no dose that has been moved', () => {
    expect(new MedicationPlansGroup([february(), march()]).findPlanned('february-late')).toBeNull();
  });

  it('shows what another group does, and the plans that other screens load', () => {
    const [group, other] = [new MedicationPlansGroup([february()]), new MedicationPlansGroup()];
    rememberPlans([...group.plans]);
    Object.assign(other, { medication: medications[0] });
    other.performAssignment('february-10', null);
    other.performAssignment('february-20');
    other.setAssignmentCustomDate('february-late', new Date(iso(2, 12)));
    expect(group.getAssignment('february-10')?.isNotPerformedAndHandled()).toBe(true);
    expect(group.getAssignment('february-20')?.isPerformedAndHandled()).toBe(true);

    rememberPlans([march()]);
    expect([group, other].map((one) => one.getActivePlan()?.id)).toEqual(['march', 'march']);
    expect(ids(group.assignments)).toBe('march-2 march-1 february-20 february-late february-10');
  });

  it('keeps the newest plan active when the answer to an earlier save comes late', () => {
    const group = new MedicationPlansGroup([january()]);
    const changes = vi.fn();
    group.plansChanged.subscribe(changes);
    group.addPlan(march());
    group.addPlan(february());
    group.addPlan(march());
    expect(changes).toHaveBeenCalledTimes(2);
    expect(group.getActivePlan()?.id).toBe('march');
    expect(group.getPlanById('february')?.archived).toEqual(new Date(iso(3, 1)));
  });

  it('can stand for a medication without plans', () => {
    const group = MedicationPlansGroup.create([], { medications });
    expect(group).toMatchObject({ medication: medications[0], patient: undefined, plans: [] });
    expect(() => MedicationPlansGroup.create([])).toThrow(
      'plans or additionalData must be provided',
    );
  });
});
