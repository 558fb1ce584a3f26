/*
 * Sends check-ins to the backend and remembers when one last succeeded. `selfCheckIn` runs through
 * the session, which hands it the API version and the token; the feature state and the check-in
 * without registration take only the API version and call the backend directly.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import {
  SelfCheckInBackendService,
  type SelfCheckInFeatureState,
  type SelfCheckInRequest,
  type UnregisteredSelfCheckInRequest,
} from '#api/self-check-in';
import type { SelfCheckInPatientResult } from '#api/shared-records';
import { SelfCheckInService } from '../../contracts/self-check-in-service';
import { isCheckedIn } from '../../models/is-checked-in';
import { BackendSession } from '../backend-session';

@Injectable()
export class DefaultSelfCheckInService extends SelfCheckInService {
  private readonly session = inject(BackendSession);
  private readonly selfCheckInBackendService = inject(SelfCheckInBackendService);

  /**
   * Milliseconds since the epoch by the clock of this device; undefined until a `selfCheckIn` has
   * passed `isCheckedIn`.
   */
  lastCheckIn?: number;

  getSelfCheckInFeatureState(veterinarianId: string): Promise<SelfCheckInFeatureState> {
    return firstValueFrom(
      this.selfCheckInBackendService.getSelfCheckFeatureState(
        veterinarianId,
        this.session.apiVersion ?? '',
      ),
    );
  }

  /** Without a session the request goes out all the same: the backend decides. */
  async selfCheckIn(checkIn: SelfCheckInRequest): Promise<SelfCheckInPatientResult[]> {
    const results = await this.session.promise((apiVersion, token) =>
      this.selfCheckInBackendService.checkIn(checkIn, apiVersion, token ?? ''),
    );
    // A failed request leaves the method at the `await` above, so the earlier time stays.
    if (isCheckedIn(results)) this.lastCheckIn = Date.now();
    return results;
  }

  FinishSelfCheckInWithoutRegisteringUser(
    checkIn: UnregisteredSelfCheckInRequest,
  ): Promise<SelfCheckInPatientResult[]> {
    return firstValueFrom(
      this.selfCheckInBackendService.checkInUnregistered(checkIn, this.session.apiVersion),
    );
  }
}
