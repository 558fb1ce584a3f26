/*
 * Times how long it takes to build plan models from raw records and to split their tasks by day
 * and by state. The records are made once, when the module loads, so the timed part is building
 * the models and sorting them into lists. Each run checks how many places the tasks got, and the
 * median run is reported next to a limit.
 */
import type { PlanDto } from '#api/plan';
import { HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import { PlanModel } from '../plans/plan-model';
import type { ReferenceLists } from '../referenced-data';
import { AssignmentType } from '../type-identifiers/assignment-type';
import { PlanType } from '../type-identifiers/plan-type';
import { AssignmentList, splitAssignmentListItemsByDate } from './assignment-list';

const PLANS = 500;
const TASKS_PER_PLAN = 20;
/**
 * Odd, so that the sorted times have one middle value: index 25, with 25 times on either side.
 */
const RUNS = 51;

const range = <T>(length: number, make: (index: number) => T) =>
  Array.from({ length }, (_, index) => make(index));
/**
 * The ids have to match those that `makePlan` writes into the details, such as `patient-0` to
 * `patient-19` for `plan % 20`; otherwise the models would find no records for them.
 */
const lists = {
  assignmentTypes: Object.values(AssignmentType).map((id) => ({ id, canMakeAppointment: true })),
  medications: range(PLANS, (index) => ({ id: `medication-${index}`, text: `Drops ${index}` })),
  patients: range(20, (index) => ({ patientId: `patient-${index}` })),
  veterinarians: range(5, (index) => ({ id: `practice-${index}` })),
} as unknown as ReferenceLists;

const KINDS = [
  [PlanType.MedicationPlan, AssignmentType.Medication],
  [PlanType.TreatmentPlan, AssignmentType.Treatment],
  [PlanType.TherapyPlan, AssignmentType.Therapy],
  [PlanType.VaccinationPlan, AssignmentType.Vaccination],
] as const;

function makePlan(plan: number): PlanDto {
  const [planType, taskType] = KINDS[plan % KINDS.length];
  const details = (owner: 'Plan' | 'Assignment') => [
    { typeIdentifier: `${owner}MedicationDetails`, medicationId: `medication-${plan}` },
    { typeIdentifier: `${owner}PatientDetails`, patientId: `patient-${plan % 20}` },
    { typeIdentifier: `${owner}VeterinarianDetails`, veterinarianId: `practice-${plan % 5}` },
  ];
  const assignments = range(TASKS_PER_PLAN, (task) => {
    // Tasks lie 12 hours apart, from 5 days before now to 4.5 days after, so the past, today and
    // the days ahead all get some. The minute per plan keeps tasks of different plans from falling
    // on the same moment.
    const time = Date.now() + (task - TASKS_PER_PLAN / 2) * 12 * HOUR_MS + plan * MINUTE_MS;
    return {
      id: `${plan}-${task}`,
      typeId: taskType,
      dateUtc: new Date(time).toISOString(),
      performedDateUtc: task % 3 ? null : new Date(time + HOUR_MS).toISOString(),
      handled: task % 3 === 0,
      reminderTimeSettings: { days: 2 },
      additionalDetails: [
        ...details('Assignment'),
        { typeIdentifier: 'AssignmentPlanDetails', planId: `plan-${plan}` },
      ],
    };
  });
  return {
    id: `plan-${plan}`,
    typeId: planType,
    additionalDetails: details('Plan'),
    assignments,
  } as unknown as PlanDto;
}

const records = range(PLANS, makePlan);

function makeLists(): number {
  const plans = records.map((record) => new PlanModel({ ...record, ...lists }));
  const list = new AssignmentList(plans.flatMap((plan) => plan.getAssignments()));
  const byDay = [
    ...list.splitItemsByDate(),
    ...splitAssignmentListItemsByDate(list.getAssignmentListItems()),
  ];
  const byState = list.splitItemsByState();
  return [...byDay, ...byState].reduce((sum, part) => sum + part.length, 0);
}

/** The median time for turning 10,000 tasks of 500 plans into lists by day and state. */
export function measureAssignmentLists() {
  const times = range(RUNS, () => {
    const start = performance.now();
    const placed = makeLists();
    // A task belongs in one part of each of the three splits, which makes 3 × 500 × 20 = 30,000
    // places. A lapsed task would be left out and lower the sum.
    if (placed !== 3 * PLANS * TASKS_PER_PLAN) throw new Error(`${placed} places for the tasks`);
    return performance.now() - start;
  }).sort((a, b) => a - b);
  return {
    what: '10,000 tasks of 500 plans into lists',
    value: times[Math.floor(RUNS / 2)],
    unit: 'ms',
    limit: 50,
  };
}
