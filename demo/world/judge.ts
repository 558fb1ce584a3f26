import type { AppointmentModel } from '#api/appointment-records';
import type { AssignmentDto } from '#api/assignment-records';
import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { referenceOf } from './assignments.ts';
import type { Owner } from './owner.ts';
import type { World } from './world.ts';

/**
 * Looks for what must never happen, whatever an owner does while a request is under way. What the demo
 * data brings along is no finding.
 */
export class Judge {
  readonly findings: string[] = [];
  private readonly world: World;
  private harms: readonly string[];
  private records: readonly OwnedRecord[];
  private appointments: ReadonlySet<AppointmentModel>;
  /** The marks that each device has sent or been told, by its session token. */
  private readonly known = new Map<string, Set<string>>();

  constructor(world: World) {
    this.world = world;
    this.harms = harmsOf(world);
    this.records = recordsOf(world);
    this.appointments = appointmentsOf(world);
  }

  /** The backend refuses to take the money again, so only the request shows that a device asks for it. */
  hearPayment(device: string, invoiceId: string, hasSucceeded: boolean): void {
    const known = this.knownTo(device);
    const payment = `payment of ${invoiceId}`;
    if (known.has(payment)) this.findings.push(`the invoice ${invoiceId} was to be paid twice`);
    if (hasSucceeded) known.add(payment);
  }

  /** Remembers what a device has sent or been told. */
  listen(device: string, text: string): void {
    const known = this.knownTo(device);
    for (const [mark] of text.matchAll(MARKS)) known.add(mark);
  }

  /** Compares the world with what it was before a device's request. */
  look(device: string): void {
    const { harms, records, appointments } = this;
    this.accept();
    this.findings.push(...this.harms.filter((harm) => !harms.includes(harm)));

    const known = this.knownTo(device);
    for (const { owner, what, mark } of missingIn(this.records, records)) {
      if (this.world.owners.includes(owner) && !known.has(mark)) {
        this.findings.push(`${what} was overwritten by a device that did not know of it`);
      }
    }
    for (const booked of this.appointments) {
      if (appointments.has(booked)) continue;
      const wish = wishOf(booked);
      const isUntold = (one: AppointmentModel) => wishOf(one) === wish && !known.has(one.id);
      if (known.has(wish) && [...appointments].some(isUntold)) {
        this.findings.push(`${wish} was booked again by a device that had no answer`);
      }
      known.add(wish);
    }
  }

  /** Takes the world as it is: merging two animals may bring together what one would not have had. */
  accept(): void {
    this.harms = harmsOf(this.world);
    this.records = recordsOf(this.world);
    this.appointments = appointmentsOf(this.world);
  }

  private knownTo(device: string): Set<string> {
    const known = this.known.get(device) ?? new Set();
    this.known.set(device, known);
    return known;
  }
}

/** Identifiers and dates, as answers contain them. */
const MARKS = /[\w:.-]{20,}/g;

/** Something that a device must not overwrite without knowing of it. */
interface OwnedRecord {
  readonly owner: Owner;
  readonly id: string;
  readonly what: string;
  /** What an answer contains that tells of it. */
  readonly mark: string;
}

function missingIn(list: readonly OwnedRecord[], others: readonly OwnedRecord[]): OwnedRecord[] {
  const keyOf = ({ id, mark }: OwnedRecord) => `${id} ${mark}`;
  const present = new Set(list.map(keyOf));
  return others.filter((one) => !present.has(keyOf(one)));
}

type Rule = (world: World, owner: Owner) => string[];

const harmsOf = (world: World): string[] => [
  ...accountsOfOnePerson(world),
  ...world.owners.flatMap((owner) => RULES.flatMap((rule) => rule(world, owner))),
];

const appointmentsOf = (world: World): Set<AppointmentModel> =>
  new Set(
    world.owners
      .flatMap((owner) => world.appointments.of(owner))
      .filter(({ hasBeenCanceled }) => !hasBeenCanceled),
  );

const wishOf = ({ patientId, startUtc }: AppointmentModel): string =>
  `the appointment of ${patientId} at ${startUtc}`;

