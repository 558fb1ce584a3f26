/*
 * Starts the application for tests and renders single timeline entries outside their page. The
 * stream and the assignment types are fetched once, then `item` picks a record from that data and
 * `show` renders it with the same data as its surroundings. Records are handed out as they are,
 * not as copies, so a change to one also changes `data`. Make such changes before calling `show`.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { type Locator, page } from 'vitest/browser';
import { ActivityStreamBackendService } from '#api/activity-stream';
import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import { startApp, type TestApp } from '#app/testing/start-app';
import { AssignmentPlanService } from '#core/contracts/assignment-plan-service';
import {
  ActivityStreamItemViewModel,
  type ActivityStreamPage,
  ActivityStreamViewModel,
} from '#core/models/activity-stream/activity-stream-view-model';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { BackendSession } from '#core/services/backend-session';
import { TimelineEntryComponentsComponent } from '../entry-switch/timeline-entry-components';
import { toLoadedStream } from '../loading/loaded-stream';
import type { TimelineType } from '../timeline-type';

export type TypeName = keyof typeof ActivityStreamItemType;

export interface DemoStream {
  readonly app: TestApp;
  /** Anna's whole stream as one page. A test changes it before it shows an item. */
  readonly data: ActivityStreamPage;
  /** The newest item of the type that has the given fields. */
  item(type: TypeName, fields?: Partial<ActivityStreamItemModel>): ActivityStreamItemModel;
  /**
   * Renders the one entry and returns handles that look at the page anew with each call, so they
   * also reflect what a press has changed.
   */
  show(item: ActivityStreamItemModel, timelineType?: TimelineType): ShownEntry;
}

export interface ShownEntry {
  /** All that its cards say, with " ¦ " between the pieces. */
  text(): string;
  button(name: string | RegExp): Locator;
  /** Presses the header of its first card. */
  press(): Promise<void>;
}

/** Starts the application for Anna, to show single items of her timeline. */
export async function startDemoStream(): Promise<DemoStream> {
  const app = await startApp();
  const backend = TestBed.inject(ActivityStreamBackendService);
  const data = await TestBed.inject(BackendSession).promise((...session) =>
    backend.getDataItems(...session, null, null, null, 1000),
  );
  const types = await firstValueFrom(
    TestBed.inject(AssignmentPlanService).fetchAssignmentTypeModels(),
  );

  return {
    app,
    data,
    // The type is set last, so `fields` cannot override it. Values are compared with `===`, which
    // means that a field holding an object matches only the very same object. The first match
    // wins, and a missing item throws here, where the cause is plain, instead of failing later in
    // a test.
    item(type, fields = {}) {
      const wanted = { ...fields, activityStreamItemTypeId: ActivityStreamItemType[type] };
      const item = data.activityStreamItems.find((one) =>
        Object.entries(wanted).every(([name, value]) => one[name as keyof typeof one] === value),
      );
      if (!item) throw new Error(`the demo has no such item of the type ${type}`);
      return item;
    },
    show(item, timelineType = 'user') {
      const host: HTMLElement = app.show(TimelineEntryComponentsComponent, {
        activityStreamItemView: new ActivityStreamItemViewModel(item, '', null),
        stream: toLoadedStream(new ActivityStreamViewModel(data, []), types),
        timelineType,
      }).location.nativeElement;
      // Runs change detection now, so that `text` can be read right after `show` without waiting.
      TestBed.tick();
      const buttons = () => page.elementLocator(host).getByRole('button');
      return {
        text: () => textOf(host),
        button: (name) => page.elementLocator(host).getByRole('button', { name }),
        press: () => buttons().first().click(),
      };
    },
  };
}

/**
 * Collects the text nodes in document order and drops those that hold only white space: " New
 * weight ", a line break and "4 kg" give "New weight ¦ 4 kg". It reads the DOM and not the layout,
 * so text hidden by styles is included.
 */
function textOf(element: HTMLElement): string {
  const texts: string[] = [];
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) texts.push(walker.currentNode.textContent?.trim() ?? '');
  return texts.filter(Boolean).join(' ¦ ');
}
