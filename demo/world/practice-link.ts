import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import type { Owner } from './owner.ts';
import type { World } from './world.ts';

/** Makes the owner a client of the practice; nothing happens to one who already is. */
export function linkWithPractice(world: World, owner: Owner, veterinarianId: string): void {
  if (owner.practiceIds.includes(veterinarianId)) return;
  owner.practiceIds.push(veterinarianId);
  const activityStreamItemTypeId = ActivityStreamItemType.NewVetLinked;
  world.timeline.add(owner, { activityStreamItemTypeId, veterinarianId });
}
