import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { partitionBy, sortBy } from '#base/lists';
import { LoggingService } from '#base/logging-service';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import { PatientService } from '#core/contracts/patient-service';
import { UserService } from '#core/contracts/user-service';
import {
  type ActivityStreamItemViewModel,
  ActivityStreamViewModel,
} from '#core/models/activity-stream/activity-stream-view-model';
import { mergeActivityStream } from '#core/models/activity-stream/merge-activity-stream';
import { hasDied } from '#core/models/patients/has-died';
import type { PatientModel } from '#core/models/patients/patient-model';
import {
  generateCommonSpecialTimelineEntries,
  generatePatientSpecialTimelineEntries,
  generateUserSpecialTimelineEntries,
} from '../special-entries/special-timeline-entries';
import { TimelineType } from '../timeline-type';
import { fetchAssignmentTypesOrEmpty, type LoadedStream, toLoadedStream } from './loaded-stream';

/** A timeline as far as it has been loaded. */
export interface TimelinePages extends LoadedStream {
  readonly lastChronologicalId?: number;
  /** Birthdays and days of celebration that are older than all pages so far. */
  readonly waitingEntries: readonly ActivityStreamItemViewModel[];
  readonly isComplete: boolean;
}

export interface PageRequest {
  readonly timelineType: TimelineType;
  readonly patient: PatientModel | null;
  /** Missing for the first page. */
  readonly loaded?: TimelinePages;
}

/** Loads a timeline page by page, and puts the generated entries between the backend's. */
@Injectable()
export class TimelineLoader {
  private readonly activityStreamService = inject(ActivityStreamService);
  private readonly patientService = inject(PatientService);
  private readonly planService = inject(AssignmentPlanService);
  private readonly userService = inject(UserService);
  private readonly log = inject(LoggingService);

  /** The loaded pages and the next one. A failure leaves `request.loaded` as it was. */
  async loadNextPage(request: PageRequest): Promise<TimelinePages> {
    const { patient, loaded } = request;
    const [page, generatedEntries, assignmentTypes] = await Promise.all([
      this.activityStreamService.getActivities(patient?.patientId, loaded?.lastChronologicalId),
      loaded?.waitingEntries ?? this.generateEntries(request),
      fetchAssignmentTypesOrEmpty(this.planService, this.log),
    ]);

    const items = page.activityStreamItems;
    const last = items.at(-1);
    const isComplete = !last || items.length < page.itemsOnPage;
    const [placedEntries, waitingEntries] = partitionBy(generatedEntries, [
      ({ activityStreamItem }) =>
        isComplete || Date.parse(activityStreamItem.createdUtc) > Date.parse(last.createdUtc),
      () => true,
    ]);

    const viewModel = loaded?.viewModel ?? new ActivityStreamViewModel(page, []);
    mergeActivityStream(viewModel, page, [
      ...items.map((item) =>
        this.activityStreamService.mapToActivityStreamItemViewModel(patient, item),
      ),
      ...placedEntries,
    ]);
    viewModel.activityStreamViewItems = sortBy(
      viewModel.activityStreamViewItems,
      ({ activityStreamItem }) => activityStreamItem.createdUtc,
      'desc',
    );
    return {
      ...toLoadedStream(viewModel, assignmentTypes),
      lastChronologicalId: last?.chronologicalId,
      waitingEntries,
      isComplete,
    };
  }

  /** The timeline as it is now, with at least so many entries as the owner has scrolled through. */
  async loadAgain(request: PageRequest, length: number): Promise<TimelinePages> {
    let pages = await this.loadNextPage(request);
    while (!pages.isComplete && pages.viewModel.activityStreamViewItems.length < length) {
      pages = await this.loadNextPage({ ...request, loaded: pages });
    }
    return pages;
  }

  private async generateEntries({ timelineType, patient }: PageRequest) {
    const isOfUser = timelineType === TimelineType.user;
    const [{ startUtc }, user, patients] = await Promise.all([
      this.activityStreamService.getActivityStreamOverview(),
      isOfUser ? firstValueFrom(this.userService.getUser()) : null,
      isOfUser ? this.loadVisiblePatients() : patient ? [patient] : [],
    ]);
    const start = new Date(startUtc);
    // Nobody is to be cuddled on the page of an animal that has died, nor where no other is left.
    const isMourning = patients.length > 0 && patients.every((one) => hasDied(one));
    return [
      ...patients.flatMap((one) => generatePatientSpecialTimelineEntries(start, one)),
      ...(isMourning ? [] : generateCommonSpecialTimelineEntries(start)),
      ...generateUserSpecialTimelineEntries(start, user),
    ];
  }

  private async loadVisiblePatients(): Promise<PatientModel[]> {
    const patients = await this.patientService.getPatientsWithFilter();
    return patients.filter(({ isHidden }) => !isHidden);
  }
}
