import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable, switchMap, take } from 'rxjs';
import type { DosolixDosageByWeightDto, DosolixDosageDto, DosolixProductDto } from '#api/dosolix';
import { Culture } from '#base/culture';
import { LanguageService } from '#i18n/language-service';
import { type DosolixDosageByWeight, DosolixService } from '../../contracts/dosolix-service';
import { FormatService } from '../../contracts/format-service';
import { PatientModel } from '../../models/patients/patient-model';
import { TimeUnit } from '../../models/type-identifiers/time-unit';
import { provideDemoSession, provideFakeBackend } from '../../testing/demo-session';
import { DefaultFormatService } from '../format/default-format-service';
import { DefaultDosolixService } from './default-dosolix-service';

const reference = (id: string) => ({ id, textResourceKey: id });
const range = (id: string, start: number, end: number, numberOfUnits = 1) =>
  ({
    id,
    weightRangeStartInKg: start,
    weightRangeEndInKg: end,
    numberOfUnits,
  }) as DosolixDosageByWeightDto;
const dosage = (diagnosis: string, species: string, fields: Partial<DosolixDosageDto> = {}) => ({
  id: `${diagnosis} ${species}`,
  preventionStatus: true,
  species: reference(species),
  diagnosis: reference(diagnosis),
  routeOfAdministration: reference('oral'),
  repeatAfterInHours: 8,
  specificDosageInfos: [range('big', 10, 25, 2), range('small', 2.5, 10, 0.5)],
  ...fields,
});
const product: DosolixProductDto = {
  applicationUnit: reference('tablet'),
  numberOfApplicationUnits: 20,
  dosages: [
    dosage('fleas', 'dog'),
    dosage('fleas', 'cat'),
    dosage('worms', 'dog', { specificDosageInfos: null }),
    dosage('pain', 'dog', { preventionStatus: false }),
  ],
};
const dog = new PatientModel({ speciesId: 'dog', name: 'Bruno', speciesResourceKey: 'key.dog' });

