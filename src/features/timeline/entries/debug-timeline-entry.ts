/*
 * Builds a single card from the raw item: the name of its type becomes the title, and the item
 * itself, printed as JSON with two spaces of indentation, becomes the message.
 */
import { getActivityStreamItemTypeName } from '#core/models/type-identifiers/activity-stream-item-type';
import type { TimelineCard } from '../entry-card/timeline-card';
import { TimelineEntryBase } from './timeline-entry-base';

/** Shows developers an item that no other entry is made for. */
export class DebugTimelineEntry extends TimelineEntryBase {
  cards(): TimelineCard[] {
    return [
      {
        attentionLevel: 'medium',
        patientVisible: false,
        title: getActivityStreamItemTypeName(this.item.activityStreamItemTypeId),
        attachedMessage: JSON.stringify(this.item, null, 2),
      },
    ];
  }
}
