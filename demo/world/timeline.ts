import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import type { AttachedMessageDto } from '#api/shared-records';
import { ByOwner } from './by-owner.ts';
import { instant } from './clock.ts';
import { numbered } from './identifiers.ts';

export type TimelineItem = Omit<ActivityStreamItemModel, 'chronologicalId'>;

/** A new timeline entry; `createdUtc` defaults to now. */
export type TimelineEntry = Omit<TimelineItem, 'id' | 'createdUtc'> & {
  readonly createdUtc?: string;
};

export interface TimelineRecord {
  readonly item: TimelineItem;
  readonly groupId?: string;
}

/** What has happened to the owners and their animals. */
export class Timeline {
  readonly messages = new Map<string, AttachedMessageDto>();
  private readonly records = new ByOwner<TimelineRecord>();
  private lastId = 0;

  add(owner: { readonly id: string }, entry: TimelineEntry, groupId?: string): void {
    const id = numbered('e', ++this.lastId);
    this.records
      .of(owner)
      .push({ item: { id, createdUtc: instant(Date.now()), ...entry }, groupId });
  }

  /** Duplicates the first entry, to simulate a server that sends an entry twice. */
  repeatFirst(owner: { readonly id: string }): void {
    const records = this.records.of(owner);
    records.push(records[0]);
  }

  /** Stores a practice's message, and returns the id by which an entry refers to it. */
  attach(message: AttachedMessageDto): string {
    const id = numbered('e1', this.messages.size + 1);
    this.messages.set(id, message);
    return id;
  }

  of(owner: { readonly id: string }): readonly TimelineRecord[] {
    return this.records.of(owner);
  }
}
