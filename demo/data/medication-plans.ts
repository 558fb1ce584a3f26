import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { TimeUnit } from '#core/models/type-identifiers/time-unit';
import { atTime } from '../world/clock.ts';
import {
  MedicationId,
  MedicationUnitId,
  OwnerId,
  PatientId,
  PlanId,
  PracticeId,
  RouteOfAdministrationId,
} from '../world/identifiers.ts';
import { addPlan, type PlanDraft } from '../world/plans.ts';
import type { World } from '../world/world.ts';

const anna = { id: OwnerId.anna };
const jonas = { id: OwnerId.jonas };

interface MedicationPlan extends Partial<Pick<PlanDraft, 'id' | 'archivedUtc' | 'completedUtc'>> {
  readonly name: string;
  readonly medicationId: string;
  readonly patientId: string;
  readonly veterinarianId?: string;
  /** The hours of a day at which it is given. */
  readonly hours: readonly number[];
  /** In days from now. */
  readonly firstDay: number;
  /** How many doses are planned. */
  readonly doses: number;
  /** How many hours of the first day were past when the plan was set up. They have no dose. */
  readonly skipped?: number;
  /** How many doses the package held, if not just the planned ones. */
  readonly packed?: number;
  /** Tablets for each dose. */
  readonly amount: number;
  /** How many of the doses have been given. */
  readonly given: number;
}

export function medicationPlan({
  medicationId,
  patientId,
  veterinarianId = PracticeId.park,
  hours,
  firstDay,
  doses,
  skipped = 0,
  packed = doses,
  amount,
  given,
  ...plan
}: MedicationPlan): PlanDraft {
  const assignments = Array.from({ length: doses }, (_, index) => {
    const dose = skipped + index;
    const day = firstDay + Math.floor(dose / hours.length);
    const hour = hours[dose % hours.length];
    return {
      typeId: AssignmentType.Medication,
      name: plan.name,
      dateUtc: atTime(day, hour),
      performedDateUtc: index < given ? atTime(day, hour, 5) : null,
    };
  });
  return {
    ...plan,
    typeId: PlanType.MedicationPlan,
    createdUtc: atTime(firstDay, 12),
    appointmentAfterEnd: true,
    assignments,
    details: [
      {
        typeIdentifier: 'PlanMedicationDetails',
        medicationId,
        medicationUnitId: MedicationUnitId.tablet,
        routeOfAdministrationId: RouteOfAdministrationId.mouth,
        amount,
        customUserData: {
          dateUtc: atTime(firstDay, hours[0]),
          frequency: 1,
          frequencyUnit: TimeUnit.Day,
          amountAvailable: amount * packed,
          inXDaysWeeksMonth: null,
          reminderType: 0,
          dosolixFieldOfApplication: '',
          dosolixDosagesByWeight: '',
          isDosolixStandardDeviation: false,
        },
      },
      { typeIdentifier: 'PlanPatientDetails', patientId },
      { typeIdentifier: 'PlanVeterinarianDetails', veterinarianId, pending: false },
    ],
  };
}

/** The plans that the owners have set up for what their animals get. */
export function addDemoMedicationPlans(world: World): void {
  // Bello's plans are as an older version saved them: it took the hour before the visit from the package, too.
  const painkiller = medicationPlan({
    id: PlanId.painkiller,
    name: 'Metamizole 500 mg',
    medicationId: MedicationId.painkiller,
    patientId: PatientId.bello,
    hours: [7, 15, 23],
    firstDay: -2,
    doses: 14,
    skipped: 1,
    packed: 15,
    amount: 1,
    given: 4,
  });
  addPlan(world, anna, painkiller);

  const antibiotic = medicationPlan({
    archivedUtc: atTime(-1, 9),
    name: 'Amoxicillin 250 mg',
    medicationId: MedicationId.antibiotic,
    patientId: PatientId.bello,
    hours: [7, 19],
    firstDay: -2,
    doses: 13,
    skipped: 1,
    packed: 14,
    amount: 1,
    given: 2,
  });
  addPlan(world, anna, antibiotic);

  const concluded = medicationPlan({
    id: PlanId.concludedMedication,
    completedUtc: atTime(-50, 9),
    name: 'Prednisolone 5 mg',
    medicationId: MedicationId.concluded,
    patientId: PatientId.bello,
    hours: [8],
    firstDay: -60,
    doses: 10,
    amount: 1,
    given: 10,
  });
  addPlan(world, anna, concluded);

  const jointPainkiller = medicationPlan({
    name: 'Carprofen 50 mg, Kautabletten',
    medicationId: MedicationId.jointPainkiller,
    patientId: PatientId.luna,
    veterinarianId: PracticeId.linden,
    hours: [18],
    firstDay: -5,
    doses: 20,
    amount: 1,
    given: 4,
  });
  addPlan(world, jonas, jointPainkiller);
}
