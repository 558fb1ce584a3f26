import { inject } from '@angular/core';
import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import { quietly, sendVerified } from '#api/quiet-requests';
import type { SelfCheckInRequest } from '#api/self-check-in';
import { MINUTE_MS } from '#base/dates/durations';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import { isCheckedIn } from '#core/models/is-checked-in';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';

/** An animal that comes back later comes for another visit. */
const VISIT_MS = 10 * MINUTE_MS;

export interface CheckInOutcome {
  readonly hasSucceeded: boolean;
  /** When the practice has been told of the animals before, so that nothing was sent. */
  readonly knownSince?: string;
}

/**
 * Checks in the animals that the practice does not expect yet. Another device may have told it of them, or a request
 * whose answer was lost.
 */
export function checkInOnce(): (request: SelfCheckInRequest) => Promise<CheckInOutcome> {
  const selfCheckInService = inject(SelfCheckInService);
  const activityStreamService = inject(ActivityStreamService);
  /** The latest request has failed, and the practice may know of the animals all the same. */
  let isUnclear = false;

  /** The timeline's entries of this visit, newest first. */
  async function loadEntries(lastId?: number): Promise<ActivityStreamItemModel[]> {
    const page = await activityStreamService.getActivities(null, lastId);
    const entries = page.activityStreamItems.filter(
      ({ createdUtc }) => Math.abs(Date.now() - Date.parse(createdUtc)) < VISIT_MS,
    );
    return entries.length && entries.length === page.itemsOnPage
      ? [...entries, ...(await loadEntries(entries.at(-1)?.chronologicalId))]
      : entries;
  }

  async function findCheckIns({ patientIds, veterinarianId }: SelfCheckInRequest) {
    const checkIns = (await loadEntries()).filter(
      (entry) =>
        entry.activityStreamItemTypeId === ActivityStreamItemType.SelfCheckInPerformed &&
        entry.veterinarianId === veterinarianId &&
        patientIds.includes(entry.patientId ?? ''),
    );
    const isKnown = (id: string) => checkIns.some(({ patientId }) => patientId === id);
    return { checkIns, pendingIds: patientIds.filter((id) => !isKnown(id)) };
  }

  return async (request) => {
    const { checkIns, pendingIds } = await quietly(() => findCheckIns(request)).catch(
      (error: unknown) => {
        if (isUnclear) throw error;
        // An owner at the reception must not depend on the timeline.
        return { checkIns: [], pendingIds: request.patientIds };
      },
    );
    if (!pendingIds.length) return { hasSucceeded: true, knownSince: checkIns.at(-1)?.createdUtc };
    isUnclear = true;
    const outcome = await sendVerified<CheckInOutcome>(
      async () => {
        const toSend = { ...request, patientIds: pendingIds };
        return { hasSucceeded: isCheckedIn(await selfCheckInService.selfCheckIn(toSend)) };
      },
      async () =>
        (await findCheckIns(request)).pendingIds.length ? undefined : { hasSucceeded: true },
    );
    isUnclear = false;
    return outcome;
  };
}
