import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import { ByOwner } from './by-owner.ts';
import { instant } from './clock.ts';

type Item = Omit<ActivityStreamItemModel, 'id' | 'chronologicalId'>;

/** What an entry tells of. Without a time it has happened just now. */
export type TimelineEntry = Omit<Item, 'createdUtc'> & { readonly createdUtc?: string };

/** What has happened to the owners and their animals. */
export class Timeline {
  private readonly items = new ByOwner<Item>();

  add(owner: { readonly id: string }, entry: TimelineEntry): void {
    this.items.of(owner).push({ createdUtc: instant(Date.now()), ...entry });
  }
}