describe('DefaultDosolixService', () => {
  const service = () => TestBed.inject(DosolixService);
  const backend = () => TestBed.inject(HttpTestingController);
  const record = <T>(stream: Observable<T>) => {
    const values: T[] = [];
    stream.subscribe((value) => values.push(value));
    return values;
  };

  beforeEach(() =>
    TestBed.configureTestingModule({
      providers: [
        provideDemoSession(),
        provideFakeBackend(),
        { provide: DosolixService, useClass: DefaultDosolixService },
        { provide: FormatService, useClass: DefaultFormatService },
        {
          provide: LanguageService,
          useValue: {
            getCulture: () => Culture.de_DE,
            translateOrCustom: (key: string | null, text: string | null) => key ?? text,
          },
        },
      ],
    }),
  );

  it('offers only what the product prevents in the animal’s species', async () => {
    service().setDosolixProduct(product, dog);
    const ids = async () => (await firstValueFrom(service().diagnoses$)).map((one) => one.dosageId);
    expect(await ids()).toEqual(['fleas dog', 'worms dog']);
    expect(await firstValueFrom(service().hasPatientSpeciesSpecificDiagnoses(dog))).toBe(true);

    const unknown = new PatientModel({ speciesText: 'Axolotl' });
    service().setDosolixProduct(product, unknown);
    expect(await ids()).toEqual(['fleas dog', 'fleas cat', 'worms dog']);
    expect(await firstValueFrom(service().hasPatientSpeciesSpecificDiagnoses(unknown))).toBe(false);
  });

  it('leads from a diagnosis over the weight to the dose', () => {
    const amounts = record(service().numberOfUnitsPerApplication$);
    const units = record(service().applicationUnit$);
    const intervals = record(service().repeatAfterInHours$);
    const ranges = record(service().dosagesByWeight$);
    service().selectDosageByWeight('small');
    service().selectDiagnosis('fleas');
    expect(amounts).toEqual([]);

    service().setDosolixProduct(product, dog);
    expect(ranges.at(-1)?.map(({ displayText }) => displayText)).toEqual([
      '2,5 - 10 kg',
      '10 - 25 kg',
    ]);
    service().selectDosageByWeight('small');
    service().selectDosageByWeight('unknown');
    expect(amounts).toEqual([0.5, null]);

    service().selectDiagnosis('worms');
    expect(ranges.at(-1)).toEqual([]);
    service().selectDiagnosis();
    expect(amounts).toEqual([0.5, null, null, null]);
    expect(units).toEqual([
      product.applicationUnit,
      product.applicationUnit,
      product.applicationUnit,
    ]);
    expect(intervals).toEqual([8, 8, null]);
  });

  it('finds the dose of the new product for who selects as soon as a product is there', () => {
    const selected = record(service().selectedDiagnosis$);
    const units = record(service().applicationUnit$);
    service().dosolixProduct$.subscribe(() => service().selectDiagnosis('fleas'));
    service().setDosolixProduct(product, dog);
    const strong = [dosage('fleas', 'dog', { id: 'strong', repeatAfterInHours: 720 })];
    const other = { ...product, applicationUnit: reference('pipette'), dosages: strong };
    service().setDosolixProduct(other, dog);
    expect(selected.map((diagnosis) => diagnosis?.dosageId)).toEqual(['fleas dog', 'strong']);
    expect(units.map((unit) => unit?.id)).toEqual(['tablet', 'pipette']);
  });

  it('gives a subscriber of the diagnosis the ranges and the dose of that diagnosis', () => {
    const ticks = dosage('ticks', 'dog', { specificDosageInfos: [range('any', 1, 60, 3)] });
    service().setDosolixProduct({ ...product, dosages: [dosage('fleas', 'dog'), ticks] }, dog);
    const amounts = record(service().numberOfUnitsPerApplication$);
    service()
      .selectedDiagnosis$.pipe(switchMap(() => service().dosagesByWeight$.pipe(take(1))))
      .subscribe(([first]) => service().selectDosageByWeight(first.dosolixDosageByWeightModel.id));
    service().selectDiagnosis('fleas');
    service().selectDiagnosis('ticks');
    expect(amounts).toEqual([0.5, 3]);
  });

  it('loads a product; the latest request wins, and a failure means no data', () => {
    const products = record(service().dosolixProduct$);
    const request = () => backend().match(({ url }) => url.endsWith('/api/dosolix/product'));
    service().loadDosolixProduct('a', dog);
    const [older] = request();
    service().loadDosolixProduct('b', dog);
    const [newer] = request();
    expect(older.cancelled).toBe(true);
    newer.flush(product);
    service().loadDosolixProduct('c', dog);
    request()[0].flush('no', { status: 404, statusText: 'Not Found' });
    expect(products).toEqual([product, null]);
  });

  it.each([
    [2.5, true],
    [10, true],
    [10.1, false],
    [0, false],
    [undefined, false],
  ])('finds the range of a weight in kilograms: %s', (valueInKilograms, expected) => {
    const entry = { dosolixDosageByWeightModel: range('r', 2.5, 10) } as DosolixDosageByWeight;
    const weight = valueInKilograms === undefined ? null : { valueInKilograms, value: 5 };
    expect(service().isPatientWeightInRange(entry, weight)).toBe(expected);
  });

  const { Day, Week } = TimeUnit;
  it.each([
    [5, '1', Day, 4],
    [8, '1', Day, 3],
    [24, '1', Day, null],
    [36, '1,5', Day, null],
    [336, '2', Week, null],
    [720, '30', Day, null],
  ])('turns %d hours into a frequency', (hours, frequency, frequencyUnit, remindersCount) => {
    expect(service().getUserFrequency(hours)).toEqual({ frequency, frequencyUnit, remindersCount });
  });
});
