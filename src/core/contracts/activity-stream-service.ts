import type {
  ActivityStreamItemModel,
  ActivityStreamOverviewModel,
} from '#api/activity-stream-records';
import type {
  ActivityStreamItemViewModel,
  ActivityStreamPage,
} from '../models/activity-stream/activity-stream-view-model';
import type { PatientModel } from '../models/patients/patient-model';

/** The timeline of everything that happened to the owner and the animals. */
export abstract class ActivityStreamService {
  abstract getSpecificItems(ids: readonly string[]): Promise<ActivityStreamPage>;
  /** The page after the item with `lastChronologicalId`, or the first one. */
  abstract getActivities(
    patientId?: string | null,
    lastChronologicalId?: number | null,
    groupId?: string | null,
  ): Promise<ActivityStreamPage>;
  abstract getActivityStreamOverview(): Promise<ActivityStreamOverviewModel>;
  /** Finds the item's patient among the page's, when it has one. */
  abstract mapToActivityStreamItemViewModelWithPatientOptional(
    page: ActivityStreamPage,
    item: ActivityStreamItemModel,
  ): ActivityStreamItemViewModel;
  abstract mapToActivityStreamItemViewModel(
    patient: PatientModel | null,
    item: ActivityStreamItemModel,
  ): ActivityStreamItemViewModel;
  /** Opens the page that shows the items; resolves to whether it has opened. */
  abstract showActivityStreamItemDetails(ids: readonly string[]): Promise<boolean>;
}
