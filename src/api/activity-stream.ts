/*
 * Requests the owner's timeline in pages, as a summary or as chosen items. Paging is up to the
 * caller, who passes the `chronologicalId` of the last item received to get the page after it. The
 * class holds no cursor, so several readers can page independently.
 */
import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  ActivityStreamDataModel,
  ActivityStreamOverviewModel,
} from './activity-stream-records';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';

/** The timeline: everything that has happened to the owner and the animals, newest first. */
@Service()
export class ActivityStreamBackendService extends RestBackendService {
  /** The page that follows `lastChronologicalId`; without it, the first one. */
  getDataItems(
    apiVersion: string,
    authorization: SessionToken,
    lastChronologicalId?: number | null,
    patientId?: string | null,
    groupId?: string | null,
    count?: number,
  ): Observable<ActivityStreamDataModel> {
    // The session is assembled by hand because optional filters follow it in the parameter list.
    return this.request('GET /api/activitystream', 'getDataItems', {
      session: [apiVersion, authorization],
      query: { lastChronologicalId, patientId, groupId, count },
    });
  }

  getOverview(...session: Session): Observable<ActivityStreamOverviewModel> {
    return this.request('GET /api/activitystream/overview', 'getOverview', { session });
  }

  /**
   * An empty list of ids is allowed and yields no items, not the whole stream.
   */
  getSpecificDataItems(
    ids: readonly string[],
    ...session: Session
  ): Observable<ActivityStreamDataModel> {
    return this.request('GET /api/activitystream/items', 'getSpecificDataItems', {
      session,
      query: { ids },
    });
  }
}
