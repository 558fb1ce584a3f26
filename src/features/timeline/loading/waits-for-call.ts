import { HOUR_MS } from '#base/dates/durations';
import type { ActivityStreamItemViewModel } from '#core/models/activity-stream/activity-stream-view-model';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';

const LONGEST_WAIT = 3 * HOUR_MS;

/** Whether the owner has checked in lately, so that a practice may call them in at any moment. */
export function waitsForCall(entries: readonly ActivityStreamItemViewModel[]): boolean {
  const { SelfCheckInPerformed, SelfCheckInProcessed } = ActivityStreamItemType;
  return entries.some(
    ({ activityStreamItem: { activityStreamItemTypeId, createdUtc } }) =>
      (activityStreamItemTypeId === SelfCheckInPerformed ||
        activityStreamItemTypeId === SelfCheckInProcessed) &&
      Date.now() - Date.parse(createdUtc) < LONGEST_WAIT,
  );
}