/** A dose that is recorded in one plan is neither due nor recorded in another: only the application copies a mark. */
const dosesInTwoPlans: Rule = (world, owner) => {
  const running = new Set(
    world.plans.of(owner).flatMap(({ id, archivedUtc }) => (archivedUtc ? [] : [id])),
  );
  const doses = world.assignments
    .of(owner)
    .filter(
      (dose) =>
        dose.typeId === AssignmentType.Medication &&
        (dose.handled || running.has(referenceOf(dose, 'planId') ?? '')),
    );
  return pairs(doses, (dose) => `${referenceOf(dose, 'medicationId')} ${dose.dateUtc}`)
    .filter(([one, other]) => one.handled || other.handled)
    .map(
      ([one, other]) =>
        `the dose of ${one.name} for ${one.dateUtc} stands in two plans: ${stateOf(one)} and ${stateOf(other)}`,
    );
};

const stateOf = ({ handled, performedDateUtc }: AssignmentDto): string =>
  performedDateUtc ? 'given' : handled ? 'not done' : 'due';

/**
 * A new plan starts on a day on which doses of the former one have been given. Only a day between a plan's
 * first and last shows how many times a day it has.
 */
const surplusDoses: Rule = (world, owner) => {
  const doses = world.assignments
    .of(owner)
    .filter(({ typeId }) => typeId === AssignmentType.Medication);
  const planOf = Map.groupBy(doses, (dose) => referenceOf(dose, 'planId'));
  const medicationOf = Map.groupBy(doses, (dose) => referenceOf(dose, 'medicationId'));
  return world.plans
    .of(owner)
    .filter(({ archivedUtc }) => !archivedUtc)
    .flatMap((plan) => {
      const days = Map.groupBy(planOf.get(plan.id) ?? [], ({ dateUtc }) => dayOf(dateUtc));
      const times = Math.max(...[...days.values()].slice(1, -1).map(({ length }) => length));
      const dosesOfMedication = medicationOf.get(referenceOf(plan, 'medicationId')) ?? [];
      return [...days].flatMap(([day, planned]) => {
        const former = dosesOfMedication.filter(
          (dose) =>
            referenceOf(dose, 'planId') !== plan.id &&
            dose.performedDateUtc &&
            dayOf(dose.dateUtc) === day &&
            dayOf(dose.performedDateUtc) === day,
        );
        return former.length && times > 0 && planned.length + former.length > times
          ? `${plan.name} has ${planned.length} doses on ${day} after ${former.length} of the former plan, but ${times} times a day`
          : [];
      });
    });
};

const RULES = [dosesInTwoPlans, surplusDoses];

function accountsOfOnePerson({ owners }: World): string[] {
  const personOf = ({ profile: { firstName, lastName, dateOfBirth } }: Owner) =>
    `${firstName} ${lastName}, ${dateOfBirth}`;
  return pairs(
    owners.filter(({ profile }) => profile.lastName),
    personOf,
  ).map(
    ([one, other]) =>
      `${personOf(one)} has two accounts: ${one.profile.email} and ${other.profile.email}`,
  );
}

/** Medical data, notes and stays abroad, which are saved as a whole, given doses, and the appointments of tasks. */
const recordsOf = (world: World): OwnedRecord[] =>
  world.owners.flatMap((owner) => [
    ...world.patients
      .of(owner)
      .flatMap(({ record, medicalData, details }) =>
        [
          ...medicalData.intolerancesOrAllergies,
          ...medicalData.preExistingConditions,
          ...medicalData.medicationInformation,
          ...medicalData.surgeries,
          ...medicalData.bloodTransfusions,
          ...details.nonDomesticTravels,
          ...details.notes,
        ].map(({ id }) => ({ owner, id, what: `an entry of ${record.name} (${id})`, mark: id })),
      ),
    ...world.assignments.of(owner).flatMap((task) => {
      const { id, name, dateUtc, performedDateUtc } = task;
      const appointmentId = referenceOf(task, 'appointmentId');
      return [
        { owner, id, what: `the dose of ${name} for ${dateUtc}`, mark: performedDateUtc },
        { owner, id, what: `the appointment for ${name}`, mark: appointmentId },
      ].filter((record): record is OwnedRecord => !!record.mark);
    }),
  ]);

/** Every two that have the same key. */
const pairs = <T>(list: readonly T[], keyOf: (one: T) => string): [T, T][] =>
  [...Map.groupBy(list, keyOf).values()].flatMap((group) =>
    group.flatMap((one, index) => group.slice(index + 1).map((other): [T, T] => [one, other])),
  );

const dayOf = (time: string): string => new Date(time).toDateString();
