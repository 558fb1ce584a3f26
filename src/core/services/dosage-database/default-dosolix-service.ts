import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  catchError,
  filter,
  map,
  type Observable,
  of,
  ReplaySubject,
  Subject,
  switchMap,
  take,
} from 'rxjs';
import {
  DosolixBackendService,
  type DosolixDosageByWeightDto,
  type DosolixProductDto,
} from '#api/dosolix';
import type { PatientWeight } from '#api/patient-records';
import { sortBy } from '#base/lists';
import { notNull } from '#base/presence';
import type { TranslationParameter } from '#base/translation-parameter';
import { LanguageService } from '#i18n/language-service';
import {
  type DosolixDiagnosis,
  type DosolixDosageByWeight,
  DosolixService,
  type UserFrequency,
} from '../../contracts/dosolix-service';
import { FormatService } from '../../contracts/format-service';
import type { PatientModel } from '../../models/patients/patient-model';
import { TimeUnit } from '../../models/type-identifiers/time-unit';
import { BackendSession } from '../backend-session';

const HOURS_PER_DAY = 24;
const HOURS_PER_WEEK = 7 * HOURS_PER_DAY;

interface LookUp {
  readonly product$: Observable<DosolixProductDto | null>;
  readonly patient: PatientModel;
}

interface Offer {
  readonly product: DosolixProductDto | null;
  readonly diagnoses: DosolixDiagnosis[];
}

interface Selection {
  readonly diagnosis: DosolixDiagnosis | null;
  readonly dosagesByWeight: DosolixDosageByWeight[];
}

@Injectable()
export class DefaultDosolixService extends DosolixService {
  private readonly session = inject(BackendSession);
  private readonly dosolixBackendService = inject(DosolixBackendService);
  private readonly formatService = inject(FormatService);
  private readonly languageService = inject(LanguageService);

  private readonly lookUps$$ = new Subject<LookUp>();
  /** One subject, so that a subscriber never sees a product with the diagnoses of the previous one. */
  private readonly offer$$ = new ReplaySubject<Offer>(1);
  /** One subject for the same reason: a diagnosis and its weight ranges change together. */
  private readonly selection$$ = new BehaviorSubject<Selection | null>(null);
  private readonly selectedDosageByWeight$$ = new ReplaySubject<string | null>(1);
  private readonly numberOfUnitsPerApplication$$ = new Subject<number | null>();

  readonly dosolixProduct$ = this.offer$$.pipe(map(({ product }) => product));
  readonly diagnoses$ = this.offer$$.pipe(map(({ diagnoses }) => diagnoses));
  readonly selectedDiagnosis$ = this.selection$$.pipe(
    filter(notNull),
    map(({ diagnosis }) => diagnosis),
  );
  readonly dosagesByWeight$ = this.selection$$.pipe(
    map((selection) => selection?.dosagesByWeight ?? []),
  );
  readonly selectedDosageByWeight$ = this.selectedDosageByWeight$$.asObservable();
  readonly numberOfUnitsPerApplication$ = this.numberOfUnitsPerApplication$$.asObservable();

  /** Emits the product again for each selected diagnosis, so that subscribers can reset their defaults. */
  private readonly productOfDiagnosis$ = this.selectedDiagnosis$.pipe(
    switchMap(() => this.dosolixProduct$.pipe(take(1))),
  );
  readonly applicationUnit$ = this.productOfDiagnosis$.pipe(
    map((product) => product?.applicationUnit ?? null),
  );
  readonly numberOfApplicationUnits$ = this.productOfDiagnosis$.pipe(
    map((product) => product?.numberOfApplicationUnits ?? null),
  );
  readonly routeOfAdministration$ = this.selectedDiagnosis$.pipe(
    map((diagnosis) => diagnosis?.dosage.routeOfAdministration ?? null),
  );
  readonly repeatAfterInHours$ = this.selectedDiagnosis$.pipe(
    map((diagnosis) => diagnosis?.dosage.repeatAfterInHours ?? null),
  );

