/*
 * Checks which properties of two patients count as different, what is preselected for them, and
 * what request follows from the selection. The helper merge() runs calculatePropertyChoices and
 * passes the result to buildRequest, so the tests cover both steps together. Option 0 is the
 * survivor's own value and option 1 that of the duplicate.
 */
import type { PatientDto } from '#api/patient-records';
import { PatientModel } from '#core/models/patients/patient-model';
import { buildRequest } from './merge-request';
import { calculatePropertyChoices } from './property-choices';

describe('merge request', () => {
  // Left empty, as these tests compare ids and typed texts and need no names for them.
  const lists = {
    species: [],
    breeds: [],
    breedTypes: [],
    genders: [],
    coats: [],
  };
  const image = (id: string) => ({
    id,
    uri: id,
    createdUtc: '',
    focalRatioX: null,
    focalRatioY: null,
  });
  const BORN = '2020-03-02T00:00:00.000Z';
  const DOG = { name: 'Bello', speciesId: 'dog', animalSpecificData: { dateOfBirth: BORN } };

  /** Merges two records, taking the duplicate's value for the named properties, or else what is preselected. */
  function merge(own: Partial<PatientDto>, other: Partial<PatientDto>, taken?: string[]) {
    // The ids come after the spread, so no test data can replace them.
    const survivor = new PatientModel({ ...own, patientId: 'survivor' });
    const duplicates = [new PatientModel({ ...other, patientId: 'duplicate' })];
    // With `taken`, a named property gets index 1 and any other index 0, which overrides the
    // preselection entirely; without it, the preselection stands.
    const choices = calculatePropertyChoices(survivor, duplicates, lists).map((choice) => ({
      ...choice,
      selectedIndex: taken ? Number(taken.includes(choice.name)) : choice.selectedIndex,
    }));
    // A property with a single option has nothing to choose, so only those with more count as
    // differences.
    return {
      differences: choices.filter(({ options }) => options.length > 1).map(({ name }) => name),
      request: buildRequest(survivor, duplicates, choices),
    };
  }

  it.each<[string, Partial<PatientDto>, string[]]>([
    ['equal data', {}, []],
    [
      'empty texts against null',
      { breedText: '', animalSpecificData: { dateOfBirth: BORN, chipNo: '' } },
      [],
    ],
    ['a typed species against a chosen one', { speciesId: null, speciesText: 'dog' }, ['species']],
    [
      'a livestock group',
      { animalSpecificData: null, livestockSpecificData: { sizeOfStock: 4 } },
      ['dateOfBirth'],
    ],
  ])('finds the differences to %s', (_, change, differences) => {
    // The change replaces animalSpecificData as a whole, which is why the case with empty texts
    // repeats the date of birth. The livestock case drops it, so the date becomes a difference.
    expect(merge(DOG, { ...DOG, ...change }).differences).toEqual(differences);
  });

  it('sends no core data when only a picture is taken over', () => {
    const own = { ...DOG, backgroundImage: image('meadow') };
    // The names differ too, but "Rex" is not taken. With only an image at index 1 the update is
    // null, while the survivor's own background is still sent.
    expect(
      merge(own, { name: 'Rex', avatarImage: image('face') }, ['avatarImage']).request,
    ).toEqual({
      survivingPatientId: 'survivor',
      perishingPatientIds: ['duplicate'],
      survivingPatientUpdate: null,
      survivingPatientHidden: false,
      survivingPatientAvatarImageId: 'face',
      survivingPatientBackgroundImageId: 'meadow',
    });
  });

  it('keeps all of an animal’s own data beside the one choice', () => {
    // Lists every field that an update of an animal carries, so a field lost on the way would fail
    // the comparison below.
    const own = {
      name: 'Bello',
      speciesId: 'dog',
      speciesText: null,
      breedId: null,
      breedText: 'Mongrel',
      breedTypeId: 'mixed',
      foodProducing: true,
      federalOperationsUnitIdentifier: 'UK 1',
      deceased: true,
      animalSpecificData: {
        genderId: 'male',
        dateOfBirth: BORN,
        coatId: 'long',
        coatText: 'Wiry',
        colorText: 'Black',
        chipNo: '1',
        euDomesticAnimalsPass: '2',
        studBookNo: '3',
      },
    };
    const { request } = merge(own, { isHidden: true }, ['isHidden']);
    expect(request.survivingPatientHidden).toBe(true);
    // Hiding the patient is no image choice, so it triggers a full update, which has to repeat all
    // the existing data unchanged.
    expect(request.survivingPatientUpdate).toEqual(own);
  });

  it('preselects the survivor’s own data, and what only the duplicate has', () => {
    const own = { name: 'Bello', speciesId: 'dog', animalSpecificData: { colorText: 'Black' } };
    // Name and colour exist on both sides and stay the survivor's; picture, chip number, sex and
    // date of birth exist only on the duplicate and are taken over.
    const { request } = merge(own, {
      name: 'Rex',
      speciesId: 'dog',
      avatarImage: image('face'),
      animalSpecificData: { colorText: 'Brown', chipNo: '1', genderId: 'male', dateOfBirth: BORN },
    });
    expect(request.survivingPatientAvatarImageId).toBe('face');
    expect(request.survivingPatientUpdate).toMatchObject({
      name: 'Bello',
      animalSpecificData: { colorText: 'Black', chipNo: '1', genderId: 'male', dateOfBirth: BORN },
    });
  });

  it('preselects "Yes" for a food animal, but keeps an animal alive and in view', () => {
    // The three flags are true only on the duplicate, yet just foodProducing is taken from there.
    const { request } = merge(DOG, { ...DOG, foodProducing: true, deceased: true, isHidden: true });
    expect(request.survivingPatientUpdate).toMatchObject({ foodProducing: true, deceased: false });
    expect(request.survivingPatientHidden).toBe(false);
  });

  // The duplicate is a horse. A dog gets neither its breed nor its sex, a horse gets both, and a
  // survivor without a species takes them together with the species.
  it.each([
    ['dog', null, null],
    ['horse', 'friesian', 'mare'],
    [null, 'friesian', 'mare'],
  ])('preselects breed and sex only with their species: %s', (speciesId, breedId, genderId) => {
    const { request } = merge(
      { speciesId, animalSpecificData: {} },
      {
        speciesId: 'horse',
        breedId: 'friesian',
        animalSpecificData: { genderId: 'mare', chipNo: '1' },
      },
    );
    // The chip number does not depend on the species and is taken over in each case, which also
    // ensures that there is an update to look at.
    expect(request.survivingPatientUpdate).toMatchObject({
      speciesId: speciesId ?? 'horse',
      breedId,
      animalSpecificData: { genderId, chipNo: '1' },
    });
  });

  // Zero and null must stay apart: an empty stock is a number, an unknown one is not.
  it.each([12, 0, null])('takes over a stock size of %s', (sizeOfStock) => {
    const { request } = merge(
      { livestockSpecificData: { sizeOfStock: 40, averageDateOfBirth: BORN } },
      { livestockSpecificData: { sizeOfStock } },
      ['sizeOfStock'],
    );
    // The average date of birth was not taken from the duplicate, so the survivor's stays.
    expect(request.survivingPatientUpdate?.livestockSpecificData).toEqual({
      averageDateOfBirth: BORN,
      sizeOfStock,
    });
  });
});
