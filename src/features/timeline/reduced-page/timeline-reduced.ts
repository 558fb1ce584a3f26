/*
 * Shows a fixed selection of timeline entries, named by the page's inputs. The inputs become a
 * selection, the selection is loaded and turned into a stream, and the template renders an entry
 * component for its entries. Those components report back whether they have a card, which decides
 * if the page has anything to show. Unlike the paged timeline, it adds no generated entries and
 * requests no further pages.
 */
import { Component, computed, inject, input, viewChildren } from '@angular/core';
import { LoggingService } from '#base/logging-service';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import { ActivityStreamViewModel } from '#core/models/activity-stream/activity-stream-view-model';
import { mergeActivityStream } from '#core/models/activity-stream/merge-activity-stream';
import { FeatureService } from '#core/services/hidden-features/feature-service';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { TimelineEntryComponentsComponent } from '../entry-switch/timeline-entry-components';
import {
  entryKey,
  fetchAssignmentTypesOrEmpty,
  type LoadedStream,
  toLoadedStream,
} from '../loading/loaded-stream';
import { timelineChanges } from '../loading/timeline-changes';

interface Selection {
  readonly ids: readonly string[];
  /** Takes precedence over the ids. */
  readonly groupId?: string;
}

/** The page that a notification opens: only the entries that it was about. */
@Component({
  selector: 'kal-timeline-reduced',
  imports: [
    KuiHeadlineComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    TimelineEntryComponentsComponent,
  ],
  templateUrl: './timeline-reduced.html',
})
export default class TimelineReducedComponent {
  private readonly activityStreamService = inject(ActivityStreamService);
  private readonly featureService = inject(FeatureService);
  private readonly planService = inject(AssignmentPlanService);
  private readonly log = inject(LoggingService);

  /** The ids of the items, separated by commas. */
  readonly timelineDetailId = input<string>();
  readonly timelineDetailGroupId = input<string>();

  /**
   * The selection is read in a function because inputs have no value yet while fields are
   * initialized. `timelineChanges` is called here directly, since it needs the injection context
   * of this initializer.
   */
  protected readonly stream = new LoadedData(
    (selection: Selection) => this.loadItems(selection),
    () => {
      // Splitting an empty string gives one empty id, which the filter drops, as it does for stray
      // commas: "a,,b" becomes a and b. A missing input gives an empty list.
      const ids = this.timelineDetailId()?.split(',').filter(Boolean) ?? [];
      return { ids, groupId: this.timelineDetailGroupId() };
    },
  ).keepCurrent(timelineChanges());

  protected readonly entryKey = entryKey;
  private readonly entries = viewChildren(TimelineEntryComponentsComponent);
  /**
   * Loaded entries may have no card, so their number alone does not tell whether the page is
   * empty. The result is also false until the entry components have been rendered.
   */
  protected readonly hasAnyCard = computed(() => this.entries().some((entry) => entry.hasCard()));

  private async loadItems({ ids, groupId }: Selection): Promise<LoadedStream> {
    const service = this.activityStreamService;
    // Both requests run side by side, and a failed request for the entries rejects the whole load.
    // With a group id the ids are not used at all.
    const [page, assignmentTypes] = await Promise.all([
      groupId ? service.getActivities(null, null, groupId) : service.getSpecificItems(ids),
      fetchAssignmentTypesOrEmpty(this.planService, this.log),
    ]);
    // Hidden entries are replaced before the mapping, so that view models are made from the
    // dummies and not from the hidden items.
    const entries = this.featureService
      .replaceHiddenEntriesWithDummy(page.activityStreamItems)
      .map((item) => service.mapToActivityStreamItemViewModelWithPatientOptional(page, item));
    const viewModel = new ActivityStreamViewModel(page, []);
    mergeActivityStream(viewModel, page, entries);
    return toLoadedStream(viewModel, assignmentTypes);
  }
}
