import type { MedicalData, PatientAdditionalDetails } from '#api/patient-records';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { atTime, daysFromNow } from '../world/clock.ts';
import { MedicationId, numbered, PatientId } from '../world/identifiers.ts';
import {
  BLOOD_GROUPS,
  COUNTRIES,
  INTOLERANCES_OR_ALLERGIES,
  PRE_EXISTING_CONDITIONS,
  SPECIES,
  SURGERIES,
} from '../world/reference-data.ts';

/** A day without a time is stored as its noon. The practice may enter a time, too. */
const day = (days: number) => atTime(days, 12);
const id = (number: number) => numbered('21', number);
const [DOG] = SPECIES;
const [DEA_POSITIVE, DEA_NEGATIVE] = BLOOD_GROUPS;

/** An entry's chosen item, in fields named after the list. */
function chosen<Name extends string>(name: Name, item: ReferenceDataItemDto) {
  return { [`${name}Id`]: item.id, [`${name}ResourceKey`]: item.resourceKey } as Record<
    `${Name}Id` | `${Name}ResourceKey`,
    string
  >;
}

/** Entries of every kind, with chosen and with typed values. */
export const bellosMedicalData: MedicalData = {
  patientId: PatientId.bello,
  bloodGroup: { id: id(1), ...chosen('bloodGroup', DEA_POSITIVE), customText: null },
  intolerancesOrAllergies: [
    {
      id: id(2),
      ...chosen('intoleranceOrAllergy', INTOLERANCES_OR_ALLERGIES[0]),
      customText: null,
      notes: 'Itching within an hour. Turkey is fine.',
      sortOrder: 1,
    },
    {
      id: id(3),
      intoleranceOrAllergyId: null,
      intoleranceOrAllergyResourceKey: null,
      customText: 'Oat shampoo',
      notes: null,
      sortOrder: 2,
    },
  ],
  preExistingConditions: [
    {
      id: id(4),
      ...chosen('preExistingCondition', PRE_EXISTING_CONDITIONS[0]),
      customText: null,
      notes: 'Left hip, worse after long walks.',
      sortOrder: 1,
    },
  ],
  medicationInformation: [
    {
      id: id(5),
      medicationId: MedicationId.painkiller,
      medicationText: 'Metamizole 500 mg',
      customText: null,
      notes: 'With food.',
      sortOrder: 1,
    },
    {
      id: id(6),
      medicationId: null,
      medicationText: null,
      customText: 'Green-lipped mussel powder',
      notes: null,
      sortOrder: 2,
    },
  ],
  surgeries: [
    {
      id: id(7),
      ...chosen('surgery', SURGERIES[1]),
      customText: null,
      notes: 'Two molars.',
      timeStampUtc: day(-290),
      sortOrder: 1,
    },
    {
      id: id(8),
      ...chosen('surgery', SURGERIES[0]),
      customText: null,
      notes: null,
      timeStampUtc: day(-1800),
      sortOrder: 2,
    },
  ],
  bloodTransfusions: [
    {
      id: id(9),
      ...chosen('donorSpecies', DOG),
      donorSpeciesText: null,
      ...chosen('donorBloodGroup', DEA_NEGATIVE),
      donorBloodGroupText: null,
      timeStampUtc: atTime(-1210, 15, 20),
      notes: 'After the accident on the coast road.',
      sortOrder: 1,
    },
  ],
};

const country = (code: string) => {
  const found = COUNTRIES.find(({ countryCode }) => countryCode === code);
  return { countryId: found?.id ?? '', countryResourceKey: found?.resourceKey };
};

export const bellosDetails: PatientAdditionalDetails = {
  patientId: PatientId.bello,
  nonDomesticTravels: [
    {
      id: id(10),
      ...country('ES'),
      regionText: 'Asturias',
      startUtc: atTime(-410, 15, 20),
      endUtc: day(-396),
      notes: 'Wore a collar against sandflies.',
      sortOrder: 1,
    },
    {
      id: id(11),
      ...country('FR'),
      regionText: 'Brittany',
      startUtc: day(-150),
      endUtc: day(-139),
      notes: '',
      sortOrder: 2,
    },
  ],
  notes: [
    {
      id: id(12),
      text: 'Afraid of the lift at the practice: take the stairs.',
      timeStampUtc: daysFromNow(-60),
      sortOrder: 1,
    },
    {
      id: id(13),
      text: 'Eats tablets only in liver sausage.',
      timeStampUtc: daysFromNow(-9),
      sortOrder: 2,
    },
  ],
};
