/*
 * Serves an owner's activity stream, page by page, by id or as a summary. Each request builds the
 * whole stream anew from the timeline and the reminders, sorts and numbers it, and only then
 * selects from it. The numbers therefore belong to the whole stream, not to a selection, and the
 * overview in an answer also describes the whole stream.
 */
import type { ActivityStreamBackendService } from '#api/activity-stream';
import type {
  ActivityStreamDataModel,
  ActivityStreamItemModel,
  ActivityStreamOverviewModel,
} from '#api/activity-stream-records';
import { instant } from '../world/clock.ts';
import { effectiveFeatures } from '../world/features.ts';
import type { Owner } from '../world/owner.ts';
import { remindersOf } from '../world/reminders.ts';
import { referencesOf } from '../world/timeline-references.ts';
import type { World } from '../world/world.ts';
import { type ApiRequest, type Operations, refuse } from './operations.ts';

const PAGE_SIZE = 20;

interface StreamEntry {
  readonly item: ActivityStreamItemModel;
  /**
   * Kept beside the item, because the filter needs it but the answer does not carry it. Reminders
   * have none, so a request for a group leaves them out.
   */
  readonly groupId?: string;
}

/** The whole stream, newest first. The oldest entry is number 1. */
function streamOf({ world, owner }: { world: World; owner: Owner }): StreamEntry[] {
  const entries = [
    // Reversed, so that the later one of two entries of the same instant comes first.
    ...world.timeline.of(owner).toReversed(),
    ...remindersOf(world, owner).map((item) => ({ item, groupId: undefined })),
  ].sort((one, other) => other.item.createdUtc.localeCompare(one.item.createdUtc));
  return entries.map(({ item, groupId }, index) => ({
    item: { ...item, chronologicalId: entries.length - index },
    groupId,
  }));
}

function overviewOf(owner: Owner, stream: readonly StreamEntry[]): ActivityStreamOverviewModel {
  const now = instant(Date.now());
  // The stream is sorted newest first, so its last entry is the start and its first the end. An
  // empty stream spans from the registration until now.
  return {
    startUtc: stream.at(-1)?.item.createdUtc ?? owner.profile.registeredUtc,
    endUtc: stream[0]?.item.createdUtc ?? now,
    numberOfTotalItems: stream.length,
  };
}

function answerWith(
  { world, owner }: ApiRequest<unknown>,
  stream: readonly StreamEntry[],
  items: ActivityStreamItemModel[],
  itemsOnPage: number,
): ActivityStreamDataModel {
  return {
    activityStreamItems: items,
    itemsOnPage,
    overview: overviewOf(owner, stream),
    effectiveFeatures: { featuresPerVet: effectiveFeatures(owner) },
    ...referencesOf(world, owner, items),
  };
}

function numberIn({ optional }: ApiRequest<unknown>, name: string, otherwise: number): number {
  const value = Number(optional(name) ?? otherwise);
  // Text that is no number becomes NaN and fails the comparison, just as zero and negative values
  // do. Infinity passes, which the default for `lastChronologicalId` needs.
  return value > 0 ? value : refuse(400, `${name} is no positive number`);
}

export const activityStream: Operations<ActivityStreamBackendService> = {
  getDataItems: {
    endpoint: 'GET /api/activitystream',
    query: ['lastChronologicalId', 'patientId', 'groupId', 'count'],
    answer(request) {
      const patientId = request.optional('patientId');
      const group = request.optional('groupId');
      // Paging runs downwards and excludes this number. With 45 entries and pages of 20, the first
      // page holds 45 to 26; asking with 26 gives 25 to 6, and asking with 6 gives the rest.
      const last = numberIn(request, 'lastChronologicalId', Infinity);
      const pageSize = numberIn(request, 'count', PAGE_SIZE);

      const stream = streamOf(request);
      // Filtering keeps the numbers of the whole stream, so they can have gaps here, and the
      // comparison below still works.
      const wanted = stream
        .filter(({ groupId }) => !group || groupId === group)
        .map(({ item }) => item)
        .filter((item) => !patientId || item.patientId === patientId);
      const page = wanted
        .filter(({ chronologicalId }) => chronologicalId < last)
        .slice(0, pageSize);
      // Reports the requested page size, even if fewer items are left, and 0 when nothing matches
      // the filters at all.
      return answerWith(request, stream, page, wanted.length ? pageSize : 0);
    },
  },
  getOverview: {
    endpoint: 'GET /api/activitystream/overview',
    answer: (request) => overviewOf(request.owner, streamOf(request)),
  },
  getSpecificDataItems: {
    endpoint: 'GET /api/activitystream/items',
    query: ['ids'],
    answer(request) {
      const ids = request.many('ids');
      const stream = streamOf(request);
      // The items come in the order of the stream, not of the ids. Ids that match nothing are left
      // out.
      const items = stream.map(({ item }) => item).filter(({ id }) => ids.includes(id));
      return answerWith(request, stream, items, items.length);
    },
  },
};
