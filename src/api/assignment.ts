import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  AssignmentDto,
  AssignmentGroupDto,
  AssignmentGroupUpdateDto,
  AssignmentListItemDto,
  AssignmentSearchQueryDto,
  AssignmentTypeDto,
  AssignmentUpdateDto,
  CreateAssignmentDto,
} from './assignment-records';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';

/** The owner's tasks. */
@Service()
export class AssignmentBackendService extends RestBackendService {
  createAssignment(body: CreateAssignmentDto, ...session: Session): Observable<AssignmentDto> {
    return this.request('POST /api/assignment', 'createAssignment', { session, body });
  }

  getAssignmentList(
    apiVersion: string,
    authorization: SessionToken,
    assignmentTypeIds?: readonly string[],
    patientIds?: readonly string[],
    startDateUtc?: Date,
  ): Observable<AssignmentListItemDto[]> {
    return this.request('GET /api/assignment/list', 'getAssignmentList', {
      session: [apiVersion, authorization],
      query: { assignmentTypeIds, patientIds, startDateUtc },
    });
  }

  getAssignments(
    apiVersion: string,
    authorization: SessionToken,
    assignmentTypeIds?: readonly string[],
    patientIds?: readonly string[],
  ): Observable<AssignmentDto[]> {
    return this.request('GET /api/assignment', 'getAssignments', {
      session: [apiVersion, authorization],
      query: { assignmentTypeIds, patientIds },
    });
  }

  getAssignmentsByIds(body: readonly string[], ...session: Session): Observable<AssignmentDto[]> {
    return this.request('POST /api/assignment/get-by-ids', 'getAssignmentsByIds', {
      session,
      body,
    });
  }

  /** Without a date the task was not performed; it counts as handled all the same. */
  performAssignment(
    assignmentId: string,
    apiVersion: string,
    authorization: SessionToken,
    performedDateUtc?: Date | null,
  ): Observable<void> {
    return this.command('PATCH /api/assignment/{assignmentId}/perform', 'performAssignment', {
      session: [apiVersion, authorization],
      path: { assignmentId },
      query: { performedDateUtc },
    });
  }

  searchAssignments(
    body: AssignmentSearchQueryDto,
    ...session: Session
  ): Observable<AssignmentDto[]> {
    return this.request('POST /api/assignment/search', 'searchAssignments', { session, body });
  }

  snoozeAssignment(
    assignmentId: string,
    apiVersion: string,
    authorization: SessionToken,
    snoozeTime?: Date,
  ): Observable<void> {
    return this.command('PATCH /api/assignment/{assignmentId}/snooze', 'snoozeAssignment', {
      session: [apiVersion, authorization],
      path: { assignmentId },
      query: { snoozeTime },
    });
  }

  updateAssignment(
    body: AssignmentUpdateDto,
    apiVersion: string,
    authorization: SessionToken,
    assignmentId: string,
  ): Observable<void> {
    return this.command('PATCH /api/assignment/{assignmentId}', 'updateAssignment', {
      session: [apiVersion, authorization],
      path: { assignmentId },
      body,
    });
  }
}

@Service()
export class AssignmentGroupBackendService extends RestBackendService {
  getAssignmentGroups(
    apiVersion: string,
    authorization: SessionToken,
    assignmentTypeIds?: readonly string[],
    patientIds?: readonly string[],
  ): Observable<AssignmentGroupDto[]> {
    return this.request('GET /api/assignment-group', 'getAssignmentGroups', {
      session: [apiVersion, authorization],
      query: { assignmentTypeIds, patientIds },
    });
  }

  getAssignmentGroupsByIds(
    body: readonly string[],
    ...session: Session
  ): Observable<AssignmentGroupDto[]> {
    return this.request('POST /api/assignment-group', 'getAssignmentGroupsByIds', {
      session,
      body,
    });
  }

  snoozeAssignmentGroup(
    assignmentGroupId: string,
    apiVersion: string,
    authorization: SessionToken,
    snoozeTime?: Date,
  ): Observable<void> {
    return this.command(
      'PATCH /api/assignment-group/{assignmentGroupId}/snooze',
      'snoozeAssignmentGroup',
      { session: [apiVersion, authorization], path: { assignmentGroupId }, query: { snoozeTime } },
    );
  }

  updateAssignmentsInGroup(
    body: readonly AssignmentGroupUpdateDto[],
    ...session: Session
  ): Observable<void> {
    return this.command('PATCH /api/assignment-group/assignments', 'updateAssignmentsInGroup', {
      session,
      body,
    });
  }
}

@Service()
export class AssignmentTypeBackendService extends RestBackendService {
  getAssignmentTypes(
    apiVersion: string,
    authorization: SessionToken,
    assignmentTypeIds?: readonly string[],
  ): Observable<AssignmentTypeDto[]> {
    return this.request('GET /api/assignment-type', 'getAssignmentTypes', {
      session: [apiVersion, authorization],
      query: { assignmentTypeIds },
    });
  }
}
