import { AssignmentList } from '#core/models/assignments/assignment-list';
import {
  type AssignmentListItem,
  firstAssignmentOf,
} from '#core/models/assignments/assignment-list-item';
import type { PlanModel } from '#core/models/plans/plan-model';
import { TREATMENT_REMINDER_KEY } from '../../lead-time/lead-time';

const tab = (items: AssignmentListItem[], label: string, emptyText: string, reminderKey = '') => ({
  tasks: items.map(firstAssignmentOf),
  label,
  emptyText,
  reminderKey,
});

/** Treatments are split by state, therapy tasks by day. Other plans have no tabs. */
export function planTabs(plan: PlanModel) {
  const list = new AssignmentList(plan.getAssignments());
  if (plan.isTreatmentPlan()) return treatmentTabs(list);
  return plan.isTherapyPlan() ? therapyTabs(list) : [];
}

function treatmentTabs(list: AssignmentList) {
  const [done, open] = list.splitItemsByState();
  return [
    tab(
      open,
      'kalmio.ui.dashboard.treatment-plan.details.open',
      'kalmio.ui.dashboard.treatment-plan.no-entries.open',
      TREATMENT_REMINDER_KEY,
    ),
    tab(
      done,
      'kalmio.ui.dashboard.treatment-plan.details.done',
      'kalmio.ui.dashboard.treatment-plan.no-entries.past',
    ),
  ];
}

function therapyTabs(list: AssignmentList) {
  const [today, upcoming, past] = list.splitItemsByDate();
  return [
    tab(
      today,
      'kalmio.ui.dashboard.therapy-plan.details.today',
      'kalmio.ui.dashboard.therapy-plan.no-entries.today',
      TREATMENT_REMINDER_KEY,
    ),
    tab(
      upcoming,
      'kalmio.ui.dashboard.therapy-plan.details.open',
      'kalmio.ui.dashboard.therapy-plan.no-entries.upcoming',
      TREATMENT_REMINDER_KEY,
    ),
    tab(
      past,
      'kalmio.ui.dashboard.therapy-plan.details.done',
      'kalmio.ui.dashboard.therapy-plan.no-entries.past',
    ),
  ];
}
