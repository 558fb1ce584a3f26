import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { PassingTime } from '#base/dates/passing-time';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { TimelineEntryComponentsComponent } from '../entry-switch/timeline-entry-components';
import { entryKey } from '../loading/loaded-stream';
import { type PageRequest, TimelineLoader, type TimelinePages } from '../loading/timeline-loader';
import { timelineRevision } from '../loading/timeline-revision';
import type { TimelineType } from '../timeline-type';
import { frameByFrame } from './frame-by-frame';

const ENTRIES_PER_FRAME = 2;

/** The owner's timeline or that of one animal, newest first. It loads more as its end comes into view. */
@Component({
  selector: 'kal-timeline-entry-container',
  imports: [KuiInfiniteScrollComponent, LoadedComponent, TimelineEntryComponentsComponent],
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
      <kal-loaded skeleton="timeline" [data]="nextPage" />
    </div>
    <kui-infinite-scroll [itemSource]="entries()" (doInfinite)="loadMoreOnScroll()" />
  `,
  host: { class: 'block' },
})
export class TimelineEntryContainerComponent {
  private readonly loader = inject(TimelineLoader);
  private readonly revision = timelineRevision();

  readonly timelineType = input.required<TimelineType>();
  readonly patient = input<PatientModel | null>(null);

  /** Starts over with the first page whenever an input or the revision changes. */
  private readonly request = linkedSignal((): PageRequest => {
    this.revision();
    return { timelineType: this.timelineType(), patient: this.patient() };
  });
  protected readonly nextPage: LoadedData<TimelinePages, PageRequest> = new LoadedData(
    (request: PageRequest) => {
      // Present only in a reload.
      const shown = this.nextPage.value();
      return shown ? this.loader.loadAgain(request, shown) : this.loader.loadNextPage(request);
    },
    this.request,
  ).reloadDailyOn(inject(PassingTime).passed$);
  protected readonly pages = computed(() => this.nextPage.value() ?? this.request().loaded);
  private readonly loadedEntries = computed(
    () => this.pages()?.viewModel.activityStreamViewItems ?? [],
  );
  protected readonly entryKey = entryKey;
  protected readonly entries = frameByFrame(this.loadedEntries, ENTRIES_PER_FRAME);

  /** Does nothing while a page is loading, is being drawn or has failed. */
  protected loadMoreOnScroll(): void {
    const loaded = this.nextPage.value();
    const isDrawn = this.entries().length === this.loadedEntries().length;
    if (!loaded || loaded.isComplete || !isDrawn) return;
    this.request.update((request) => ({ ...request, loaded }));
  }
}
