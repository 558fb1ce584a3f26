/*
 * Performs a self check-in for several animals at once and answers with one result per animal, in
 * the order of the ids. The outcome is the same for all of them.
 */
import { SelfCheckInResponseCode } from '#api/enumerations';
import type { SelfCheckInPatientResult } from '#api/shared-records';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import type { Owner } from './owner.ts';
import { linkWithPractice } from './practice-link.ts';
import type { Practice } from './practices.ts';
import type { World } from './world.ts';

/** Tells the practice which of the owner's animals are waiting. */
export function checkIn(
  world: World,
  owner: Owner,
  practice: Practice,
  patientIds: readonly string[],
): SelfCheckInPatientResult[] {
  // Checked before anything is changed, so a failed check-in leaves no link, no waiting animal and
  // no timeline entry.
  if (world.faults.practiceOffline) {
    return patientIds.map(() => ({ responseCode: SelfCheckInResponseCode.OrdanixOffline }));
  }
  linkWithPractice(world, owner, practice.id);
  for (const patientId of patientIds) {
    // Stored under the patient's id, while the timeline gets a new entry at each check-in.
    world.waitingRoom.set(patientId, { owner, practice, patientId });
    world.timeline.add(owner, {
      activityStreamItemTypeId: ActivityStreamItemType.SelfCheckInPerformed,
      veterinarianId: practice.id,
      patientId,
    });
  }
  return patientIds.map(() => ({ responseCode: SelfCheckInResponseCode.Succeeded }));
}
