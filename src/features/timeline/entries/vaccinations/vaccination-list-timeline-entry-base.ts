import { loadVaccinationGroupOverviewDialog } from '#features/plans/plan-dialogs';
import type { TimelineCard } from '../../entry-card/timeline-card';
import { PlanTimelineEntryBase } from '../plans/plan-timeline-entry-base';

/** An entry that lists vaccinations and leads to all vaccinations of its animal. */
export abstract class VaccinationListTimelineEntryBase extends PlanTimelineEntryBase {
  /** No card when there is nothing to list. */
  protected listCard(
    texts: string,
    content: Required<Pick<TimelineCard, 'attentionLevel' | 'list'>>,
  ): TimelineCard[] {
    if (!content.list.length) return [];
    return [
      {
        ...content,
        illustration: 'tl-vaccination-plan',
        icon: 'vaccination-plan',
        title: this.translate(
          `kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.${texts}.headline`,
        ),
        listTitle: this.translate(
          `kalmio.ui.dashboard.user-dashboard.user-dashboard-timeline.${texts}.body-headline`,
        ),
        pressed: () =>
          this.openDialog(loadVaccinationGroupOverviewDialog, () => ({ patient: this.patient })),
      },
    ];
  }
}

interface Ordered {
  readonly order?: number | null;
}

/** The higher order first; what has no order keeps its place. */
export const compareOrder = (one: Ordered, other: Ordered): number =>
  one.order && other.order ? other.order - one.order : 0;
