/*
 * Runs the form validators on controls and compares the errors they return. Single-value rules are
 * checked with tables of good and bad values, number rules with the real format service on top of
 * a stubbed language, and rules that link several controls inside form groups. A shared helper
 * reduces a result to its first error key, so the cases that use it do not look at the details of
 * the error.
 */
import { FormControl, FormGroup, type ValidatorFn } from '@angular/forms';
import dayjs from '#base/dates/dayjs';
import { Culture } from '#base/culture';
import { TestBed } from '@angular/core/testing';
import { LanguageService } from '#i18n/language-service';
import { SelectionValue } from '../models/selection-value';
import { DefaultFormatService } from '../services/format/default-format-service';
import { AppValidators } from './app-validators';
import { internationalBankAccountNumber } from './iban-validator';

/**
 * Gives undefined for a valid value. The value is assigned afterwards because the constructor
 * would replace undefined with its default null, and the date validator accepts null but not
 * undefined.
 */
const errorOf = (validator: ValidatorFn, value: unknown) =>
  Object.keys(validator(Object.assign(new FormControl(), { value })) ?? {})[0];

describe('AppValidators', () => {
  const { required, date, email, www, minLength, maxLength } = AppValidators;

  // Each row holds the error key, the validator, the values it must accept and the values it must
  // reject.
  it.each<[string, ValidatorFn, unknown[], unknown[]]>([
    [
      'required',
      required(),
      [false, 0, ' ', { label: 'Dog', value: 1 }, { label: 'Newt', customValue: true }],
      [null, '', [], { label: '', value: 1 }],
    ],
    ['date', date(), [null, new Date(), dayjs()], ['', undefined, new Date('x'), dayjs('x')]],
    [
      'email',
      email(),
      [
        '',
        null,
        ' Anna.Berg@Example.ORG ',
        'anna+pets@mail.example.co.uk',
        'anna@[192.168.0.1]',
        '"anna]berg"@example.org',
      ],
      [
        'anna',
        'anna@localhost',
        'anna@example..org',
        '.anna@example.org',
        'a b@example.org',
        'anna@[1.2.3.999]',
        'anna@-example.org',
      ],
    ],
    [
      'www',
      www(),
      [
        '',
        null,
        ' https://praxis.example/team?x=1 ',
        'http://praxis.example',
        'www.praxis.example',
      ],
      [
        'ftp://praxis.example',
        'javascript:alert(1)',
        'mailto:anna@example.org',
        'praxis',
        'a b.example',
        'https://',
      ],
    ],
    [
      'minlength',
      minLength(3),
      ['', 'abc', SelectionValue.fromCustomValue('Dog')],
      ['ab', SelectionValue.nullValue],
    ],
    [
      'maxlength',
      maxLength(3),
      ['', 'abc', SelectionValue.nullValue],
      ['abcd', SelectionValue.fromCustomValue('Newt')],
    ],
    [
      'iban',
      internationalBankAccountNumber('', '\u2008'),
      [
        '',
        'DE89 3704 0044 0532 0130 00',
        'de89\u20083704\u20080044\u20080532\u20080130\u200800',
        'DE89\u00a03704\u00a00044\u202f0532\u202f0130\u202f00',
      ],
      ['DE88 3704 0044 0532 0130 00', 'DE89', 'XX89370400440532013000'],
    ],
  ])('%s tells good values from bad ones', (key, validator, good, bad) => {
    // Comparing the filtered list with an empty one makes a failure show the values that were
    // misjudged.
    expect(good.filter((value) => errorOf(validator, value))).toEqual([]);
    // A bad value must fail with the key of its row; failing with another key does not count.
    expect(bad.filter((value) => errorOf(validator, value) !== key)).toEqual([]);
  });

  it('decides at once about an endless address', () => {
    const start = performance.now();
    // The bracket is never closed, so the pattern cannot match and has to give up. If it could
    // split the 5000 backslashes in more than one way, it would try the combinations and miss the
    // time limit.
    expect(errorOf(email(), `a@[1.2.3.x:${'\\'.repeat(5000)}`)).toBe('email');
    expect(performance.now() - start).toBeLessThan(500);
  });

  it('measures lengths and passes the message on', () => {
    // A plain text goes through Angular's own length check, and the message key is added to its
    // error afterwards.
    const error = (value: unknown) => minLength(20, 'key')(new FormControl(value));
    expect(error('abc')).toEqual({
      minlength: { requiredLength: 20, actualLength: 3, resourceKey: 'key' },
    });
    // A selection without a text counts as length 0 and fails, whereas an empty string passes the
    // same validator.
    expect(error(SelectionValue.nullValue)).toMatchObject({ minlength: { actualLength: 0 } });
  });

  describe('for numbers', () => {
    const { de_DE, en_GB } = Culture;
    // The service needs only the culture from the language service. Call this once per test,
    // because TestBed cannot be configured again after it has created a service.
    const format = (culture: Culture) => {
      const language = { getCulture: () => culture };
      TestBed.configureTestingModule({
        providers: [DefaultFormatService, { provide: LanguageService, useValue: language }],
      });
      return TestBed.inject(DefaultFormatService);
    };

    // The same text can change its meaning with the culture: 12,5 is a fraction in German, but in
    // British English its comma is a group separator.
    it.each([
      [de_DE, '12,5', undefined],
      [de_DE, ' 0,125 ', undefined],
      [de_DE, '0,1255', 'maxFractionDigitsExceeded'],
      [de_DE, '1.000', 'isNumberGroupSeparator'],
      [de_DE, ',5', 'isNumberInvalidCharacters'],
      [de_DE, '0', 'isNumberMinimum'],
      [de_DE, '100', 'isNumberMaximum'],
      [de_DE, '', undefined],
      [de_DE, 99.9, undefined],
      [de_DE, null, 'isNumber'],
      [en_GB, '12.5', undefined],
      [en_GB, '0.1255', 'maxFractionDigitsExceeded'],
      [en_GB, '12,5', 'isNumberGroupSeparator'],
    ])('judges in %s: %j', (culture, value, expected) => {
      // Both bounds are exclusive, so 0 and 100 fail while 99.9 passes. With three fraction
      // digits, 0,125 survives the rounding unchanged and 0,1255 does not. An empty text is valid,
      // but null is not a number.
      const validator = AppValidators.isNumber(format(culture), '', 0, 100, true, 3);
      expect(errorOf(validator, value)).toBe(expected);
    });

    it('wants whole numbers where fractions make no sense, and weights above zero', () => {
      const service = format(de_DE);
      // Without fractions, spelling errors share the key for fractions too. In German, 2,5 parses
      // but is not whole, while 2.5 already fails for its group separator and the word for its
      // letters.
      const whole = AppValidators.isNumber(service, '', 0, 100, false);
      expect(errorOf(whole, '2')).toBeUndefined();
      expect(['2,5', '2.5', 'two'].map((text) => errorOf(whole, text))).toEqual(
        Array(3).fill('isNumberFraction'),
      );
      // Weight sets only the lower bound, and brings its own message key when none is passed.
      expect(AppValidators.weight(service)(new FormControl('0'))).toEqual({
        isNumberMinimum: { resourceKey: 'kalmio.ui.shared.text.validator.weight' },
      });
    });
  });

  it('lets one phone number stand in for the other, and says so at both', () => {
    const phone = new FormControl('', AppValidators.requiredOr(['mobile'], 'key'));
    const mobile = new FormControl('', AppValidators.requiredOr(['phone'], 'key'));
    const form = new FormGroup({ phone, mobile });
    // The controls were first validated before they had a parent. Now the validator finds the
    // sibling through the group and revalidates it as well.
    phone.updateValueAndValidity();
    expect([phone.errors, mobile.errors]).toEqual([
      { requiredOr: { fields: ['mobile'], resourceKey: 'key' } },
      { requiredOr: { fields: ['phone'], resourceKey: 'key' } },
    ]);
    // The new value also clears the error at the phone field, which itself stays empty; otherwise
    // the form would remain invalid.
    mobile.setValue('0170');
    expect(form.valid).toBe(true);
  });

  it('shows at the second control that two entries differ', () => {
    const [first, second] = [new FormControl('abc'), new FormControl('abd')];
    // The group validator runs as soon as the group is created, so the error is there without any
    // input.
    const form = new FormGroup({ first, second }, AppValidators.matchOnGroup('first', 'second'));
    expect(second.errors).toMatchObject({ match: { expected: 'abc', actual: 'abd' } });
    expect(form.errors).toBeNull();
    // An empty text and null count as equal.
    form.setValue({ first: '', second: null });
    expect(second.errors).toBeNull();
    // Without a group, the error belongs to the control that is being checked.
    expect(errorOf(AppValidators.match(new FormControl('abc')), 'abd')).toBe('match');
  });

  it('installs the validators of a set, and marks every field of a form', () => {
    const name = new FormControl('');
    const other = new FormControl('', AppValidators.required());
    const form = new FormGroup({ name, nested: new FormGroup({ other }) });
    // Validates at once, so the empty name is invalid right after this call. The control inside
    // the nested group keeps its own validator.
    AppValidators.applyValidators(form, {
      name: { isRequired: true, validators: [AppValidators.required()] },
    });
    expect(name.valid).toBe(false);
    // Descends into nested groups, which is why the inner control is marked too.
    AppValidators.markAllFieldsTouchedAndDirty(form);
    expect([name.touched, other.touched, other.dirty]).toEqual([true, true, true]);
    AppValidators.applyValidators(form, {});
    expect(name.hasValidator(AppValidators.required())).toBe(false);
    // Angular turns an empty list of validators into null, so this shows that none is left.
    expect(name.validator).toBeNull();
    expect(form.get('name')?.valid).toBe(true);
  });
});
