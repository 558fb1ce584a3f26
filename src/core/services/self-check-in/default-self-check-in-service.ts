import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { ActivityStreamBackendService } from '#api/activity-stream';
import { SelfCheckInResponseCode } from '#api/enumerations';
import { quietly, sendVerified } from '#api/quiet-requests';
import {
  SelfCheckInBackendService,
  type SelfCheckInFeatureState,
  type SelfCheckInRequest,
  type UnregisteredSelfCheckInRequest,
} from '#api/self-check-in';
import type { SelfCheckInPatientResult } from '#api/shared-records';
import { MINUTE_MS } from '#base/dates/durations';
import { SelfCheckInService } from '../../contracts/self-check-in-service';
import { ActivityStreamItemType } from '../../models/type-identifiers/activity-stream-item-type';
import { BackendSession } from '../backend-session';

/** An animal that comes back later comes for another visit. */
const VISIT_MS = 10 * MINUTE_MS;

@Injectable()
export class DefaultSelfCheckInService extends SelfCheckInService {
  private readonly session = inject(BackendSession);
  private readonly selfCheckInBackendService = inject(SelfCheckInBackendService);
  private readonly activityStreamBackendService = inject(ActivityStreamBackendService);

  getSelfCheckInFeatureState(veterinarianId: string): Promise<SelfCheckInFeatureState> {
    return firstValueFrom(
      this.selfCheckInBackendService.getSelfCheckFeatureState(
        veterinarianId,
        this.session.apiVersion ?? '',
      ),
    );
  }

  /**
   * Sends only the animals that the practice does not expect yet: another device may have checked them in, or a
   * request whose answer was lost. Without a session the request goes out all the same: the backend decides.
   */
  async selfCheckIn(checkIn: SelfCheckInRequest): Promise<SelfCheckInPatientResult[]> {
    const succeeded = () =>
      checkIn.patientIds.map(() => ({ responseCode: SelfCheckInResponseCode.Succeeded }));
    const patientIds = await quietly(() => this.findPending(checkIn));
    if (!patientIds.length) return succeeded();
    return sendVerified(
      () =>
        this.session.promise((apiVersion, token) =>
          this.selfCheckInBackendService.checkIn(
            { ...checkIn, patientIds },
            apiVersion,
            token ?? '',
          ),
        ),
      async (error) => {
        if ((await this.findPending(checkIn)).length) throw error;
        return succeeded();
      },
    );
  }

  FinishSelfCheckInWithoutRegisteringUser(
    checkIn: UnregisteredSelfCheckInRequest,
  ): Promise<SelfCheckInPatientResult[]> {
    return firstValueFrom(
      this.selfCheckInBackendService.checkInUnregistered(checkIn, this.session.apiVersion),
    );
  }

  /** The animals without a check-in at the practice on the timeline. All of them if it can't be read. */
  private async findPending({ patientIds, veterinarianId }: SelfCheckInRequest): Promise<string[]> {
    // A visit adds a few entries for each animal.
    const count = 20 + 3 * patientIds.length;
    try {
      const { activityStreamItems } = await this.session.promise((...session) =>
        this.activityStreamBackendService.getDataItems(...session, null, null, null, count),
      );
      const expected = activityStreamItems.filter(
        (item) =>
          item.activityStreamItemTypeId === ActivityStreamItemType.SelfCheckInPerformed &&
          item.veterinarianId === veterinarianId &&
          Math.abs(Date.now() - Date.parse(item.createdUtc)) < VISIT_MS,
      );
      return patientIds.filter((id) => !expected.some(({ patientId }) => patientId === id));
    } catch {
      // An owner at the reception must not depend on the timeline.
      return patientIds;
    }
  }
}
