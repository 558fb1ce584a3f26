import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { outdateByTaskChanges } from '#features/plans/assignment-changes/current-models';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { TimelineEntryComponentsComponent } from '../entry-switch/timeline-entry-components';
import { entryKey } from '../loading/loaded-stream';
import { latestTimelineChange } from '../loading/latest-timeline-change';
import { type PageRequest, TimelineLoader, type TimelinePages } from '../loading/timeline-loader';
import type { TimelineType } from '../timeline-type';
import { frameByFrame } from './frame-by-frame';

const ENTRIES_PER_FRAME = 2;

/** The owner's timeline or that of one animal, newest first. It loads more as its end comes into view. */
@Component({
  selector: 'kal-timeline-entry-container',
  imports: [
    KuiInfiniteScrollComponent,
    KuiTextBlockComponent,
    LoadedComponent,
    TimelineEntryComponentsComponent,
  ],
  providers: [TimelineLoader],
  template: `
    <div class="flex flex-col gap-5">
      @if (pages(); as stream) {
        @for (entry of entries(); track entryKey(entry)) {
          <kal-timeline-entry-components
            [timelineType]="timelineType()"
            [stream]="stream"
            [activityStreamItemView]="entry"
          />
        }
      }
      <kal-loaded skeleton="timeline" [data]="nextPage">
        @if (nextPage.value()?.isComplete && !loadedEntries().length) {
          <kui-text-block bodyText="kalmio.ui.dashboard.user-dashboard.timeline.empty" />
        }
      </kal-loaded>
    </div>
    <kui-infinite-scroll [itemSource]="entries()" (doInfinite)="loadMoreOnScroll()" />
  `,
  host: { class: 'block' },
})
export class TimelineEntryContainerComponent {
  private readonly loader = inject(TimelineLoader);
  private readonly latestChange = latestTimelineChange();

  readonly timelineType = input.required<TimelineType>();
  readonly patient = input<PatientModel | null>(null);

  /** Starts over with the first page whenever an input changes, and after each change to an entry. */
  private readonly request = linkedSignal((): PageRequest => {
    this.latestChange();
    return { timelineType: this.timelineType(), patient: this.patient() };
  });
  protected readonly nextPage: LoadedData<TimelinePages, PageRequest> = new LoadedData(
    (request: PageRequest) => {
      // Present only in a reload.
      const shown = this.nextPage.value();
      return shown ? this.loader.loadAgain(request, shown) : this.loader.loadNextPage(request);
    },
    this.request,
  ).keepCurrent();
  protected readonly pages = computed(() => this.nextPage.value() ?? this.request().loaded);
  protected readonly loadedEntries = computed(
    () => this.pages()?.viewModel.activityStreamViewItems ?? [],
  );
  protected readonly entryKey = entryKey;
  protected readonly entries = frameByFrame(this.loadedEntries, ENTRIES_PER_FRAME);

  constructor() {
    outdateByTaskChanges(this.nextPage);
  }

  /** Does nothing while a page is loading, is being drawn or has failed. */
  protected loadMoreOnScroll(): void {
    const loaded = this.nextPage.value();
    const isDrawn = this.entries().length === this.loadedEntries().length;
    if (!loaded || loaded.isComplete || !isDrawn) return;
    this.request.update((request) => ({ ...request, loaded }));
  }
}
