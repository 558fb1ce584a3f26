import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ActivityStreamBackendService } from '#api/activity-stream';
import type {
  ActivityStreamItemModel,
  ActivityStreamOverviewModel,
} from '#api/activity-stream-records';
import { formatShortDate, formatShortTime } from '#base/dates/format-date';
import { LanguageService } from '#i18n/language-service';
import { ActivityStreamService } from '../../contracts/activity-stream-service';
import {
  ActivityStreamItemViewModel,
  type ActivityStreamPage,
} from '../../models/activity-stream/activity-stream-view-model';
import { PatientModel } from '../../models/patients/patient-model';
import { AppRoutePaths } from '../../route-paths/app-route-paths';
import { DashboardRoutePaths } from '../../route-paths/dashboard-route-paths';
import { TimelineRoutePaths } from '../../route-paths/timeline-route-paths';
import { BackendSession } from '../backend-session';

@Injectable()
export class DefaultActivityStreamService extends ActivityStreamService {
  private readonly session = inject(BackendSession);
  private readonly activityStreamBackendService = inject(ActivityStreamBackendService);
  private readonly languageService = inject(LanguageService);
  private readonly router = inject(Router);

  getActivities(
    patientId?: string | null,
    lastChronologicalId?: number | null,
    groupId?: string | null,
  ): Promise<ActivityStreamPage> {
    return this.session.promise((...session) =>
      this.activityStreamBackendService.getDataItems(
        ...session,
        lastChronologicalId,
        patientId,
        groupId,
      ),
    );
  }

  getSpecificItems(ids: readonly string[]): Promise<ActivityStreamPage> {
    return this.session.promise((...session) =>
      this.activityStreamBackendService.getSpecificDataItems(ids, ...session),
    );
  }

  getActivityStreamOverview(): Promise<ActivityStreamOverviewModel> {
    return this.session.promise((...session) =>
      this.activityStreamBackendService.getOverview(...session),
    );
  }

  mapToActivityStreamItemViewModelWithPatientOptional(
    page: ActivityStreamPage,
    item: ActivityStreamItemModel,
  ): ActivityStreamItemViewModel {
    const patient = item.patientId
      ? new PatientModel(page.referencedPatients[item.patientId])
      : null;
    return this.mapToActivityStreamItemViewModel(patient, item);
  }

  mapToActivityStreamItemViewModel(
    patient: PatientModel | null,
    item: ActivityStreamItemModel,
  ): ActivityStreamItemViewModel {
    const formattedDateTime = this.languageService.translate(
      'kalmio.ui.dashboard.user-dashboard.timeline.formatted-date-time',
      [
        { name: 'DATE', text: formatShortDate(item.createdUtc) },
        { name: 'TIME', text: formatShortTime(item.createdUtc) },
      ],
    );
    return new ActivityStreamItemViewModel(item, formattedDateTime, patient);
  }

  showActivityStreamItemDetails(ids: readonly string[]): Promise<boolean> {
    return this.router.navigate([
      '/',
      AppRoutePaths.Dashboard,
      DashboardRoutePaths.UserDashboard,
      TimelineRoutePaths.TimelineDetail,
      ids.join(','),
    ]);
  }
}
