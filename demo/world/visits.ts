/*
 * Ends the visits in a world's waiting room: for each one it stores a prescription and an invoice,
 * and puts a timeline entry next to either. The loop hands a visit first to the prescribing
 * helper, then to the charging one, and empties the room at the end. Both helpers write into the
 * same world under the visit's owner, and take their wording from the language of the practice.
 */
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { MedicationDispensing } from '#core/models/type-identifiers/medication-dispensing';
import { MedicationSourceType } from '#core/models/type-identifiers/medication-source-type';
import { instant } from './clock.ts';
import { addInvoice } from './invoices.ts';
import { addMedicationSource } from './medications.ts';
import type { Owner } from './owner.ts';
import type { Practice } from './practices.ts';
import type { World } from './world.ts';

/** An animal that has checked in and waits for the vet. */
export interface Visit {
  readonly owner: Owner;
  readonly practice: Practice;
  readonly patientId: string;
}

/**
 * Used three times for one prescription: on the paper, as the amount dispensed and in the usage
 * instructions. The texts speak of 7 days at one a day, so a change here has to reach them too.
 */
const TABLETS = 7;

const TEXTS = {
  en: {
    examination: 'Examination',
    prescription: 'Prescription',
    medication: 'Probiotic, chewable tablets',
    unit: 'tablets',
    usage: {
      durationOfAdministration: '7 days',
      frequencyOfAdministration: 'once a day',
      routeOfAdministration: 'with food',
    },
  },
  de: {
    examination: 'Allgemeine Untersuchung',
    prescription: 'Rezept',
    medication: 'Probiotikum, Kautabletten',
    unit: 'Tabletten',
    usage: {
      durationOfAdministration: '7 Tage',
      frequencyOfAdministration: 'einmal täglich',
      routeOfAdministration: 'mit dem Futter',
    },
  },
};

/** Plays the practices' part: each waiting animal leaves with a prescription and an invoice. */
export function treatWaitingAnimals(world: World): void {
  for (const visit of world.waitingRoom.values()) {
    prescribe(world, visit);
    charge(world, visit);
  }
  // Without this, a second call would prescribe and charge for the same animals again.
  world.waitingRoom.clear();
}

function prescribe(world: World, { owner, practice, patientId }: Visit): void {
  const { prescription, medication, unit, usage } = TEXTS[practice.language];
  const now = instant(Date.now());
  const about = { patientId, veterinarianId: practice.id };
  // Drawn before the source is stored, because the medication inside it and the timeline entry
  // below must carry the same identifier.
  const medicationId = world.newId();
  const { source } = addMedicationSource(world, owner, {
    medicationSourceTypeId: MedicationSourceType.Prescription,
    createdUtc: now,
    veterinarianId: practice.id,
    paper: { headline: prescription, lines: [`${medication}\t${TABLETS}`] },
    medications: [
      {
        ...about,
        id: medicationId,
        text: medication,
        medicationTypeId: MedicationDispensing.Prescription,
        treatmentDateUtc: now,
        amount: TABLETS,
        unit,
        usageInstructions: { ...usage, startUtc: now, amount: TABLETS, unit },
      },
    ],
  });
  world.timeline.add(owner, {
    ...about,
    activityStreamItemTypeId: Type.MedicationNew,
    medicationSourceId: source.id,
    medicationId,
  });
}

function charge(world: World, { owner, practice, patientId }: Visit): void {
  const { examination, medication } = TEXTS[practice.language];
  // The count is read before the new invoice is added: an owner with two invoices gets a number
  // that ends in 1003. Prices are in cents, and 2362 + 1490 = 3852 is the €38.52 that the browser
  // test of the whole day expects.
  const { mostRecent } = addInvoice(world, owner, {
    // Above the numbers of the demo data.
    invoiceNumber: `${new Date().getFullYear()}-${1001 + world.invoices.of(owner).length}`,
    createdUtc: instant(Date.now()),
    veterinarianId: practice.id,
    patientIds: [patientId],
    items: [
      [examination, 2362],
      [medication, 1490],
    ],
  });
  world.timeline.add(owner, {
    activityStreamItemTypeId: Type.InvoiceNew,
    invoiceId: mostRecent.id,
    veterinarianId: practice.id,
  });
}
