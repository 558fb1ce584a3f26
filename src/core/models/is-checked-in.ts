import { SelfCheckInResponseCode } from '#api/enumerations';
import type { SelfCheckInPatientResult } from '#api/shared-records';

/** Whether the practice has confirmed every animal. A response without results confirms nothing. */
export function isCheckedIn(results: readonly SelfCheckInPatientResult[]): boolean {
  return (
    results.length > 0 &&
    results.every(({ responseCode }) => responseCode === SelfCheckInResponseCode.Succeeded)
  );
}
