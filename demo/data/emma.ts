/*
 * Builds the demo data of one owner with two animals: patients, a visit with its record, tablets
 * with a dosing plan, vaccinations, invoices and some timeline entries. addEmmasStory runs the
 * steps against one World, and each writes into it. The visit, the weights, the tablets and the
 * invoice for them take their day from dayOfVisit, so they agree whenever the data is built.
 * Shared IDs tie the pieces together.
 */
import { MedicationNoteType } from '#api/enumerations';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { HealthRecordCategory } from '#core/models/type-identifiers/health-record-category';
import { MedicationDispensing } from '#core/models/type-identifiers/medication-dispensing';
import { MedicationSourceType } from '#core/models/type-identifiers/medication-source-type';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { picture } from '../pictures/pictures.ts';
import { atTime, birthday, practiceClock } from '../world/clock.ts';
import { addMedium, addPdf } from '../world/documents.ts';
import { addHealthRecord } from '../world/health-records.ts';
import {
  AppointmentId,
  AssignmentGroupId,
  MedicationId,
  OwnerId,
  PatientId,
  PracticeId,
} from '../world/identifiers.ts';
import { addMedicationSource } from '../world/medications.ts';
import { weigh, type Patient } from '../world/patients.ts';
import { addPlan } from '../world/plans.ts';
import { COATS } from '../world/reference-data.ts';
import type { World } from '../world/world.ts';
import { addDemoAppointment, CONSULTATION } from './appointments.ts';
import { addDemoInvoice, PAID_ONLINE } from './finances.ts';
import { medicationPlan } from './medication-plans.ts';
import { addAnimal } from './patients.ts';

/**
 * Just the ID, which is enough for the helpers that file something under an owner; addInvoices
 * needs the full record and looks it up.
 */
const emma = { id: OwnerId.emma };
const atWillow = { veterinarianId: PracticeId.willow };
/**
 * Spread into drafts and records to set practice and patient at once. For appointments this
 * replaces the defaults of addDemoAppointment.
 */
const ruby = { ...atWillow, patientId: PatientId.ruby };
const TABLETS = 'Carprofen 50 mg';

/** The given day, counted from today, or the next one that is no weekend. */
function workday(days: number): number {
  const date = new Date();
  date.setDate(date.getDate() + days);
  // getDay gives 0 for Sunday and 6 for Saturday, and both leave no remainder when divided by 6.
  // On a Tuesday, workday(4) meets Saturday, then Sunday, and returns 6, the Monday.
  return date.getDay() % 6 ? days : workday(days + 1);
}

/** Yesterday, so that home begins with it; on a Monday, the Saturday before. */
const dayOfVisit = () => (new Date().getDay() === 1 ? -2 : -1);
/**
 * A function, like dayOfVisit, so that the day is worked out when the data is built and not when
 * the module loads.
 */
const dayOfCheckUp = () => workday(4);

/**
 * Both times lie on the day of the visit: 8:10 comes before the visit at 10:00, and 10:50 comes
 * after it, though the check-up itself is days ahead.
 */
export const emmasBookingTimes = (): Record<string, string> => ({
  [AppointmentId.limping]: atTime(dayOfVisit(), 8, 10),
  [AppointmentId.kneeCheckUp]: atTime(dayOfVisit(), 10, 50),
});

/** Ruby limps: she has been X-rayed, gets tablets, and has a check-up ahead. */
export function addEmmasStory(world: World): void {
  // The animals come first, as the later steps refer to them by patient ID.
  addAnimals(world);
  addVisit(world);
  addTablets(world);
  addVaccinations(world);
  addInvoices(world);
  // The details in `about` are optional, since the welcome concerns neither a practice nor a
  // patient.
  const moment = (activityStreamItemTypeId: string, createdUtc: string, about: object = {}) =>
    world.timeline.add(emma, { activityStreamItemTypeId, createdUtc, ...about });
  moment(Type.NewUserWelcome, atTime(-130, 19));
  // The practice is linked a day after the welcome, and the patient follows one minute later, so
  // the three entries have distinct times in a sensible order.
  moment(Type.NewVetLinked, atTime(-129, 10), atWillow);
  moment(Type.NewPatientAddedFromVet, atTime(-129, 10, 1), ruby);
}

