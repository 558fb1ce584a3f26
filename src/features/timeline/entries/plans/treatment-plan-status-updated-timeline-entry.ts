/*
 * Turns the item's list of changed tasks into one card for each treatment that is done. The item
 * supplies only the ids; the tasks come from the plan, which is built once with the entry. Whether
 * a task is done is asked in `cards()`, so a card disappears when its performed date is cleared
 * later.
 */
import type { AssignmentChangeEntry } from '#api/activity-stream-records';
import { dateTranslationParameters } from '#base/dates/date-translation-parameters';
import { loadHealthPlanAssignmentDetailDialog } from '#features/plans/plan-dialogs';
import { getPlanOrAssignmentIconName } from '#features/plans/plan-icons';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { required } from '../timeline-entry-base';
import { PlanTimelineEntryBase } from './plan-timeline-entry-base';

/** The practice has recorded treatments. Each that was done gets a card. */
export class TreatmentPlanStatusUpdatedTimelineEntry extends PlanTimelineEntryBase {
  /**
   * Throws while the entry is being built if the plan is missing, so `cards()` can rely on it.
   */
  private readonly plan = required(this.buildPlan(this.item.planId), 'plan');

  cards(): TimelineCard[] {
    const { plan, patient, veterinarian } = this;
    const ids = this.listedChanges<AssignmentChangeEntry>().map((change) => change.assignmentId);
    // Filtering the plan's tasks keeps their order in the plan. Ids [b, a, b] for a plan with a
    // and b give the cards a, b; an id that the plan does not know gives none.
    const done = plan.assignments.filter((task) => ids.includes(task.id) && task.isPerformed());
    return done.map((assignment) => ({
      illustration: 'tl-plan',
      icon: getPlanOrAssignmentIconName(assignment),
      attentionLevel: 'info',
      topTitle: this.translate(
        'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-plan-status-updated.headline',
      ),
      title: assignment.name,
      subTitle: this.translate(
        'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.treatment-plan-status-updated.body',
        dateTranslationParameters('PERFORMED', assignment.getPerformedOrAssignmentDateUtc()),
      ),
      pressed: () =>
        this.openDialog(loadHealthPlanAssignmentDetailDialog, () => ({
          plan,
          patient,
          veterinarian,
          assignment,
        })),
    }));
  }
}
