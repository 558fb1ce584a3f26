import { computed, inject, Injectable, type Provider } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { firstValueFrom, map, skip } from 'rxjs';
import type { DosolixProductDto } from '#api/dosolix';
import type { PatientWeight } from '#api/patient-records';
import type { ReferenceDataItemDto } from '#api/shared-records';
import { CommonService } from '#core/contracts/common-service';
import { type DosolixDosageByWeight, DosolixService } from '#core/contracts/dosolix-service';
import { PatientService } from '#core/contracts/patient-service';
import { latestWeight } from '#core/models/patients/latest-weight';
import type { PatientModel } from '#core/models/patients/patient-model';
import { ServicesModule } from '#core/services/services-module';
import { FormHelperService } from '#shared/form-helper/form-helper-service';

/** The reference lists, the product and the weight that the panel and the plan form need. */
export interface DosageData {
  readonly units: ReferenceDataItemDto[];
  readonly routes: ReferenceDataItemDto[];
  readonly product: DosolixProductDto | null;
  readonly latestWeight?: PatientWeight | null;
}

/** The state of one screen's look-up in the dosage database, as signals. */
@Injectable()
export class DosageLookUp {
  private readonly commonService = inject(CommonService);
  private readonly dosolixService = inject(DosolixService);
  private readonly formHelper = inject(FormHelperService);
  private readonly patientService = inject(PatientService);

  /** The product's fields of application. Undefined until it is known whether there is a product. */
  readonly diagnoses = toSignal(this.dosolixService.diagnoses$);
  readonly diagnosisItems = computed(() =>
    (this.diagnoses() ?? []).map(({ diagnosis }) =>
      this.formHelper.buildSelectListItem({
        id: diagnosis.id,
        resourceKey: diagnosis.textResourceKey,
      }),
    ),
  );
  /** The dosage of the selected field of application, and its weight ranges, lightest first. */
  readonly dosage = toSignal(
    this.dosolixService.selectedDiagnosis$.pipe(map((selected) => selected?.dosage)),
  );
  readonly ranges = toSignal(this.dosolixService.dosagesByWeight$, { initialValue: [] });
  readonly frequency = computed(() => {
    const hours = this.dosage()?.repeatAfterInHours;
    return hours ? { hours, ...this.dosolixService.getUserFrequency(hours) } : undefined;
  });

  /** False also for an animal of unknown species, which is offered the dosages of all species. */
  coversSpeciesOf({ speciesId }: PatientModel): boolean {
    return !!this.diagnoses()?.some((diagnosis) => diagnosis.speciesId === speciesId);
  }

  /** The range that holds the weight; for a weight on the limit of two, the lighter one. */
  rangeOf(weight: PatientWeight | null | undefined): DosolixDosageByWeight | undefined {
    return this.ranges().find((range) => this.dosolixService.isPatientWeightInRange(range, weight));
  }

  /** Loads what the caller does not hold. A product that cannot be loaded counts as none. */
  async load(
    patient: PatientModel,
    productId: string | null,
    known: Pick<DosageData, 'units' | 'routes'> & Partial<DosageData>,
  ): Promise<DosageData> {
    const [product, weights, units, routes] = await Promise.all([
      this.loadProduct(patient, productId, known.product),
      productId ? this.patientService.getWeights(patient.patientId ?? '') : [],
      known.units.length ? known.units : firstValueFrom(this.commonService.onMedicationUnits()),
      known.routes.length
        ? known.routes
        : firstValueFrom(this.commonService.onMedicationRoutesOfAdministration()),
    ]);
    return { product, units, routes, latestWeight: latestWeight(weights) };
  }

  private loadProduct(
    patient: PatientModel,
    productId: string | null,
    known: DosolixProductDto | null = null,
  ): Promise<DosolixProductDto | null> {
    // The stream replays the product of an earlier attempt, which a retry must not take for its answer.
    const replayed = this.diagnoses() ? 1 : 0;
    const product = firstValueFrom(this.dosolixService.dosolixProduct$.pipe(skip(replayed)));
    if (productId && !known) this.dosolixService.loadDosolixProduct(productId, patient);
    else this.dosolixService.setDosolixProduct(productId ? known : null, patient);
    return product;
  }
}

/** Each screen has a look-up of its own, so that their selections never mix. */
export const provideDosageLookUp = (): Provider[] => [
  DosageLookUp,
  { provide: DosolixService, useClass: ServicesModule.getDosolixDefault() },
];
