import type {
  SelfCheckInFeatureState,
  SelfCheckInRequest,
  UnregisteredSelfCheckInRequest,
} from '#api/self-check-in';
import type { SelfCheckInPatientResult } from '#api/shared-records';

/** Checks animals in at a practice, with one result for each animal. */
export abstract class SelfCheckInService {
  /** When the owner has last checked animals in with this page, in milliseconds. */
  abstract readonly lastCheckIn?: number;
  abstract FinishSelfCheckInWithoutRegisteringUser(
    checkIn: UnregisteredSelfCheckInRequest,
  ): Promise<SelfCheckInPatientResult[]>;
  abstract getSelfCheckInFeatureState(veterinarianId: string): Promise<SelfCheckInFeatureState>;
  abstract selfCheckIn(checkIn: SelfCheckInRequest): Promise<SelfCheckInPatientResult[]>;
}
