/*
 * Checks which records count as complete under the personal data constraints and which fields are
 * reported as missing. The cases vary one complete record.
 */
import { ModelValidator } from './model-validator';
import { ValidationConstraints } from './validation-constraints';

describe('ModelValidator', () => {
  // Complete although one phone number is empty, since the other stands in for it. The website has
  // a wrong format on purpose, because only presence counts.
  const anna = {
    salutationId: 'mrs',
    firstName: 'Anna',
    lastName: 'Berg',
    culture: 'de-DE',
    phoneNumber: '',
    mobileNumber: '0170',
    website: 'no address',
  };
  // A new validator for each use, because ignoring a field changes the instance.
  const validator = () =>
    new ModelValidator(ValidationConstraints.CommonPersonalDataConstraints, [
      { sourceKey: 'salutationId', configKey: 'salutation' },
    ]);

  // In the last case a single blank is enough as a phone number.
  it.each([
    ['complete data', {}, true],
    ['no salutation', { salutationId: '' }, false],
    ['no name', { firstName: null }, false],
    ['no phone number at all', { mobileNumber: '' }, false],
    ['the other phone number', { mobileNumber: null, phoneNumber: ' ' }, true],
  ])('judges %s', (_, changes, expected) => {
    expect(validator().validateModel({ ...anna, ...changes })).toBe(expected);
  });

  it('does not ask for fields that a record cannot have or that are ignored', () => {
    // Removes the key itself; a first name of null would still be checked and fail.
    const withoutFirstName = Object.fromEntries(
      Object.entries(anna).filter(([name]) => name !== 'firstName'),
    );
    expect(validator().validateModel(withoutFirstName)).toBe(true);
    const lenient = validator();
    lenient.ignoreProp('lastName');
    expect(lenient.validateModel({ ...anna, lastName: '' })).toBe(true);
    expect(lenient.validateModel(null)).toBe(false);
  });

  it('names the fields that are missing', () => {
    const map = validator().getModelValidationMap({ ...anna, culture: '' });
    expect(map?.filter(({ isValid }) => !isValid)).toEqual([{ key: 'culture', isValid: false }]);
    // Mapped fields follow the record's own ones.
    expect(map?.at(-1)).toEqual({ key: 'salutationId', isValid: true });
  });
});
