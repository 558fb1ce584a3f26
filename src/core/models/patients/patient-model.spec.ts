import type { NonDomesticTravel, PatientNote } from '#api/patient-records';
import { LivestockSpecificData } from './livestock-specific-data';
import { PatientAdditionalDetails } from './patient-additional-details';
import { PatientModel } from './patient-model';

describe('PatientModel', () => {
  it('is an animal of which nothing is known, unless a record says otherwise', () => {
    expect(new PatientModel()).toMatchObject({ isAnimal: true, isLivestock: false, name: null });
    expect(new PatientModel({ name: 'Bruno' })).toMatchObject({
      isAnimal: false,
      isLivestock: false,
      deceased: false,
    });
  });

  it('holds birth dates as the local midnight of their day', () => {
    const patient = new PatientModel({
      animalSpecificData: { dateOfBirth: '2020-05-17T00:00:00.000Z' },
    });
    expect(patient.animalSpecificData?.dateOfBirth).toEqual(new Date(2020, 4, 17));
    expect(PatientModel.copyFrom(patient)).toEqual(patient);
    expect(new PatientModel().animalSpecificData?.dateOfBirth).toBeNull();
  });

  it('drops the data of the other kind, but keeps its own', () => {
    const patient = new PatientModel({ animalSpecificData: { chipNo: '276' } });
    patient.isAnimal = true;
    expect(patient.animalSpecificData?.chipNo).toBe('276');
    patient.isAnimal = false;
    expect(patient.livestockSpecificData).toEqual(new LivestockSpecificData());
    patient.isAnimal = true;
    expect(patient.animalSpecificData?.chipNo).toBeNull();
    expect(patient.isLivestock).toBe(false);
  });

  it('copies deeply', () => {
    const group = new PatientModel({ livestockSpecificData: { sizeOfStock: 40 } });
    const copy = PatientModel.copyFrom(group);
    Object.assign(copy.livestockSpecificData ?? {}, { sizeOfStock: 41 });
    expect(copy.livestockSpecificData?.sizeOfStock).toBe(41);
    expect(group.livestockSpecificData?.sizeOfStock).toBe(40);
    expect(copy.isAnimal).toBe(false);
  });
});

describe('PatientAdditionalDetails', () => {
  const entry = (id: string) => ({ id, sortOrder: 0 });

  it('numbers entries from 1 in the order of the list', () => {
    const notes = ['a', 'b', 'c'].map(entry) as PatientNote[];
    const details = new PatientAdditionalDetails('p', [], notes);
    details.addNote(entry('d') as PatientNote);
    expect(details.notes[3].sortOrder).toBe(4);
    details.removeNote('b');
    details.removeNote('unknown');
    details.updateSortOrderOfNotes();
    expect(details.notes.map(({ id, sortOrder }) => `${id}${sortOrder}`)).toEqual([
      'a1',
      'c2',
      'd3',
    ]);
    details.addNonDomesticTravel(entry('x') as NonDomesticTravel);
    expect(details.nonDomesticTravels).toEqual([{ id: 'x', sortOrder: 1 }]);
  });
});
