/*
 * Tests the core-data form by itself, with the reference lists that the app's services deliver.
 * `showForm` hands out the rendered form, the latest validity it has reported, and `record`, which
 * builds the update model from the current input. The tests cover how texts are matched to the
 * lists, which fields count on which tab, and how input is merged with a patient that arrives or
 * changes later.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import { field } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { DateTime } from '#base/dates/date-time';
import { formatShortDate } from '#base/dates/format-date';
import { CommonService } from '#core/contracts/common-service';
import { ValidationConstraints } from '#core/validation/validation-constraints';
import { PatientCoreDataFormComponent } from './patient-core-data-form';

describe('patient core data form', () => {
  const tab = (name: string) => page.getByRole('button', { name });

  async function showForm(constraints = ValidationConstraints.getCommonPatientConstraints()) {
    const app = await startApp();
    const commonService = TestBed.inject(CommonService);
    // The lists are inputs of the form, so their first values are awaited before it is rendered.
    const species = await firstValueFrom(commonService.onSpecies());
    const breeds = await firstValueFrom(commonService.onBreeds());
    const genders = await firstValueFrom(commonService.onGenders());
    const [animalFormConfig, livestockFormConfig] = constraints;
    const form = app.show(PatientCoreDataFormComponent, {
      species,
      breeds,
      genders,
      animalFormConfig,
      livestockFormConfig,
    });
    let isValid: boolean | undefined;
    form.instance.validChange.subscribe((valid) => (isValid = valid));
    return {
      app,
      form,
      genders,
      // Both are functions because the state changes after `showForm` has returned; a plain
      // property would keep the validity of that moment.
      isValid: () => isValid,
      record: () => form.instance.getPatientUpdateModel(),
    };
  }

  it('offers the breeds of the chosen species, and takes any other as a typed text', async () => {
    const { app, record } = await showForm();
    const bello = await app.patient('Bello');
    await field('Species').fill('Cat');
    // A breed of dogs is not on the list for cats, so it counts as typed text. Under Dog the same
    // words, even in lower case, give the id.
    await field('Breed').fill('Border Collie');
    expect(record()).toMatchObject({ breedId: undefined, breedText: 'Border Collie' });
    await expect.element(page.getByText(/This breed isn’t on our list/)).toBeVisible();

    await field('Species').fill('Dog');
    await field('Breed').fill('border collie');
    // Bello, a Border Collie of the demo data, supplies the expected ids, so none is written into
    // the test.
    expect(record()).toMatchObject({
      speciesId: bello.speciesId,
      speciesText: undefined,
      breedId: bello.breedId,
      breedText: undefined,
    });
  });

  it('finds the species and the breed of the lists that stored texts name', async () => {
    const { app, form, record } = await showForm();
    const bello = await app.patient('Bello');
    // The ids are null, so only the texts can lead to the lists. The trailing space and the lower
    // case must not prevent a match.
    const typed = {
      speciesId: null,
      speciesText: 'Dog ',
      breedId: null,
      breedText: 'border collie',
    };
    form.setInput('patient', Object.assign(bello, typed));
    await expect.element(field('Species')).toHaveValue('Dog');
    await expect.element(page.getByText(/isn’t on our list/)).not.toBeInTheDocument();
    // Any id will do here: `Object.assign` has overwritten Bello's own ids with null, so there is
    // nothing left to compare with.
    const chosen = { speciesId: expect.any(String), breedId: expect.any(String) };
    expect(record()).toMatchObject({ ...chosen, speciesText: undefined, breedText: undefined });
  });

  it('takes the sex of the same name for another species', async () => {
    const { app, form, genders, record } = await showForm();
    const sex = () => genders.find(({ id }) => id === record().animalSpecificData?.genderId);
    form.setInput('patient', await app.patient('Bello'));
    // Waits until the patient has reached the form. An earlier change of species could be
    // overwritten by its arrival.
    await expect.element(field('Sex')).toHaveValue('Male, neutered');
    await field('Species').fill('Cat');
    // Sexes are listed per species, so the same name has another id for a cat. Keeping the dog's
    // id would store a sex that does not belong to the species.
    expect(sex()?.resourceKey).toBe('referencedata.animalgender.catmalecastrated');
  });

  it.each([
    ['Microchip number', '1'.repeat(26)],
    ['Date of birth', '31/02/2020'],
  ])('counts a wrong "%s" only while the animal tab shows', async (name, text) => {
    const { isValid, record } = await showForm();
    // With the name alone the form is valid, so the later change to invalid can only come from the
    // field under test. February has no 31st, which makes the second text a date that does not
    // exist.
    await field('Name').fill('Hens');
    await expect.poll(isValid).toBe(true);
    await field(name).fill(text);
    await expect.poll(isValid).toBe(false);

    await tab('Herd or flock').click();
    await expect.poll(isValid).toBe(true);
    expect(record().animalSpecificData).toBeUndefined();
    // Both keys are sent as null, not left out; `toEqual` would not accept undefined in place of
    // null.
    expect(record().livestockSpecificData).toEqual({
      averageDateOfBirth: null,
      sizeOfStock: null,
    });
  });

  it.each(['Single animal', 'Herd or flock'])(
    'takes no birth date that is still to come, but leaves a stored one alone: %s',
    async (type) => {
      const { app, form, isValid } = await showForm();
      // Dates are counted from today, so the test holds on any day. The limit includes today: 0
      // days is valid, 1 day is not.
      const inDays = (days: number) => formatShortDate(new DateTime().add(days, 'day').toDate());
      await tab(type).click();
      await field('Name').fill('Hens');
      await field('Date of birth').fill(inDays(0));
      await expect.poll(isValid).toBe(true);
      await field('Date of birth').fill(inDays(1));
      await expect.poll(isValid).toBe(false);
      // Takes the focus out of the date field before the message is expected.
      await field('Name').click();
      await expect
        .element(page.getByText('can’t be in the future', { exact: false }))
        .toBeVisible();

      const bello = await app.patient('Bello');
      // Nine days ahead would be refused as input. As a stored value that the owner has not
      // touched, it must not block saving a new name.
      const dateOfBirth = new DateTime().add(9, 'day').toDate();
      Object.assign(bello, { animalSpecificData: { ...bello.animalSpecificData, dateOfBirth } });
      form.setInput('patient', bello);
      await field('Name').fill('Bella');
      await expect.poll(isValid).toBe(true);
    },
  );

  it('asks for sex and birth date of a single animal only, under the strict constraints', async () => {
    // Sex and birth date are left open on purpose, while the other fields are filled. So the form
    // can be valid for a flock and invalid for a single animal.
    const { isValid } = await showForm(ValidationConstraints.getStrictPatientConstraints());
    await field('Name').fill('Hens');
    await field('Species').fill('Quail');
    await field('Breed').fill('Coturnix');
    await field('Colour').fill('Brown');
    expect(isValid()).toBe(false);
    await tab('Herd or flock').click();
    await expect.poll(isValid).toBe(true);
    await tab('Single animal').click();
    await expect.poll(isValid).toBe(false);
    // Switching tabs hides the fields of the other type but does not clear them.
    await expect.element(field('Colour')).toHaveValue('Brown');
  });

  it('keeps a changed breed with its species, whatever another device has saved', async () => {
    const { app, form } = await showForm();
    const bello = await app.patient('Bello');
    form.setInput('patient', bello);
    await expect.element(field('Name')).toHaveValue('Bello');
    await field('Breed').fill('Sheepdog');
    // Mimi plays the record that another device has stored meanwhile. The name was not touched and
    // comes from there. The breed was changed, so the species it was chosen under goes with it;
    // otherwise a dog's breed would end up on a cat.
    expect(form.instance.getPatientUpdateModel(await app.patient('Mimi'))).toMatchObject({
      name: 'Mimi',
      speciesId: bello.speciesId,
      breedId: undefined,
      breedText: 'Sheepdog',
    });
  });

  it('keeps a locked species through an empty lock and a loaded patient', async () => {
    const { app, form, record } = await showForm();
    const mimi = await app.patient('Mimi');
    // Entered before the lock, so the lock has to replace a choice that is already there.
    await field('Species').fill('Rabbit');
    form.setInput('lockSpecies', { id: mimi.speciesId, resourceKey: mimi.speciesResourceKey });
    await expect.element(field('Species')).toBeDisabled();

    // An empty lock must neither release the field nor clear it, and Bello, a dog, must not bring
    // his own species along.
    form.setInput('lockSpecies', {});
    form.setInput('patient', await app.patient('Bello'));
    // Shows that the patient has arrived. Only then does the species still being Cat prove
    // anything.
    await expect.element(field('Name')).toHaveValue('Bello');
    await expect.element(field('Species')).toHaveValue('Cat');
    await expect.element(field('Species')).toBeDisabled();
    // Angular leaves disabled controls out of a group's `value`, so this also checks that the
    // locked species still reaches the record.
    expect(record().speciesId).toBe(mimi.speciesId);
  });
});
