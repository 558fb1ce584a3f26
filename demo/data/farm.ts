import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { HealthRecordCategory } from '#core/models/type-identifiers/health-record-category';
import { MedicationDispensing } from '#core/models/type-identifiers/medication-dispensing';
import { MedicationSourceType } from '#core/models/type-identifiers/medication-source-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { atTime, birthday, practiceClock } from '../world/clock.ts';
import { addHealthRecord } from '../world/health-records.ts';
import { numbered, PracticeId } from '../world/identifiers.ts';
import { addMedicationSource } from '../world/medications.ts';
import type { Owner } from '../world/owner.ts';
import { type Patient, weigh } from '../world/patients.ts';
import { addPlan } from '../world/plans.ts';
import type { World } from '../world/world.ts';
import { addDemoAppointment, CONSULTATION, VACCINATION } from './appointments.ts';
import { addDemoInvoice, PAID_ONLINE } from './finances.ts';
import { medicationPlan } from './medication-plans.ts';
import { addAnimal } from './patients.ts';
import { addTimelineOf } from './timeline.ts';

const HERD = 300;
/** The practice visits so many animals in one go. */
const ANIMALS_PER_VISIT = 10;
/** The visits before were those of a practice that has closed. */
const VISITS_OF_DOWNS = 20;
/** The last animals of the herd are ill at present. */
const ILL = 12;

const NAMES = 'Daisy Bella Clover Rosie Buttercup Molly Hazel Ivy Poppy Willow'.split(' ');
const BREEDS = ['holsteinfriesian', 'jersey', 'angus'];
const DRAWINGS = ['cow-face', 'cow', undefined];

const year = new Date().getFullYear();

/** A cow, numbered from 0, and when it was ill: every visit was a week after the one before. */
interface Cow {
  readonly index: number;
  readonly name: string;
  readonly isIll: boolean;
  readonly dayOfVisit: number;
  readonly minutes: number;
  readonly about: { readonly patientId: string; readonly veterinarianId: string };
}

/** A herd whose animals have all been treated, weighed and vaccinated, for trying long lists. */
export function addFarm(world: World, owner: Owner): void {
  for (let index = 0; index < HERD; index++) {
    const isIll = index >= HERD - ILL;
    const visitsSince = Math.floor((HERD - ILL - 1 - index) / ANIMALS_PER_VISIT);
    const cow: Cow = {
      index,
      name: `${NAMES[index % NAMES.length]} ${String(index + 1).padStart(3, '0')}`,
      isIll,
      dayOfVisit: isIll ? -2 : -14 - visitsSince * 7,
      minutes: (index % ANIMALS_PER_VISIT) * 5,
      about: {
        patientId: numbered('fa1', index + 1),
        veterinarianId: visitsSince > VISITS_OF_DOWNS ? PracticeId.inactive : PracticeId.downs,
      },
    };
    addWeights(world, addCow(world, owner, cow));
    addAppointments(world, owner, cow);
    addTreatment(world, owner, cow);
    addVaccination(world, owner, cow);
    addBill(world, owner, cow);
  }
  addTimelineOf(world, owner);
}

function addCow(world: World, owner: Owner, { index, name, about }: Cow): Patient {
  const patient = addAnimal(world, owner.id, about.patientId, {
    name,
    species: 'bovine',
    breed: BREEDS[index % BREEDS.length],
    gender: 'female',
    born: birthday(year - 2 - (index % 7), 1 + (index % 12), 1 + (index % 28)),
    drawing: DRAWINGS[index % DRAWINGS.length],
    foodProducing: true,
    animalSpecificData: { chipNo: `UK 123456 ${700001 + index}` },
  });
  patient.primary = [PracticeId.downs];
  return patient;
}

function addWeights(world: World, { weights }: Patient): void {
  [612, 598, 571].forEach((weight, index) =>
    weights.push(
      weigh(
        {
          weight,
          timeStampUtc: atTime(-20 - index * 90, 7),
          usesPoundsInsteadOfKilograms: false,
          estimated: false,
        },
        world.newId(),
      ),
    ),
  );
}

