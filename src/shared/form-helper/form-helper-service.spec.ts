/*
 * Checks the form helper's rules for select values, genders and required marks against a stub
 * translation that puts "text of" before the key.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { LanguageService } from '#i18n/language-service';
import { FormHelperService } from './form-helper-service';

describe('form helper', () => {
  let service: FormHelperService;

  beforeEach(() => {
    service = TestBed.configureTestingModule({
      providers: [
        { provide: LanguageService, useValue: { translate: (key: string) => `text of ${key}` } },
      ],
    }).inject(FormHelperService);
  });

  it.each([
    [
      { id: '1', resourceKey: 'dog', customValue: 'Mix' },
      { customValue: true, label: 'Mix' },
    ],
    [
      { id: '1', resourceKey: 'dog', customValue: '' },
      { label: 'text of dog', value: '1' },
    ],
    [{ id: '1', resourceKey: null }, null],
    [{}, null],
  ])('shows the record %j in a select', (record, value) => {
    // A chosen item also carries an undefined sortOrder, which toEqual ignores.
    expect(service.buildComboboxValue(record)).toEqual(value);
  });

  it.each([
    ['dog', ['bitch']],
    ['fish', ['female']],
    [undefined, ['female']],
  ])('offers the genders of %s', (speciesId, expected) => {
    // Fish has no entry of its own, so it gets those with a null speciesId; an undefined species
    // becomes null through the default parameter and gets the same.
    const genders = [
      { id: 'female', speciesId: null },
      { id: 'bitch', speciesId: 'dog' },
      { id: 'mare', speciesId: 'horse' },
    ];
    expect(service.getGenderItems(genders, speciesId).map(({ id }) => id)).toEqual(expected);
  });

  it.each([
    [{ phone: '', mobile: '' }, true],
    [{ phone: '', mobile: '0170' }, false],
  ])('marks one of two fields as required while both are empty: %j', (values, expected) => {
    const form = new FormGroup({
      phone: new FormControl(values.phone),
      mobile: new FormControl(values.mobile),
    });
    // With isRequired false, the mark on phone depends on mobile alone: empty gives true, "0170"
    // gives false. Mobile has no entry in the config and is therefore not required in either case.
    const config = { phone: { isRequired: false, requiredOr: ['mobile'], validators: [] } };
    expect(service.isFormFieldRequired('phone', form, config)).toBe(expected);
    expect(service.isFormFieldRequired('mobile', form, config)).toBe(false);
  });
});
