import type { AssignmentDetailDto } from '#api/assignment-records';
import type { PlanDetailDto } from '#api/plan';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { atTime, daysFromNow, practiceClock } from '../world/clock.ts';
import {
  AppointmentId,
  AssignmentGroupId,
  AssignmentId,
  OwnerId,
  PatientId,
  PlanId,
  PracticeId,
} from '../world/identifiers.ts';
import { addPlan } from '../world/plans.ts';
import type { World } from '../world/world.ts';

const anna = { id: OwnerId.anna };

const atPractice = (veterinarianId: string, patientId: string): PlanDetailDto[] => [
  { typeIdentifier: 'PlanPatientDetails', patientId },
  { typeIdentifier: 'PlanVeterinarianDetails', veterinarianId, pending: false },
];
const atPark = (patientId: string) => atPractice(PracticeId.park, patientId);
const withAppointment = (appointmentId: string): AssignmentDetailDto => ({
  typeIdentifier: 'AssignmentAppointmentDetails',
  appointmentId,
});
const order = (value: number): AssignmentDetailDto => ({
  typeIdentifier: 'AssignmentOrderDetails',
  order: value,
});

/** The plans that practices have sent; the owners' medication plans are in a file of their own. */
export function addDemoPlans(world: World): void {
  addPlansForTheWound(world);
  addVaccinationPlans(world);
  addFinishedPlans(world);
  addPlansForTheEye(world);
}

function addPlansForTheWound(world: World): void {
  const typeId = AssignmentType.Therapy;
  const dressing = { typeId, name: 'Change the dressing', leadTime: { minutes: 30 } };
  const walk = { typeId, name: 'Short walk on the lead', leadTime: { minutes: 10 } };
  addPlan(world, anna, {
    id: PlanId.therapy,
    name: 'Wound on the left front paw',
    typeId: PlanType.TherapyPlan,
    createdUtc: atTime(-2, 11),
    details: atPark(PatientId.bello),
    assignments: [
      {
        ...dressing,
        id: AssignmentId.dressingDone,
        dateUtc: atTime(-1, 8),
        performedDateUtc: atTime(-1, 8, 20),
      },
      { ...walk, dateUtc: atTime(-1, 18) },
      { ...dressing, id: AssignmentId.therapyToday, dateUtc: atTime(0, 8) },
      { ...dressing, dateUtc: atTime(1, 8) },
      { ...walk, dateUtc: atTime(1, 18) },
      { ...dressing, dateUtc: atTime(3, 8) },
    ],
  });

  const treatment = { typeId: AssignmentType.Treatment, leadTime: { days: 1 } };
  addPlan(world, anna, {
    id: PlanId.treatment,
    name: 'Check-ups after the cut',
    typeId: PlanType.TreatmentPlan,
    createdUtc: atTime(-2, 11),
    details: atPark(PatientId.bello),
    assignments: [
      {
        ...treatment,
        id: AssignmentId.firstDressing,
        name: 'First dressing',
        dateUtc: atTime(-2, 10),
        performedDateUtc: atTime(-2, 10),
      },
      {
        ...treatment,
        id: AssignmentId.woundCheck,
        name: 'Check the wound',
        dateUtc: atTime(-1, 15),
      },
      {
        ...treatment,
        id: AssignmentId.stitches,
        name: 'Remove the stitches',
        dateUtc: atTime(8, 9),
        details: [withAppointment(AppointmentId.treatment)],
      },
      { ...treatment, name: 'X-ray of the paw', dateUtc: atTime(30, 10) },
    ],
  });
}

