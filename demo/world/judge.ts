import { AssignmentType } from '#core/models/type-identifiers/assignment-type';
import { referenceOf } from './assignments.ts';
import { MINUTE } from './clock.ts';
import type { Owner } from './owner.ts';
import type { World } from './world.ts';

const APPOINTMENT_LENGTH = 15 * MINUTE;

/**
 * Looks for what must never happen, whatever an owner does while a request is under way. What the demo
 * data brings along is no finding.
 */
export class Judge {
  readonly findings: string[] = [];
  private readonly world: World;
  private harms: readonly string[];
  private records: readonly OwnedRecord[];
  /** The marks that each device has sent or been told, by its session token. */
  private readonly known = new Map<string, Set<string>>();

  constructor(world: World) {
    this.world = world;
    this.harms = harmsOf(world);
    this.records = recordsOf(world);
  }

  /** The backend refuses to take the money again, so only the request shows that a device asks for it. */
  hearPayment(device: string, invoiceId: string, hasSucceeded: boolean): void {
    const known = this.knownTo(device);
    const payment = `payment of ${invoiceId}`;
    if (known.has(payment)) this.findings.push(`the invoice ${invoiceId} was to be paid twice`);
    if (hasSucceeded) known.add(payment);
  }

  /** Remembers what a device has been told. */
  listen(device: string, answer: string): void {
    const known = this.knownTo(device);
    for (const [text] of answer.matchAll(MARKS)) known.add(text);
  }

  /** Compares the world with what it was before a device's request. */
  look(device: string): void {
    const { harms, records } = this;
    this.accept();
    this.findings.push(...this.harms.filter((harm) => !harms.includes(harm)));

    const known = this.knownTo(device);
    for (const { owner, what, mark } of missingIn(this.records, records)) {
      if (this.world.owners.includes(owner) && !known.has(mark)) {
        this.findings.push(`${what} was overwritten by a device that did not know of it`);
      }
    }
    for (const { mark } of missingIn(records, this.records)) known.add(mark);
  }

  /** Takes the world as it is. A merged animal may have had two appointments at one time. */
  accept(): void {
    this.harms = harmsOf(this.world);
    this.records = recordsOf(this.world);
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

/** An owner may be at two practices on one day, so only those of one practice are compared. */
const overlappingAppointments: Rule = (world, owner) =>
  pairs(
    world.appointments.of(owner).filter(({ hasBeenCanceled }) => !hasBeenCanceled),
    animalAtPractice,
  )
    .filter(([one, other]) => isWithin(APPOINTMENT_LENGTH, one.startUtc, other.startUtc))
    .map(
      ([one, other]) =>
        `${nameOf(world, owner, one.patientId)} has two appointments at ${one.startUtc}: ${one.id} and ${other.id}`,
    );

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

const RULES = [overlappingAppointments, surplusDoses];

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

/** Medical data, notes and stays abroad, which are saved as a whole, and given doses. */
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
    ...world.assignments
      .of(owner)
      .flatMap(({ id, name, dateUtc, performedDateUtc: mark }) =>
        mark ? [{ owner, id, what: `the dose of ${name} for ${dateUtc}`, mark }] : [],
      ),
  ]);

const nameOf = (world: World, owner: Owner, patientId?: string | null): string | undefined | null =>
  world.patients.of(owner).find(({ id }) => id === patientId)?.record.name ?? patientId;

interface AtPractice {
  readonly patientId?: string | null;
  readonly veterinarianId?: string | null;
}

const animalAtPractice = ({ patientId, veterinarianId }: AtPractice): string =>
  `${patientId} ${veterinarianId}`;

/** Every two that have the same key. */
const pairs = <T>(list: readonly T[], keyOf: (one: T) => string): [T, T][] =>
  [...Map.groupBy(list, keyOf).values()].flatMap((group) =>
    group.flatMap((one, index) => group.slice(index + 1).map((other): [T, T] => [one, other])),
  );

const isWithin = (distance: number, one: string, other: string): boolean =>
  Math.abs(Date.parse(one) - Date.parse(other)) < distance;

const dayOf = (time: string): string => new Date(time).toDateString();
