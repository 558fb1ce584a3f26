import type {
  ActivityStreamDataModel,
  ActivityStreamItemModel,
  ActivityStreamReferences,
} from '#api/activity-stream-records';
import type { PatientModel } from '../patients/patient-model';

/** One page of the timeline, as the backend sends it. */
export type ActivityStreamPage = ActivityStreamDataModel;

export class ActivityStreamItemViewModel {
  constructor(
    readonly activityStreamItem: ActivityStreamItemModel,
    /** Empty for the entries that the timeline builds itself. */
    readonly formattedDateTime: string,
    readonly patient: PatientModel | null,
  ) {}
}

/** The pages of the timeline that have been loaded so far. */
export class ActivityStreamViewModel {
  constructor(
    public activityStreamDataModel: ActivityStreamReferences &
      Pick<ActivityStreamPage, 'effectiveFeatures'>,
    public activityStreamViewItems: ActivityStreamItemViewModel[],
  ) {}
}
