/*
 * Collects the records that a client needs to display a set of timeline items. Ids are found by
 * searching the serialized records for their pattern, so no list of reference fields has to be
 * kept. Records that items name directly are picked once; patients, practices, plans and the like
 * are then picked repeatedly until no new id turns up. Apart from practices and the shared choice
 * lists, lookups go through the given owner's records or the timeline's messages.
 */
import type {
  ActivityStreamItemModel,
  ActivityStreamReferences,
} from '#api/activity-stream-records';
import { groupsOf, referenceOf } from './assignments.ts';
import type { Owner } from './owner.ts';
import { toPatientDto } from './patients.ts';
import { toPlanDtos } from './plans.ts';
import { DEMO_PRACTICES, toVeterinarian } from './practices.ts';
import { MEDICATION_UNITS, ROUTES_OF_ADMINISTRATION } from './reference-data.ts';
import type { World } from './world.ts';

/**
 * Matches lowercase hexadecimal digits only. The `g` flag makes `match` return all matches as
 * plain strings instead of the first one with its details.
 */
const IDENTIFIER = /[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}/g;

/** Every identifier that the records hold, whatever the field. */
const identifiersIn = (...records: unknown[]): Set<string> =>
  new Set(JSON.stringify(records).match(IDENTIFIER));

/**
 * Keeps the records whose id is wanted and keys them by that id; wanted ids without a record are
 * left out silently.
 */
const pick = <T>(
  records: readonly T[],
  ids: ReadonlySet<string>,
  idOf: (record: T) => string,
): Record<string, T> =>
  Object.fromEntries(
    records.filter((record) => ids.has(idOf(record))).map((record) => [idOf(record), record]),
  );

const byId = ({ id }: { readonly id: string }): string => id;

/** Every record that the items refer to, directly or through another one. */
export function referencesOf(
  world: World,
  owner: Owner,
  items: readonly ActivityStreamItemModel[],
): ActivityStreamReferences {
  // Uses just the ids in the items themselves, so an assignment that is mentioned merely by
  // another record isn't added.
  const named = directReferences(world, owner, identifiersIn(items));
  let known = identifiersIn(items, named);
  // If an item names a plan and the plan's record names a medication, the first pass adds the plan
  // and the next one the medication.
  for (;;) {
    const related = relatedReferences(world, owner, known);
    const references = { ...named, ...related };
    const reached = identifiersIn(items, references);
    // Comparing sizes is enough, because a pass finds the ids of the one before and perhaps more.
    // Equal sizes mean that nothing new was reached.
    if (reached.size === known.size) return references;
    known = reached;
  }
}

/** The records that timeline entries refer to directly. */
function directReferences(world: World, owner: Owner, ids: ReadonlySet<string>) {
  const assignments = world.assignments.of(owner);
  const weights = world.patients.of(owner).flatMap((patient) => patient.weights);
  const sources = world.medicationSources.of(owner).map(({ source }) => source);
  const packages = world.healthRecordPackages
    .of(owner)
    .map(({ id, records: healthRecordModels, attachedMessage }) => {
      // Keyed by the package's id, which isn't repeated in the value.
      return [id, { healthRecordModels, attachedMessage }] as const;
    });
  // Pairs the id of each version with the whole invoice, so an entry that refers to an earlier
  // version still finds it.
  const versions = world.invoices
    .of(owner)
    .flatMap((invoice) => invoice.all.map(({ id }) => [id, invoice] as const));
  // Does what `pick` does for pairs whose id isn't a field of the record, or differs from the
  // record's own.
  const ofItems = <T>(entries: Iterable<readonly [string, T]>): Record<string, T> =>
    Object.fromEntries([...entries].filter(([id]) => ids.has(id)));
  return {
    referencedAssignments: pick(assignments, ids, byId),
    referencedAssignmentGroups: pick(groupsOf(assignments), ids, byId),
    referencedWeights: pick(weights, ids, byId),
    referencedStatements: pick(world.statements.of(owner), ids, byId),
    referencedMedicationSources: pick(sources, ids, byId),
    referencedHealthRecordPackages: ofItems(packages),
    referencedInvoices: ofItems(versions),
    referencedAttachedMessages: ofItems(world.timeline.messages),
  };
}

/** The records that the directly referenced records refer to. */
function relatedReferences(world: World, owner: Owner, ids: ReadonlySet<string>) {
  const patients = world.patients.of(owner).map(toPatientDto);
  const plans = world.plans.of(owner);
  // Narrowed down first, so that just the plans in question are converted by `toPlanDtos`.
  const named = plans.filter(({ id }) => ids.has(id));
  // Picked ahead of the rest because `referencedMedicationPlans` is built from its keys.
  const referencedMedications = pick(world.medications.of(owner), ids, byId);
  // The plan ids listed per medication include plans that no item has named. They count as reached
  // ids, so the next pass adds those plans as well.
  return {
    referencedPatients: pick(patients, ids, ({ patientId }) => patientId),
    referencedVeterinarians: pick(DEMO_PRACTICES.map(toVeterinarian), ids, byId),
    referencedAppointments: pick(world.appointments.of(owner), ids, byId),
    referencedMedications,
    referencedMedicationPlans: Object.fromEntries(
      Object.keys(referencedMedications).map((id) => [
        id,
        plans.filter((plan) => referenceOf(plan, 'medicationId') === id).map(byId),
      ]),
    ),
    referencedPlans: pick(toPlanDtos(world, owner, named), ids, byId),
    referencedMedicationUnits: pick(MEDICATION_UNITS, ids, byId),
    referencedRouteOfAdministrations: pick(ROUTES_OF_ADMINISTRATION, ids, byId),
  };
}
