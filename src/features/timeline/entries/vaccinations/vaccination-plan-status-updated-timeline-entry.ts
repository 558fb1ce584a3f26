/*
 * Lists the vaccinations among the item's changed tasks that are done, each with its name and
 * date, on a single card. The tasks are built and sorted once with the entry, while `cards()`
 * filters them, so the list follows a status that changes later. When none is left, there is no
 * card.
 */
import type { AssignmentChangeEntry } from '#api/activity-stream-records';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import type { TimelineCard } from '../../entry-card/timeline-card';
import {
  compareOrder,
  VaccinationListTimelineEntryBase,
} from './vaccination-list-timeline-entry-base';

/** The practice has recorded vaccinations. The card lists those that were done. */
export class VaccinationPlanStatusUpdatedTimelineEntry extends VaccinationListTimelineEntryBase {
  /**
   * Unlike a missing plan of treatments, an unknown task does not throw: it becomes an empty
   * array, which `flatMap` removes.
   */
  private readonly vaccinations = this.listedChanges<AssignmentChangeEntry>()
    .flatMap(({ assignmentId }) => this.buildTask(assignmentId) ?? [])
    .sort(compareOrder);

  cards(): TimelineCard[] {
    const done = this.vaccinations.filter((vaccination) => vaccination.isPerformed());
    return this.listCard('vaccination-plan-status-updated', {
      attentionLevel: 'info',
      list: done.map((vaccination) =>
        this.translate(
          'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-plan-status-updated.vaccination-info',
          [
            { name: 'ASSIGNMENT_NAME', text: vaccination.name },
            ...dateTranslationParameters(
              'PERFORMED',
              vaccination.getPerformedOrAssignmentDateUtc(),
            ),
          ],
        ),
      ),
    });
  }
}
