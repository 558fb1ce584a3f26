import { TestBed } from '@angular/core/testing';
import type { MedicationDto, UsageInstructionsDto } from '#api/medication';
import type { VeterinarianDto } from '#api/veterinarian';
import { Culture } from '#base/culture';
import dayjs from '#base/dates/dayjs';
import { LanguageService } from '#i18n/language-service';
import { FormatService } from '../../contracts/format-service';
import { AssignmentModel } from '../../models/assignments/assignment-model';
import { PlanModel } from '../../models/plans/plan-model';
import { AssignmentType } from '../../models/type-identifiers/assignment-type';
import { DefaultFormatService } from './default-format-service';

describe('DefaultFormatService', () => {
  const { de_DE, en_GB, fr_FR } = Culture;
  let culture: Culture;
  let format: FormatService;

  beforeEach(() => {
    culture = de_DE;
    const translate = (key: string) => key.split('.').at(-1);
    const language = { getCulture: () => culture, translate, translateCount: translate };
    TestBed.configureTestingModule({
      providers: [
        { provide: FormatService, useClass: DefaultFormatService },
        { provide: LanguageService, useValue: language },
      ],
    });
    format = TestBed.inject(FormatService);
  });

  it.each([
    [de_DE, 12.5, '1.3-3', true, '12,500'],
    [en_GB, 12.5, '1.3-3', true, '12.500'],
    [en_GB, 3, '1.2-2', true, '3.00'],
    [de_DE, 1234567.5, '1.0-3', true, '1.234.567,5'],
    [de_DE, 1234567.5, '1.0-3', false, '1234567,5'],
    [Culture.Development, 1000, '1.0-2', true, '1.000'],
    [de_DE, 5, '2.0', true, '05'],
  ] as const)('formats for %s: %d with %s', (tag, value, digits, withGroups, expected) => {
    culture = tag;
    expect(format.formatNumber(value, digits, withGroups)).toBe(expected);
  });

  it.each([
    [de_DE, '12,5', 12.5, false, false],
    [de_DE, '-12,5', -12.5, false, false],
    [de_DE, '12,', 12, false, false],
    [de_DE, '1.234,5', 1234.5, true, true],
    [de_DE, ',5', 0.5, false, true],
    [de_DE, '1,2,3', null, false, true],
    [de_DE, 'viel', null, false, true],
    [en_GB, '12.5', 12.5, false, false],
    // A number in another culture's format: the two checks reject it before it becomes a dose.
    [en_GB, '12,5', 125, true, true],
    [fr_FR, '1 234,5', null, false, true],
    [de_DE, '', null, false, false],
  ])('reads in %s: %s', (tag, text, number, hasGroups, isInvalid) => {
    culture = tag;
    expect(format.parseStringNumber(text)).toBe(number);
    expect(format.containsNumberGroupSeparator(text)).toBe(hasGroups);
    expect(format.containsNumberInvalidCharacters(text)).toBe(isInvalid);
  });

  it('shows a weight in the owner’s unit', () => {
    const weight = (value: number, userUsesPoundsInsteadOfKilograms: boolean) =>
      format.getFormattedWeightValueWithUnit({ value, userUsesPoundsInsteadOfKilograms });
    expect(weight(4.2, false)).toBe('4,200 kilogram-short');
    expect(weight(4.2, true)).toBe('4,20 pounds-short');
  });

  const berlin = { lastKnownTimeZoneIana: 'Europe/Berlin' } as VeterinarianDto;

  it('shows tasks by the practice’s clock', () => {
    dayjs.locale('en');
    const task = (type: keyof typeof AssignmentType) =>
      Object.assign(
        new AssignmentModel({
          typeId: AssignmentType[type],
          dateUtc: '2025-03-05T23:30:00Z',
          performedDateUtc: '2025-03-06T23:30:00Z',
        }),
        { veterinarian: berlin },
      );
    const texts = (type: keyof typeof AssignmentType) => [
      format.formatAssignmentDate(task(type)),
      format.formatAssignmentPerformedDate(task(type)),
    ];
    expect(texts('Vaccination')).toEqual(['03/06/2025', '03/07/2025']);
    expect(texts('Treatment')).toEqual(['03/06/2025', '03/07/2025 | 12:30 AM']);
    expect(texts('Medication')).toEqual(['03/06/2025 | 12:30 AM', '03/07/2025 | 12:30 AM']);
    const open = new AssignmentModel({ dateUtc: '2025-03-05T23:30:00Z' });
    expect(format.formatAssignmentPerformedDate(open)).toBe('');
  });

  it('writes the dose of a plan and of its tasks, whole or not at all', () => {
    const item = (id: string) => ({ id, resourceKey: `key.${id}`, sortOrder: 1 });
    const ids = { medicationId: 'm', medicationUnitId: 'piece', routeOfAdministrationId: 'oral' };
    const plan = new PlanModel({
      id: 'plan',
      additionalDetails: [
        { typeIdentifier: 'PlanMedicationDetails', amount: 1.5, ...ids } as never,
      ],
      assignments: [
        {
          additionalDetails: [
            { typeIdentifier: 'AssignmentPlanDetails', planId: 'plan' },
            { typeIdentifier: 'AssignmentMedicationDetails', ...ids },
          ],
        },
      ],
      medications: [{ id: 'm', text: 'Carprofen' } as MedicationDto],
      medicationUnits: [item('piece')],
      medicationRoutesOfAdministration: [item('oral')],
    });
    const [task] = plan.getAssignments();
    const noteOf = format.formatMedicationApplicationNoteByMedicationAssignment.bind(format);
    expect(format.formatMedicationApplicationNoteByMedicationPlan(plan)).toBe(
      'Carprofen, 1,5 piece, oral',
    );
    expect(noteOf(task, false)).toBe('1,5 piece, oral');
    task.plan = undefined;
    expect(noteOf(task)).toBe('');
    plan.medicationUnit = undefined;
    expect(format.formatMedicationApplicationNoteByMedicationPlan(plan)).toBe('');
  });

  it.each([
    [
      { durationOfAdministration: '5 Tage', startUtc: '2025-03-05T23:30:00Z' },
      '5 Tage duration-from 03/06/2025',
    ],
    [{ startUtc: '2025-03-05T23:30:00Z' }, 'duration-from 03/06/2025'],
    [{ durationOfAdministration: '5 Tage' }, '5 Tage'],
    [{}, null],
    [null, null],
  ])('tells when to begin and how long to go on: %j', (instructions, expected) => {
    dayjs.locale('en');
    const medication = { usageInstructions: instructions as UsageInstructionsDto | null };
    expect(
      format.formatMedicationInstructionsStartAndDuration(medication as MedicationDto, berlin),
    ).toBe(expected);
  });

  it('shows what a package holds', () => {
    const content = format.formatMedicationPackageContent.bind(format);
    expect(content({ amount: 1500, unit: 'ml' })).toBe('1500 ml');
    expect(content({ amount: 3, unit: null })).toBe('3');
    expect(content({ amount: null, unit: null })).toBeNull();
  });
});
