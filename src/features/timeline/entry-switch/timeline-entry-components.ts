import {
  Component,
  computed,
  effect,
  inject,
  Injector,
  input,
  runInInjectionContext,
  signal,
  untracked,
} from '@angular/core';
import { CONFIG } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import type { ActivityStreamItemViewModel } from '#core/models/activity-stream/activity-stream-view-model';
import { KuiTimelineEntrySpecialComponent } from '#design-system/timeline-entry-special/timeline-entry-special';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { DebugTimelineEntry } from '../entries/debug-timeline-entry';
import type { TimelineEntryBase } from '../entries/timeline-entry-base';
import { isSpecialCard } from '../entry-card/timeline-card';
import { TimelineEntryComponent } from '../entry-card/timeline-entry';
import type { LoadedStream } from '../loading/loaded-stream';
import { TimelineType } from '../timeline-type';
import { ENTRY_TYPES } from './entry-types';

/**
 * Shows the cards of one item. An item of an unknown type, or one whose entry
 * throws, shows nothing and takes no room. When the timeline has loaded the item again,
 * its entry is built anew, while the cards stay in place with their focus.
 */
@Component({
  selector: 'kal-timeline-entry-components',
  imports: [KuiTimelineEntrySpecialComponent, TimelineEntryComponent],
  template: `
    @if (hasCard() && entry(); as entry) {
      @for (card of cards(); track $index) {
        @if (isSpecialCard(card)) {
          <kui-timeline-entry-special
            [illustrationName]="card.illustrationName"
            [title]="card.title"
            [subTitle]="card.subTitle"
            [dateUtc]="entry.item.createdUtc"
          />
        } @else {
          <kal-timeline-entry [entry]="entry" [card]="card" />
        }
      }
    }
  `,
  host: { class: 'contents' },
})
export class TimelineEntryComponentsComponent {
  private readonly injector = inject(Injector);
  private readonly log = inject(LoggingService);
  private readonly openDialog = dialogOpener();
  private readonly developmentMode = inject(CONFIG).IS_ENVIRONMENT_DEVELOPMENT;

  readonly activityStreamItemView = input.required<ActivityStreamItemViewModel>();
  readonly stream = input.required<LoadedStream>();
  readonly timelineType = input<TimelineType>(TimelineType.user);

  protected readonly isSpecialCard = isSpecialCard;
  protected readonly entry = signal<TimelineEntryBase | undefined>(undefined);
  protected readonly cards = computed(() => this.logFailure(() => this.entry()?.cards()) ?? []);
  readonly hasCard = computed(() => this.cards().length > 0);

  constructor() {
    effect((onCleanup) => {
      const view = this.activityStreamItemView();
      // Ends the subscriptions of the entry before.
      const injector = Injector.create({ providers: [], parent: this.injector });
      onCleanup(() => injector.destroy());
      untracked(() => this.build(view, injector));
    });
  }

  private build(view: ActivityStreamItemViewModel, injector: Injector): void {
    const Entry =
      ENTRY_TYPES[this.timelineType()][view.activityStreamItem.activityStreamItemTypeId] ??
      (this.developmentMode ? DebugTimelineEntry : undefined);
    if (!Entry) return;
    const create = () =>
      new Entry({
        view,
        stream: this.stream(),
        timelineType: this.timelineType(),
        openDialog: this.openDialog,
      });
    this.entry.set(this.logFailure(() => runInInjectionContext(injector, create)));
  }

  private logFailure<T>(work: () => T): T | undefined {
    try {
      return work();
    } catch (error) {
      const { id } = this.activityStreamItemView().activityStreamItem;
      this.log.warn('timeline item has no card', id, error);
      return undefined;
    }
  }
}
