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
