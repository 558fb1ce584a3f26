import { catchError, firstValueFrom, of } from 'rxjs';
import type { AssignmentTypeDto } from '#api/assignment-records';
import type { LoggingService } from '#base/logging-service';
import type { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import type {
  ActivityStreamItemViewModel,
  ActivityStreamViewModel,
} from '#core/models/activity-stream/activity-stream-view-model';
import type { ReferenceLists } from '#core/models/referenced-data';
import { referencedDataLists } from '#features/plans/referenced-data-lists';

/** The entries loaded so far, with all that their cards are built from. */
export interface LoadedStream {
  readonly viewModel: ActivityStreamViewModel;
  /** Made once for each page, because every plan and task model needs them. */
  readonly referenceLists: ReferenceLists;
}

/** Identifies an entry also when it is loaded again. Those that the timeline generates have no id. */
export function entryKey({ activityStreamItem }: ActivityStreamItemViewModel): string {
  const { id, activityStreamItemTypeId, createdUtc, patientId } = activityStreamItem;
  return [id, activityStreamItemTypeId, createdUtc, patientId].join();
}

export function toLoadedStream(
  viewModel: ActivityStreamViewModel,
  assignmentTypes: AssignmentTypeDto[],
): LoadedStream {
  const lists = referencedDataLists(viewModel.activityStreamDataModel);
  return { viewModel, referenceLists: { ...lists, assignmentTypes } };
}

/** Without the types the cards still show; their tasks just offer no appointment. */
export function fetchAssignmentTypesOrEmpty(
  planService: AssignmentPlanService,
  log: LoggingService,
): Promise<AssignmentTypeDto[]> {
  return firstValueFrom(
    planService.fetchAssignmentTypeModels().pipe(
      catchError((error: unknown) => {
        log.error('assignment types not loaded', error);
        return of([]);
      }),
    ),
  );
}