function addVaccinationPlans(world: World): void {
  const vaccination = { typeId: AssignmentType.Vaccination, leadTime: { days: 14 } };
  const given = { dateUtc: atTime(-351, 10), performedDateUtc: atTime(-351, 10) };
  const core = {
    ...vaccination,
    name: 'Distemper, hepatitis and parvovirus',
    details: [order(3)],
  };
  const leptospirosis = { ...vaccination, name: 'Leptospirosis', details: [order(2)] };
  const rabies = { ...vaccination, name: 'Rabies' };
  const plan = { typeId: PlanType.VaccinationPlan, createdUtc: atTime(-351, 11) };
  addPlan(world, anna, {
    ...plan,
    id: PlanId.vaccination,
    name: 'Core vaccinations',
    order: 2,
    details: atPark(PatientId.bello),
    assignments: [
      { ...core, ...given, groupId: AssignmentGroupId.done },
      { ...leptospirosis, ...given, groupId: AssignmentGroupId.done },
      { ...core, dateUtc: practiceClock(14, 0), groupId: AssignmentGroupId.next },
      { ...leptospirosis, dateUtc: practiceClock(14, 0), groupId: AssignmentGroupId.next },
    ],
  });
  addPlan(world, anna, {
    ...plan,
    id: PlanId.rabiesVaccination,
    name: 'Rabies',
    order: 1,
    details: atPark(PatientId.bello),
    assignments: [
      {
        ...rabies,
        ...given,
        id: AssignmentId.rabiesDone,
        groupId: AssignmentGroupId.done,
        details: [order(1)],
      },
      {
        ...rabies,
        dateUtc: atTime(40, 10),
        groupId: AssignmentGroupId.booked,
        details: [withAppointment(AppointmentId.vaccination), order(1)],
      },
    ],
  });
}

function addFinishedPlans(world: World): void {
  const done = (days: number) => ({ dateUtc: atTime(days, 9), performedDateUtc: atTime(days, 9) });
  addPlan(world, anna, {
    id: PlanId.finishedTherapy,
    name: 'Sore hips',
    typeId: PlanType.TherapyPlan,
    createdUtc: daysFromNow(-40),
    completedUtc: daysFromNow(-20),
    appointmentAfterEnd: true,
    details: atPark(PatientId.rex),
    assignments: [-38, -31, -24].map((days) => ({
      typeId: AssignmentType.Therapy,
      name: 'Balance on the cushion',
      ...done(days),
    })),
  });
  addPlan(world, anna, {
    id: PlanId.finishedTreatment,
    name: 'Teeth',
    typeId: PlanType.TreatmentPlan,
    createdUtc: daysFromNow(-90),
    completedUtc: daysFromNow(-70),
    details: atPark(PatientId.rex),
    assignments: [
      { typeId: AssignmentType.Treatment, name: 'Remove the tartar', ...done(-80) },
      { typeId: AssignmentType.Treatment, name: 'Check the gums', ...done(-70) },
    ],
  });
  addPlan(world, anna, {
    name: 'Diet for the summer',
    typeId: PlanType.TherapyPlan,
    createdUtc: daysFromNow(-200),
    archivedUtc: daysFromNow(-180),
    details: atPark(PatientId.bello),
    assignments: [
      { typeId: AssignmentType.Therapy, name: 'Weigh Bello', dateUtc: atTime(-190, 9) },
    ],
  });
}

/** At the practice in another time zone: a task twice a day, one not done, and one without a lead time. */
function addPlansForTheEye(world: World): void {
  const plan = {
    createdUtc: atTime(-2, 16),
    details: atPractice(PracticeId.harbour, PatientId.mimi),
  };
  const bathe = {
    typeId: AssignmentType.Therapy,
    name: 'Bathe the eye',
    leadTime: { minutes: 15 },
  };
  addPlan(world, anna, {
    ...plan,
    name: 'Sore left eye',
    typeId: PlanType.TherapyPlan,
    assignments: [
      { ...bathe, dateUtc: atTime(-1, 19), handled: true },
      ...[0, 1].flatMap((day) =>
        [13, 19].map((hour) => ({ ...bathe, dateUtc: atTime(day, hour) })),
      ),
    ],
  });
  addPlan(world, anna, {
    ...plan,
    createdUtc: atTime(-2, 16, 5),
    name: 'Check-up of the eye',
    typeId: PlanType.TreatmentPlan,
    assignments: [
      { typeId: AssignmentType.Treatment, name: 'Examine the cornea', dateUtc: atTime(5, 15) },
    ],
  });
}