function addAnimals(world: World): void {
  // The returned patient is kept, because the background picture, weights and practices are set on
  // it afterwards.
  const dog = addAnimal(world, OwnerId.emma, PatientId.ruby, {
    name: 'Ruby',
    species: 'canine',
    breed: 'labradorretriever',
    gender: 'dogfemalecastrated',
    born: birthday(2019, 3, 12),
    drawing: 'dog-face',
    animalSpecificData: {
      coatId: COATS[2].id,
      colorText: 'Yellow',
      chipNo: '372098100234567',
      euDomesticAnimalsPass: 'IE 0815 4711',
    },
  });
  dog.record.backgroundImage = picture('evergreen-tree+tent');
  const cat = addAnimal(world, OwnerId.emma, PatientId.milo, {
    name: 'Milo',
    species: 'feline',
    breed: 'domesticshorthair',
    gender: 'catmalecastrated',
    born: birthday(2021, 8, 2),
    drawing: 'cat-face',
  });
  // Newest first: 29.8 belongs to the day of the visit, 29.5 to a day 180 days earlier.
  addWeights(world, dog, [29.8, 30.1, 30.4, 30.2, 29.9, 29.6, 29.5]);
  addWeights(world, cat, [4.9, 4.8, 4.8]);
  // Each pass creates one array that primary and emergency share, so a change in place would show
  // in both.
  for (const patient of [dog, cat]) patient.primary = patient.emergency = [PracticeId.willow];
}

/** The latest one was taken on the day of the visit, the others a month apart. */
function addWeights(world: World, { weights }: Patient, kilograms: readonly number[]): void {
  kilograms.forEach((weight, index) => {
    // With the visit yesterday, index 0 gives day -1, index 1 day -31 and index 2 day -61.
    const timeStampUtc = atTime(dayOfVisit() - index * 30, 10, 20);
    const created = { weight, timeStampUtc, usesPoundsInsteadOfKilograms: false, estimated: false };
    weights.push(weigh(created, world.newId()));
  });
}

function addVisit(world: World): void {
  // The day is read once and used for the whole visit: appointment at 10:00, papers and X-ray at
  // 10:40. The tablets follow at 10:45 in addTablets.
  const day = dayOfVisit();
  addDemoAppointment(
    world,
    OwnerId.emma,
    {
      ...ruby,
      id: AppointmentId.limping,
      startUtc: atTime(day, 10),
      reason: 'Limps since last night',
    },
    CONSULTATION,
  );
  // This one lies ahead on a workday, so addDemoAppointment allows rescheduling by default, unlike
  // for the visit above, which is past.
  addDemoAppointment(
    world,
    OwnerId.emma,
    {
      ...ruby,
      id: AppointmentId.kneeCheckUp,
      startUtc: atTime(dayOfCheckUp(), 9, 30),
      reason: 'Check-up of the knee',
    },
    CONSULTATION,
  );
  // Shared by the advice and the X-ray picture, which thus carry the same practice and time.
  const source = { ...atWillow, createdUtc: atTime(day, 10, 40) };
  // Created before the health record, which refers to the finished document.
  const advice = addPdf(world, emma, source, {
    headline: 'Looking after a sore knee',
    lines: [
      'Short walks on the lead, three times a day. No stairs, no jumping, no ball.',
      'A warm, soft place to lie on.',
      'Call us when Ruby puts no weight on the leg, or does not want to eat.',
    ],
  });
  // The 28 tablets listed here recur in the medication, in the doses of the plan and in the
  // invoice; they must change together. They last 14 days at two a day.
  addHealthRecord(
    world,
    emma,
    PatientId.ruby,
    {
      ...atWillow,
      lastDateTimeLocal: practiceClock(day, 10),
      lastShortReport: 'Lame on the left hind leg',
      lastEmployee: 'Dr Aoife Byrne',
      lastIndexCard: {
        report:
          'Limps after getting up, better after a few steps.\nThe left knee is slightly swollen, the ligaments are firm.\nX-ray: no fracture. Sprained; rest and painkillers for two weeks.',
        servicesMedications: [
          { amount: 1, description: 'Examination', unit: null, notes: [] },
          { amount: 2, description: 'X-ray of the knee', unit: null, notes: [] },
          { amount: 28, description: TABLETS, unit: 'pieces', notes: [] },
        ],
      },
      examinations: [
        {
          title: 'Examination of the knee',
          categoryId: HealthRecordCategory.MusculoskeletalSystem,
          document: null,
        },
      ],
      imagingDiagnostics: [{ document: addMedium(world, emma, source, 'x-ray-knee') }],
      documents: [{ document: advice }],
    },
    { subject: 'Get well soon, Ruby', body: 'Please keep her on the lead until the check-up.' },
  );
}

