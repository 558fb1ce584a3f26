import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';
import type { AddressDto, PatientUpdateModel, SelfCheckInPatientResult } from './shared-records';
import type { UserUpdateModel } from './user';

export interface SelfCheckInRequest {
  patientIds: string[];
  veterinarianId: string;
}

/** The check-in of a newcomer who wants no account. */
export interface UnregisteredSelfCheckInRequest {
  user: Omit<UserUpdateModel, 'darkTheme'>;
  patients: PatientUpdateModel[];
  userEmail: string;
  userAddress: AddressDto;
  veterinarianId: string;
}

export interface SelfCheckInFeatureState {
  isActive: boolean;
}

/**
 * Checks animals in at the practice. A check-in has succeeded when there are results and all report success.
 */
@Service()
export class SelfCheckInBackendService extends RestBackendService {
  checkIn(body: SelfCheckInRequest, ...session: Session): Observable<SelfCheckInPatientResult[]> {
    return this.request('POST /api/self-check-in', 'checkIn', { session, body });
  }

  checkInUnregistered(
    body: UnregisteredSelfCheckInRequest,
    apiVersion: string,
  ): Observable<SelfCheckInPatientResult[]> {
    return this.request(
      'POST /api/self-check-in/self-check-in-unregistered',
      'checkInUnregistered',
      { body, apiVersion },
    );
  }

  getSelfCheckFeatureState(
    veterinarianId: string,
    apiVersion: string,
  ): Observable<SelfCheckInFeatureState> {
    return this.request('GET /api/self-check-in/is-active', 'getSelfCheckFeatureState', {
      apiVersion,
      query: { veterinarianId },
    });
  }
}