  constructor() {
    super();
    this.lookUps$$
      .pipe(
        switchMap(({ product$, patient }) =>
          product$.pipe(
            map((product) => ({ product, diagnoses: findDiagnoses(product, patient) })),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((offer) => this.offer$$.next(offer));
  }

  loadDosolixProduct(
    productId: string,
    patient: PatientModel,
  ): Observable<DosolixProductDto | null> {
    const product$ = this.session
      .stream((...session) => this.dosolixBackendService.getProduct(productId, ...session))
      .pipe(
        take(1),
        catchError(() => of(null)),
      );
    this.lookUps$$.next({ product$, patient });
    return this.dosolixProduct$;
  }

  setDosolixProduct(product: DosolixProductDto | null, patient: PatientModel): void {
    this.lookUps$$.next({ product$: of(product), patient });
  }

  selectDiagnosis(diagnosisId?: string | null): void {
    this.diagnoses$.pipe(take(1)).subscribe((diagnoses) => {
      const diagnosis = diagnoses.find((one) => one.diagnosisId === diagnosisId) ?? null;
      const ranges = diagnosis?.dosage.specificDosageInfos ?? [];
      this.selection$$.next({ diagnosis, dosagesByWeight: this.toDosagesByWeight(ranges) });
      if (!ranges.length) this.numberOfUnitsPerApplication$$.next(null);
    });
  }

  selectDosageByWeight(weightRangeId?: string | null): void {
    this.selectedDosageByWeight$$.next(weightRangeId ?? null);
    const ranges = this.selection$$.value?.diagnosis?.dosage.specificDosageInfos;
    if (!ranges?.length) return;
    const range = ranges.find(({ id }) => id === weightRangeId);
    this.numberOfUnitsPerApplication$$.next(range?.numberOfUnits ?? null);
  }

  isPatientWeightInRange(
    { dosolixDosageByWeightModel }: DosolixDosageByWeight,
    weight: Pick<PatientWeight, 'valueInKilograms'> | null | undefined,
  ): boolean {
    const { weightRangeStartInKg: start, weightRangeEndInKg: end } = dosolixDosageByWeightModel;
    const kilograms = weight?.valueInKilograms;
    return !!kilograms && start != null && end != null && start <= kilograms && kilograms <= end;
  }

  getUserFrequency(intervalInHours: number): UserFrequency {
    if (intervalInHours < HOURS_PER_DAY) {
      const remindersCount = Math.floor(HOURS_PER_DAY / intervalInHours);
      return { frequency: '1', frequencyUnit: TimeUnit.Day, remindersCount };
    }
    const [unit, hours] =
      intervalInHours % HOURS_PER_WEEK
        ? [TimeUnit.Day, HOURS_PER_DAY]
        : [TimeUnit.Week, HOURS_PER_WEEK];
    const frequency = this.formatService.formatNumber(intervalInHours / hours, '1.0-2');
    return { frequency, frequencyUnit: unit, remindersCount: null };
  }

  getNoSpeciesWarningMessageTranslationParameters({
    speciesResourceKey,
    speciesText,
    name,
  }: PatientModel): TranslationParameter[] {
    const species = this.languageService.translateOrCustom(speciesResourceKey, speciesText);
    return [
      { name: 'PATIENT_SPECIES', text: species },
      { name: 'PATIENT_NAME', text: name ?? '' },
    ];
  }

  hasPatientSpeciesSpecificDiagnoses({ speciesId }: PatientModel): Observable<boolean> {
    return this.diagnoses$.pipe(
      take(1),
      map((diagnoses) => diagnoses.some((diagnosis) => diagnosis.speciesId === speciesId)),
    );
  }

  private toDosagesByWeight(ranges: readonly DosolixDosageByWeightDto[]): DosolixDosageByWeight[] {
    const format = (bound?: number) => this.formatService.formatNumber(bound ?? 0, '1.0-3');
    return sortBy(ranges, ({ weightRangeStartInKg }) => weightRangeStartInKg).map((range) => ({
      dosolixDosageByWeightModel: range,
      displayText: `${format(range.weightRangeStartInKg)} - ${format(range.weightRangeEndInKg)} kg`,
    }));
  }
}

/** The diagnoses for which owners may give the product, for the patient's species only. */
function findDiagnoses(
  product: DosolixProductDto | null,
  { speciesId }: PatientModel,
): DosolixDiagnosis[] {
  return (product?.dosages ?? [])
    .filter((dosage) => dosage.preventionStatus && (!speciesId || dosage.species.id === speciesId))
    .map((dosage) => ({
      dosageId: dosage.id,
      diagnosisId: dosage.diagnosis.id,
      speciesId: dosage.species.id,
      dosage,
      diagnosis: dosage.diagnosis,
      species: dosage.species,
    }));
}
