import type {
  SelfCheckInFeatureState,
  SelfCheckInRequest,
  UnregisteredSelfCheckInRequest,
} from '#api/self-check-in';
import type { SelfCheckInPatientResult } from '#api/shared-records';

/** Announces animals at a practice. Each of them has a result of its own. */
export abstract class SelfCheckInService {
  abstract FinishSelfCheckInWithoutRegisteringUser(
    checkIn: UnregisteredSelfCheckInRequest,
  ): Promise<SelfCheckInPatientResult[]>;
  abstract getSelfCheckInFeatureState(veterinarianId: string): Promise<SelfCheckInFeatureState>;
  abstract selfCheckIn(checkIn: SelfCheckInRequest): Promise<SelfCheckInPatientResult[]>;
}