function addTablets(world: World): void {
  const day = dayOfVisit();
  // The medication's ID is what the plan below refers to. Its start at 18:00 on the day of the
  // visit makes the dose at 20:00 the first one.
  addMedicationSource(world, emma, {
    ...atWillow,
    medicationSourceTypeId: MedicationSourceType.UsageInstruction,
    createdUtc: atTime(day, 10, 45),
    paper: {
      headline: `How to give ${TABLETS}`,
      lines: ['For: Ruby', '', 'One tablet in the morning and one in the evening, with food.'],
    },
    medications: [
      {
        ...ruby,
        id: MedicationId.kneePainkiller,
        text: TABLETS,
        medicationTypeId: MedicationDispensing.HandedToCustomer,
        treatmentDateUtc: atTime(day, 10, 30),
        amount: 28,
        unit: 'tablets',
        usageInstructions: {
          startUtc: atTime(day, 18),
          durationOfAdministration: '14 days',
          frequencyOfAdministration: 'twice a day',
          routeOfAdministration: 'by mouth, with food',
          amount: 28,
          unit: 'tablets',
        },
        remarks: 'Please call us if Ruby vomits or does not want to eat.',
        notes: [{ type: MedicationNoteType.External, text: 'Keep the tablets in a dry place.' }],
      },
    ],
  });

  const hours = [8, 20];
  // Counts today's doses whose hour has come, by the local clock: 0 before 8, 1 from 8 and 2 from
  // 20 o'clock.
  const due = hours.filter((hour) => hour <= new Date().getHours()).length;
  // The visit was after 8 o'clock, so the first morning's dose is skipped, and `given` subtracts
  // it as well. With the visit yesterday, 2 - 1 = 1 dose was given before today. At 21:00 two are
  // due today and one of them counts, which makes 2. Before 8 the maximum keeps the sum at 1
  // instead of taking away yesterday's dose.
  const plan = medicationPlan({
    ...ruby,
    name: TABLETS,
    medicationId: MedicationId.kneePainkiller,
    hours,
    firstDay: day,
    doses: 28,
    skipped: 1,
    amount: 1,
    // All but the latest dose of today, so that there is one to record at any hour.
    given: -day * hours.length - 1 + Math.max(due - 1, 0),
  });
  addPlan(world, emma, plan);
}

function addVaccinations(world: World): void {
  // 355 days ago, so that the next round, 10 days ahead, falls 365 days after this one.
  const given = { dateUtc: atTime(-355, 10), performedDateUtc: atTime(-355, 10) };
  const names = ['Distemper, hepatitis and parvovirus', 'Leptospirosis'];
  // Holds what both rounds have in common. The plan spreads each entry twice, which makes four
  // assignments: two with a performed date and two still to come, each round under its own group
  // ID.
  const vaccinations = names.map((name) => ({
    typeId: AssignmentType.Vaccination,
    name,
    // Reminds her today, ten days ahead.
    leadTime: { days: 10 },
  }));
  // Created five minutes after the practice was linked, so the plan does not predate that link.
  addPlan(world, emma, {
    name: 'Core vaccinations',
    typeId: PlanType.VaccinationPlan,
    createdUtc: atTime(-129, 10, 5),
    order: 1,
    details: [
      { typeIdentifier: 'PlanPatientDetails', patientId: PatientId.ruby },
      { typeIdentifier: 'PlanVeterinarianDetails', ...atWillow, pending: false },
    ],
    assignments: [
      ...vaccinations.map((one) => ({ ...one, ...given, groupId: AssignmentGroupId.rubyDone })),
      ...vaccinations.map((one) => ({
        ...one,
        dateUtc: atTime(10, 0),
        groupId: AssignmentGroupId.rubyNext,
      })),
    ],
  });
}

function addInvoices(world: World): void {
  // addDemoInvoice takes the owner record itself. If the world has no such owner, no invoices are
  // added.
  const owner = world.owners.find(({ id }) => id === OwnerId.emma);
  if (!owner) return;
  const year = new Date().getFullYear();
  // Item prices are in hundredths: 4800 + 9600 + 2940 = 17340 stands for 173.40. No payment steps
  // are passed for this invoice.
  addDemoInvoice(world, owner, {
    ...ruby,
    number: `${year}-0287`,
    days: dayOfVisit(),
    items: [
      ['Examination', 4800],
      ['X-ray of the knee, two pictures', 9600],
      ['Carprofen 50 mg, 28 tablets', 2940],
    ],
    attachedMessage: {
      subject: 'Thank you for your visit',
      body: 'Please pay within 14 days. If that’s difficult, ring us: we’ll find a way.',
    },
  });
  // The steps tell the payment in order, counted from today: issued 96 days ago, paid online two
  // days later, received by the practice after three more. paidAmount is in whole units, so 54.5
  // matches the item's 5450.
  addDemoInvoice(world, owner, {
    ...atWillow,
    patientId: PatientId.milo,
    number: `${year}-0164`,
    days: -96,
    items: [['Check-up and worming tablets', 5450]],
    steps: [
      [-94, PAID_ONLINE],
      [-91, { paidAmount: 54.5, paymentWasReceivedByVet: true }],
    ],
  });
}
