import { HOUR_MS } from '#base/dates/durations';
import type { ActivityStreamItemViewModel } from '#core/models/activity-stream/activity-stream-view-model';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';

const LONGEST_WAIT = 3 * HOUR_MS;
const CHECK_INS: readonly string[] = [
  ActivityStreamItemType.SelfCheckInPerformed,
  ActivityStreamItemType.SelfCheckInProcessed,
];

/**
 * Whether the owner has checked in lately, so that a practice may call them in at any moment. The timeline tells of
 * check-ins by e-mail or on another device, but may do so late.
 */
export function waitsForCall(
  entries: readonly ActivityStreamItemViewModel[],
  lastCheckIn = -Infinity,
): boolean {
  const checkIns = entries
    .map(({ activityStreamItem }) => activityStreamItem)
    .filter(({ activityStreamItemTypeId }) => CHECK_INS.includes(activityStreamItemTypeId));
  const latest = Math.max(lastCheckIn, ...checkIns.map(({ createdUtc }) => Date.parse(createdUtc)));
  return Date.now() - latest < LONGEST_WAIT;
}
