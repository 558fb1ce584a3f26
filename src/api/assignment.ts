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
import { RestBackendService, type SessionToken } from './rest-backend-service';

/** The owner's tasks. */
@Service()
export class AssignmentBackendService extends RestBackendService {
  createAssignment(
    body: CreateAssignmentDto,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<AssignmentDto> {
    return this.request('POST /api/assignment', 'createAssignment', {
      body,
      apiVersion,
      authorization,
    });
  }

  getAssignmentList(
    apiVersion: string,
    authorization: SessionToken,
    assignmentTypeIds?: readonly string[],
    patientIds?: readonly string[],
    startDateUtc?: Date,
  ): Observable<AssignmentListItemDto[]> {
    return this.request('GET /api/assignment/list', 'getAssignmentList', {
      apiVersion,
      authorization,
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
      apiVersion,
      authorization,
      query: { assignmentTypeIds, patientIds },
    });
  }

  getAssignmentsByIds(
    body: readonly string[],
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<AssignmentDto[]> {
    return this.request('POST /api/assignment/get-by-ids', 'getAssignmentsByIds', {
      body,
      apiVersion,
      authorization,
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
      path: { assignmentId },
      apiVersion,
      authorization,
      query: { performedDateUtc },
    });
  }

  searchAssignments(
    body: AssignmentSearchQueryDto,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<AssignmentDto[]> {
    return this.request('POST /api/assignment/search', 'searchAssignments', {
      body,
      apiVersion,
      authorization,
    });
  }

  snoozeAssignment(
    assignmentId: string,
    apiVersion: string,
    authorization: SessionToken,
    snoozeTime?: Date,
  ): Observable<void> {
    return this.command('PATCH /api/assignment/{assignmentId}/snooze', 'snoozeAssignment', {
      path: { assignmentId },
      apiVersion,
      authorization,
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
      path: { assignmentId },
      body,
      apiVersion,
      authorization,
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
      apiVersion,
      authorization,
      query: { assignmentTypeIds, patientIds },
    });
  }

  getAssignmentGroupsByIds(
    body: readonly string[],
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<AssignmentGroupDto[]> {
    return this.request('POST /api/assignment-group', 'getAssignmentGroupsByIds', {
      body,
      apiVersion,
      authorization,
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
      { path: { assignmentGroupId }, apiVersion, authorization, query: { snoozeTime } },
    );
  }

  updateAssignmentsInGroup(
    body: readonly AssignmentGroupUpdateDto[],
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PATCH /api/assignment-group/assignments', 'updateAssignmentsInGroup', {
      body,
      apiVersion,
      authorization,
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
      apiVersion,
      authorization,
      query: { assignmentTypeIds },
    });
  }
}
