import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';

export interface DosolixReferenceDto {
  id: string;
  textResourceKey: string;
}

/** How much an animal of a certain weight gets. Both ends belong to the range. */
export interface DosolixDosageByWeightDto {
  id: string;
  weightRangeStartInKg: number;
  weightRangeEndInKg: number;
  numberOfUnits: number;
}

export interface DosolixDosageDto {
  id: string;
  /** Owners are offered only the dosages for which this is true. */
  preventionStatus: boolean;
  species: DosolixReferenceDto;
  diagnosis: DosolixReferenceDto;
  routeOfAdministration: DosolixReferenceDto | null;
  repeatAfterInHours: number | null;
  specificDosageInfos: DosolixDosageByWeightDto[] | null;
}

export interface DosolixProductDto {
  applicationUnit: DosolixReferenceDto;
  /** The number of units in one package. */
  numberOfApplicationUnits: number;
  dosages?: DosolixDosageDto[] | null;
}

/** The dosage database. */
@Service()
export class DosolixBackendService extends RestBackendService {
  getProduct(id: string, ...session: Session): Observable<DosolixProductDto> {
    return this.request('GET /api/dosolix/product', 'getProduct', { session, query: { id } });
  }
}
