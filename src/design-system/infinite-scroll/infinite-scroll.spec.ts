import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { KuiInfiniteScrollComponent } from './infinite-scroll';

@Component({
  imports: [KuiInfiniteScrollComponent],
  template: `
    @for (item of items(); track item) {
      <p class="h-50">{{ item }}</p>
    }
    <kui-infinite-scroll [itemSource]="items()" (doInfinite)="load()" />
  `,
})
class Timeline {
  readonly items = signal([1]);
  /** How many requests are answered with another item; the others find nothing more. */
  left = 0;
  requests = 0;

  load(): void {
    this.requests++;
    if (this.left-- > 0) this.items.update((items) => [...items, items.length + 1]);
  }
}

describe('kui-infinite-scroll', () => {
  function show(setUp: Partial<Timeline>): Timeline {
    const fixture = TestBed.createComponent(Timeline);
    Object.assign(fixture.componentInstance, setUp);
    fixture.autoDetectChanges();
    return fixture.componentInstance;
  }

  it('asks for more until the window is full, and again at the end', async () => {
    show({ left: 100 });
    const shown = () => document.querySelectorAll('p').length;
    const full = Math.ceil(innerHeight / 200);
    await expect.poll(shown).toBeGreaterThanOrEqual(full);
    expect(shown()).toBeLessThanOrEqual(full + 1);

    const before = shown();
    document.querySelector('kui-infinite-scroll')?.scrollIntoView();
    await expect.poll(shown).toBeGreaterThan(before);
  });

  it('does not ask again while nothing was added', async () => {
    const timeline = show({ left: 1 });
    await expect.poll(() => timeline.requests).toBe(2);
    timeline.items.update((items) => [...items]);
    await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
    expect(timeline.requests).toBe(2);
  });

  it('asks again when another list, no longer than the first, leaves the end in view', async () => {
    const timeline = show({});
    await expect.poll(() => timeline.requests).toBe(1);
    timeline.items.set([7]);
    await expect.poll(() => timeline.requests).toBe(2);
  });
});

@Component({
  imports: [KuiInfiniteScrollComponent],
  template: `
    <div [hidden]="!isShown()">
      <p class="h-50"></p>
      <kui-infinite-scroll
        class="invisible *:-mt-[100svh] *:h-svh"
        (doInfinite)="requests.set(1)"
      />
    </div>
  `,
})
class HiddenTasks {
  readonly isShown = signal(false);
  readonly requests = signal(0);
}

it('asks for more when a short list appears whose marker reaches beyond the window', async () => {
  const fixture = TestBed.createComponent(HiddenTasks);
  fixture.autoDetectChanges();
  const { isShown, requests } = fixture.componentInstance;
  await new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  expect(requests()).toBe(0);
  isShown.set(true);
  await expect.poll(requests).toBe(1);
});

it('takes over the whole source step by step, and keeps it when the source shrinks', async () => {
  const fixture = TestBed.createComponent(KuiInfiniteScrollComponent);
  const items = Array.from({ length: 300 }, (_, index) => index);
  fixture.componentRef.setInput('amountOfItemsToAdd', 2);
  for (const source of [items, items.slice(0, 10)]) {
    fixture.componentRef.setInput('itemSource', source);
    await fixture.whenStable();
    expect(fixture.componentInstance.$currentItems()).toEqual(items);
  }
});
