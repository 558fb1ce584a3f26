import { Component, computed, effect, inject, input, linkedSignal } from '@angular/core';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { outdateByTaskChanges } from '#features/plans/assignment-changes/current-models';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { TimelineEntryComponentsComponent } from '../entry-switch/timeline-entry-components';
import { entryKey } from '../loading/loaded-stream';
import { timelineChanges } from '../loading/timeline-changes';
import {
  TimelineLoader,
  type TimelinePages,
  type TimelineSubject,
} from '../loading/timeline-loader';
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
    <div class="flex flex-col gap-5" [inert]="pages.isOutdated()">
      @if (pages.value(); as stream) {
        @for (entry of entries(); track entryKey(entry)) {
          <kal-timeline-entry-components
            [timelineType]="timelineType()"
            [stream]="stream"
            [activityStreamItemView]="entry"
          />
        }
      }
      <kal-loaded skeleton="timeline" [data]="[pages, continued]">
        @if (pages.value()?.isComplete && !loadedEntries().length) {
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

  readonly timelineType = input.required<TimelineType>();
  readonly patient = input<PatientModel | null>(null);

  private readonly subject = computed((): TimelineSubject => ({
    timelineType: this.timelineType(),
    patient: this.patient(),
  }));
  protected readonly pages: LoadedData<TimelinePages, TimelineSubject> = new LoadedData(
    (subject) => this.loader.load(subject, () => this.loadedEntries().length),
    this.subject,
  ).keepCurrent(timelineChanges());
  protected readonly loadedEntries = computed(
    () => this.pages.value()?.viewModel.activityStreamViewItems ?? [],
  );

  /** The pages that the next one is wanted for. A reload replaces them, and with them the request for more. */
  private readonly toContinue = linkedSignal<TimelinePages | undefined, TimelinePages | null>({
    source: this.pages.value,
    computation: () => null,
  });
  protected readonly continued = new LoadedData(
    (pages: TimelinePages) => this.loader.loadNextPage(this.subject(), pages),
    this.toContinue,
  );
  protected readonly entryKey = entryKey;
  protected readonly entries = frameByFrame(this.loadedEntries, ENTRIES_PER_FRAME);

  constructor() {
    outdateByTaskChanges(this.pages);
    effect(() => {
      const pages = this.continued.value();
      if (pages) this.pages.value.set(pages);
    });
  }

  /** Does nothing while a page is loading, is being drawn or has failed. */
  protected loadMoreOnScroll(): void {
    const loaded = this.pages.value();
    const isDrawn = this.entries().length === this.loadedEntries().length;
    if (loaded && !loaded.isComplete && isDrawn) this.toContinue.set(loaded);
  }
}
