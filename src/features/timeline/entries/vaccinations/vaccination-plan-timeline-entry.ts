/*
 * Lists vaccination plans that are new or were changed, on one card. The item's changes are first
 * flattened into one row for each plan, with its name, order and text; `cards()` then words the
 * rows by the type of the item. If no row is left, there is no card.
 */
import type { PlanChangeEntry } from '#api/activity-stream-records';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { lookUp } from '../timeline-entry-base';
import {
  compareOrder,
  VaccinationListTimelineEntryBase,
} from './vaccination-list-timeline-entry-base';

const CHANGE_TEXTS: Readonly<Partial<Record<string, string>>> = {
  Created:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-plan-updated.vaccinationplans.created',
  Updated:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-plan-updated.vaccinationplans.updated',
  Completed:
    'kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.vaccination-plan-updated.vaccinationplans.completed',
};

/** The practice has sent vaccination plans, or has changed them. */
export class VaccinationPlanTimelineEntry extends VaccinationListTimelineEntryBase {
  private readonly changes = this.listedChanges<PlanChangeEntry>()
    .flatMap(({ type, planIds }) => {
      // A kind of change without a text is dropped together with its plans.
      const text = CHANGE_TEXTS[type];
      if (!text) return [];
      // Ids of unknown plans drop out here. A plan that two changes name gets two rows, each with
      // the text of its own change.
      return planIds
        .flatMap((id) => lookUp(this.references.referencedPlans, id) ?? [])
        .map(({ name, order }) => ({ name, order, text }));
    })
    .sort(compareOrder);

  cards(): TimelineCard[] {
    // For new plans the name is enough. Otherwise the text says what happened, as in "Rabies
    // (added)" for a plan that was created.
    const isNew = this.item.activityStreamItemTypeId === ActivityStreamItemType.VaccinationPlanNew;
    return this.listCard(isNew ? 'vaccination-plan-new' : 'vaccination-plan-updated', {
      attentionLevel: 'neutral',
      list: this.changes.map(({ name, text }) =>
        isNew ? name : this.translate(text, [{ name: 'VaccinationPlanName', text: name }]),
      ),
    });
  }
}