/** Three each that are past. The ill animals have one ahead, too. */
function addAppointments(world: World, owner: Owner, cow: Cow): void {
  const { index, about, dayOfVisit, minutes, isIll } = cow;
  const visits = [
    { day: dayOfVisit, reason: 'Lame on a hind leg', kind: CONSULTATION },
    { day: dayOfVisit - 120, reason: 'Vaccination of the herd', kind: VACCINATION },
    { day: dayOfVisit - 240, reason: 'Pregnancy check', kind: CONSULTATION },
    ...(isIll ? [{ day: 5, reason: 'Check the claw', kind: CONSULTATION }] : []),
  ];
  visits.forEach(({ day, reason, kind }, number) => {
    const id = numbered('fa5', index * 10 + number);
    const startUtc = atTime(day, 9, minutes);
    addDemoAppointment(world, owner.id, { ...about, id, startUtc, reason }, kind);
  });
}

function addTreatment(world: World, owner: Owner, cow: Cow): void {
  const { index, name, about, dayOfVisit, minutes, isIll } = cow;
  const medicationId = numbered('fa4', index + 1);
  const text = 'Meloxicam 100 mg';
  addHealthRecord(world, owner, about.patientId, {
    veterinarianId: about.veterinarianId,
    lastDateTimeLocal: practiceClock(dayOfVisit, 9, minutes),
    lastShortReport: 'Lame on a hind leg',
    lastEmployee: 'Dr Helen Marsh',
    lastIndexCard: {
      report: 'Claw trimmed, bruise of the sole. Dry bedding and a painkiller for ten days.',
      servicesMedications: [{ amount: 10, description: text, unit: 'tablets', notes: [] }],
    },
    examinations: [
      { title: 'Claws', categoryId: HealthRecordCategory.MusculoskeletalSystem, document: null },
    ],
  });
  addMedicationSource(world, owner, {
    veterinarianId: about.veterinarianId,
    medicationSourceTypeId: MedicationSourceType.UsageInstruction,
    createdUtc: atTime(dayOfVisit, 11, minutes),
    paper: { headline: `How to give ${text}`, lines: [`For: ${name}`, 'One tablet a day.'] },
    medications: [
      {
        ...about,
        id: medicationId,
        text,
        medicationTypeId: MedicationDispensing.HandedToCustomer,
        treatmentDateUtc: atTime(dayOfVisit, 9, minutes),
        amount: 10,
        unit: 'tablets',
        usageInstructions: {
          startUtc: atTime(dayOfVisit, 18),
          durationOfAdministration: '10 days',
          frequencyOfAdministration: 'once a day',
          routeOfAdministration: 'by mouth',
          amount: 10,
          unit: 'tablets',
        },
        remarks: 'Withdrawal period for milk: 5 days.',
      },
    ],
  });
  const plan = medicationPlan({
    ...about,
    name: text,
    medicationId,
    hours: [6],
    firstDay: dayOfVisit,
    doses: 10,
    amount: 1,
    given: isIll ? 2 : 10,
    completedUtc: isIll ? null : atTime(dayOfVisit + 10, 9),
  });
  addPlan(world, owner, plan);
}

function addVaccination(world: World, owner: Owner, { index, about, dayOfVisit }: Cow): void {
  const vaccination = {
    typeId: AssignmentType.Vaccination,
    name: 'Bluetongue',
    leadTime: { days: 14 },
  };
  const given = atTime(dayOfVisit - 120, 10);
  addPlan(world, owner, {
    name: 'Bluetongue',
    typeId: PlanType.VaccinationPlan,
    createdUtc: given,
    order: 1,
    details: [
      { typeIdentifier: 'PlanPatientDetails', patientId: about.patientId },
      {
        typeIdentifier: 'PlanVeterinarianDetails',
        veterinarianId: about.veterinarianId,
        pending: false,
      },
    ],
    assignments: [
      {
        ...vaccination,
        groupId: numbered('fa7', index * 2 + 1),
        dateUtc: given,
        performedDateUtc: given,
      },
      { ...vaccination, groupId: numbered('fa7', index * 2 + 2), dateUtc: atTime(30, 0) },
    ],
  });
}

function addBill(world: World, owner: Owner, { index, about, dayOfVisit, isIll }: Cow): void {
  addDemoInvoice(world, owner, {
    ...about,
    number: `F-${2001 + index}`,
    days: dayOfVisit,
    items: [
      ['Claw trimming', 4500],
      ['Meloxicam 100 mg, 10 tablets', 2940],
    ],
    steps: isIll
      ? []
      : [
          [dayOfVisit + 2, PAID_ONLINE],
          [dayOfVisit + 5, { paidAmount: 74.4, paymentWasReceivedByVet: true }],
        ],
  });
}
