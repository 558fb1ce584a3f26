import type { PatientUpdateModel } from '#api/shared-records';
import { picture } from '../pictures/pictures.ts';
import { birthday, daysFromNow } from '../world/clock.ts';
import { bellosDetails, bellosMedicalData } from './medical-data.ts';
import { OwnerId, PatientId, PracticeId } from '../world/identifiers.ts';
import { createPatient, weigh, type Patient } from '../world/patients.ts';
import { BREED_TYPES, breedNamed, COATS, GENDERS, speciesNamed } from '../world/reference-data.ts';
import type { World } from '../world/world.ts';

interface AnimalDraft extends Partial<PatientUpdateModel> {
  readonly name: string;
  readonly species: string;
  readonly breed: string;
  readonly gender?: string;
  readonly born?: string;
  readonly drawing?: string;
}

export function addDemoPatients(world: World): void {
  const addTo = (ownerId: string, id: string, draft: AnimalDraft) =>
    addAnimal(world, ownerId, id, draft);

  addBello(addTo(OwnerId.anna, PatientId.bello, bello));
  const rex = addTo(OwnerId.anna, PatientId.rex, {
    name: 'Rex',
    species: 'canine',
    breed: 'labradorretriever',
    gender: 'dogmale',
    born: birthday(2022, 3, 21),
    drawing: 'guide-dog',
  });
  rex.weights.push(weighing(31.2, -40), weighing(30.4, -210));
  addTo(OwnerId.anna, PatientId.mimi, {
    name: 'Mimi',
    species: 'feline',
    breed: 'domesticshorthair',
    gender: 'catfemalecastrated',
    born: birthday(2020, 9, 3),
    drawing: 'cat-face',
  });
  addTo(OwnerId.anna, PatientId.sheep, {
    name: 'Downland flock',
    species: 'ovine',
    breed: 'texel',
    drawing: 'ewe',
    foodProducing: true,
    federalOperationsUnitIdentifier: 'UK 123456',
    livestockSpecificData: { sizeOfStock: 40, averageDateOfBirth: birthday(2023, 4, 1) },
  });
  addTo(OwnerId.anna, PatientId.hidden, {
    name: 'Coco',
    species: 'rabbit',
    breed: 'dwarflop',
    gender: 'female',
    born: birthday(2021, 1, 9),
    drawing: 'rabbit-face',
  }).record.isHidden = true;
  addTo(OwnerId.anna, PatientId.deceased, {
    name: 'Oscar',
    species: 'canine',
    breed: 'beagle',
    gender: 'dogmalecastrated',
    born: birthday(2009, 5, 30),
    deceased: true,
  });
  addBellosDuplicates(addTo);

  addTo(OwnerId.jonas, PatientId.luna, {
    name: 'Luna',
    species: 'canine',
    breed: 'germanshepherd',
    gender: 'dogfemale',
    born: birthday(2021, 7, 12),
    drawing: 'wolf',
  }).weights.push(weighing(28.4, -12), weighing(27.9, -150), weighing(27.1, -330));
  addTo(OwnerId.jonas, PatientId.felix, {
    name: 'Felix',
    species: 'feline',
    breed: 'britishshorthair',
    gender: 'catmalecastrated',
    born: birthday(2018, 10, 4),
    drawing: 'black-cat',
  }).weights.push(weighing(5.6, -95));
  addTo(OwnerId.sanne, PatientId.pip, {
    name: 'Pip',
    species: 'feline',
    breed: 'siamese',
    born: birthday(2023, 2, 18),
  });
  addTo(OwnerId.marie, PatientId.filou, {
    name: 'Filou',
    species: 'canine',
    breed: 'frenchbulldog',
    gender: 'dogmale',
    born: birthday(2022, 12, 6),
    drawing: 'dog',
  });
  for (const { id } of world.owners) {
    for (const { weights } of world.patients.of({ id })) {
      for (const weight of weights) weight.id = world.newId();
    }
  }
}

export function addAnimal(world: World, ownerId: string, id: string, draft: AnimalDraft): Patient {
  const patient = createPatient(toUpdate(draft), id);
  if (draft.drawing) patient.record.avatarImage = picture(draft.drawing);
  world.patients.of({ id: ownerId }).push(patient);
  return patient;
}

const BELLOS_CHIP = '826098100123456';

const bello: AnimalDraft = {
  name: 'Bello',
  species: 'canine',
  breed: 'bordercollie',
  gender: 'dogmalecastrated',
  born: birthday(2019, 4, 7),
  drawing: 'dog-face',
  animalSpecificData: {
    coatId: COATS[0].id,
    colorText: 'Black and white',
    chipNo: BELLOS_CHIP,
    euDomesticAnimalsPass: 'GB 4711 0815',
    studBookNo: 'KC AW02871',
  },
};

/** Two years of weights: every other one was taken at home, in pounds. */
function addBello(patient: Patient): void {
  const kilograms = [18.4, 18.6, 18.9, 19.2, 19.4, 19.1, 18.8, 18.5, 18.3, 18.2, 18, 17.8, 17.6];
  const earlier = [17.5, 17.4, 17.6, 17.3, 17.1, 17, 16.8, 16.9, 16.7, 16.5, 16.4, 16.2];
  const pounds = (weight: number) => Number((weight * 2.20462).toFixed(1));
  patient.weights.push(
    ...[...kilograms, ...earlier].map((weight, index) => {
      const days = -6 - index * 30;
      return index % 2 ? weighing(pounds(weight), days, true) : weighing(weight, days);
    }),
  );
  patient.record.backgroundImage = picture('evergreen-tree+tent');
  patient.medicalData = bellosMedicalData;
  patient.details = bellosDetails;
  patient.primary = [PracticeId.park];
  patient.emergency = [PracticeId.harbour];
}

/** What another practice has recorded about the same dog. */
function addBellosDuplicates(
  addTo: (ownerId: string, id: string, draft: AnimalDraft) => Patient,
): void {
  const known = { species: 'canine', breed: 'bordercollie' };
  const first = {
    name: 'Bello Whitfield',
    born: birthday(2019, 4, 1),
    gender: 'dogmale',
    drawing: 'service-dog',
  };
  addTo(OwnerId.anna, PatientId.belloDuplicate, { ...known, ...first }).weights.push(
    weighing(18.1, -75),
  );
  addTo(OwnerId.anna, PatientId.belloSecondDuplicate, { ...known, name: 'Bello (Whitfield)' });
}

const weighing = (weight: number, days: number, inPounds = false) =>
  weigh({
    weight,
    usesPoundsInsteadOfKilograms: inPounds,
    timeStampUtc: daysFromNow(days),
    estimated: false,
  });

function toUpdate(draft: AnimalDraft): PatientUpdateModel {
  const { name, species, breed, gender, born, livestockSpecificData } = draft;
  const genderId = GENDERS.find(({ resourceKey }) => resourceKey.endsWith(`.${gender}`))?.id;
  const animalSpecificData = { ...draft.animalSpecificData, genderId, dateOfBirth: born };
  return {
    name,
    speciesId: speciesNamed(species)?.id,
    breedId: breedNamed(breed)?.id,
    breedTypeId: BREED_TYPES[0].id,
    ...(livestockSpecificData ? { livestockSpecificData } : { animalSpecificData }),
    foodProducing: draft.foodProducing,
    deceased: draft.deceased,
    federalOperationsUnitIdentifier: draft.federalOperationsUnitIdentifier,
  };
}
