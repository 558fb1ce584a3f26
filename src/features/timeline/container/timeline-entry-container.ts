/*
 * Loads the timeline page by page and hands its entries to the template a few at a time. The
 * request signal drives this: the inputs set it to a first page, scrolling replaces it by one that
 * carries the pages loaded so far, and LoadedData calls load with it. What comes back flows
 * through pages, loadedEntries and entries into the list. Beside this, a timer asks on the owner's
 * own timeline whether anything new has arrived.
 */
import { Component, computed, DOCUMENT, inject, input, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, interval } from 'rxjs';
import { quietly } from '#api/quiet-requests';
import { MINUTE_MS } from '#base/dates/durations';
import { PassingTime } from '#base/dates/passing-time';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { SelfCheckInService } from '#core/contracts/self-check-in-service';
import type { PatientModel } from '#core/models/patients/patient-model';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { TimelineEntryComponentsComponent } from '../entry-switch/timeline-entry-components';
import { entryKey } from '../loading/loaded-stream';
import { timelineChanges } from '../loading/timeline-changes';
import { type PageRequest, TimelineLoader, type TimelinePages } from '../loading/timeline-loader';
import { waitsForCall } from '../loading/waits-for-call';
import { TimelineType } from '../timeline-type';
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
    <div class="flex flex-col gap-5" [inert]="nextPage.isOutdated()">
      <div role="list" class="contents">
        @if (pages(); as stream) {
          @for (entry of entries(); track entryKey(entry)) {
            <kal-timeline-entry-components
              [timelineType]="timelineType()"
              [stream]="stream"
              [activityStreamItemView]="entry"
            />
          }
        }
      </div>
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
  private readonly activityStreamService = inject(ActivityStreamService);
  private readonly selfCheckInService = inject(SelfCheckInService);
  private readonly passingTime = inject(PassingTime);
  private readonly document = inject(DOCUMENT);

  readonly timelineType = input.required<TimelineType>();
  readonly patient = input<PatientModel | null>(null);

  /** Starts over with the first page whenever an input changes. */
  private readonly firstRequest = computed((): PageRequest => ({
    timelineType: this.timelineType(),
    patient: this.patient(),
  }));
  /**
   * Writable, so that scrolling can set a later request, while a changed input still puts it back
   * to the first page and drops what was loaded.
   */
  private readonly request = linkedSignal(this.firstRequest);
  /**
   * Compared by identity in load. A request for a page therefore has to be a new object, even if
   * its fields are the same.
   */
  private sentRequest?: PageRequest;
  protected readonly nextPage: LoadedData<TimelinePages, PageRequest> = new LoadedData(
    (request) => this.load(request),
    this.request,
  ).keepCurrent(timelineChanges());
  /**
   * While a further page is on its way, the pages carried by the request keep the list filled.
   * Before the first page both are undefined and the list is empty.
   */
  protected readonly pages = computed(() => this.nextPage.value() ?? this.request().loaded);
  protected readonly loadedEntries = computed(
    () => this.pages()?.viewModel.activityStreamViewItems ?? [],
  );
  protected readonly entryKey = entryKey;
  protected readonly entries = frameByFrame(this.loadedEntries, ENTRIES_PER_FRAME);

  constructor() {
    // takeUntilDestroyed gets no argument here, so it needs the injection context of the
    // constructor. A hidden tab skips its turn, and a failed call is dropped, since the next
    // minute brings another.
    interval(MINUTE_MS)
      .pipe(
        filter(() => !this.document.hidden),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.lookForCall().catch(() => undefined));
  }

  /**
   * Each minute while the owner waits at a practice: in a browser, nothing else announces its call. Only if something has
   * come, home loads again.
   */
  private async lookForCall(): Promise<void> {
    const isWaiting = waitsForCall(this.loadedEntries(), this.selfCheckInService.lastCheckIn);
    const isHome = this.timelineType() === TimelineType.user;
    if (!isHome || !isWaiting || this.nextPage.isRequesting()) return;
    const page = await quietly(() => this.activityStreamService.getActivities());
    // Read after the wait, so that entries loaded in the meantime count as known.
    const known = this.loadedEntries().map(({ activityStreamItem }) => activityStreamItem.id);
    // Only a new id counts: with 7 and 8 loaded, an answer of 8 and 7 or an empty one ends here,
    // while 9 and 8 goes on.
    if (page.activityStreamItems.every(({ id }) => known.includes(id))) return;
    // Not only the timeline: home also counts invoices, tasks and appointments.
    this.passingTime.comeBack();
  }

  /** Does nothing while a page is loading, is being drawn or has failed. */
  protected loadMoreOnScroll(): void {
    const loaded = this.nextPage.value();
    // With 20 entries loaded and 12 drawn, reaching the end is no reason to load, as 8 are still
    // to come.
    const isDrawn = this.entries().length === this.loadedEntries().length;
    if (!loaded || loaded.isComplete || !isDrawn || this.nextPage.isRequesting()) return;
    this.request.set({ ...this.firstRequest(), loaded });
  }

  /** A request that is sent a second time is a reload. */
  private async load(request: PageRequest): Promise<TimelinePages> {
    if (request !== this.sentRequest) {
      this.sentRequest = request;
      return this.loader.loadNextPage(request);
    }
    // Passes on how many entries are loaded, so that the reload can cover more than a first page.
    // Without the await a rejection would bypass the catch. There the copy of firstRequest
    // matters: while only the first page is loaded, the signal already holds that very object, and
    // setting it again would change nothing.
    try {
      return await this.loader.loadAgain(this.firstRequest(), this.loadedEntries().length);
    } catch (error) {
      // No entry may stay that a change has made wrong.
      if (this.nextPage.isOutdated()) this.request.set({ ...this.firstRequest() });
      throw error;
    }
  }
}
