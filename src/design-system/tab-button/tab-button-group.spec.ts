/*
 * Drives a group of tabs in a browser through a small host component that records what the group
 * reports. The single test clicks a tab twice, adds a tab and sets the index from outside, then
 * compares the whole record at the end.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiTabButtonComponent } from './tab-button';
import { KuiTabButtonGroupComponent } from './tab-button-group';

@Component({
  imports: [KuiTabButtonComponent, KuiTabButtonGroupComponent],
  template: `
    <form (submit)="reported.push('submitted')">
      <kui-tab-button-group
        [selectedButtonIndex]="wanted()"
        (selectedButtonIndexChange)="reported.push($event)"
      >
        @for (index of indexes(); track index) {
          <kui-tab-button [index]="index" [label]="'Tab ' + index" />
        }
      </kui-tab-button-group>
    </form>
  `,
})
class Tabs {
  readonly wanted = signal(1);
  readonly indexes = signal([0, 1, 2]);
  /**
   * Would also receive 'submitted' if a click on a tab submitted the form around it.
   */
  readonly reported: unknown[] = [];
}

it('keeps one tab selected, whoever chooses it, and reports each change once', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Tabs);
  fixture.autoDetectChanges();
  const host = fixture.componentInstance;
  const tab = (index: number) => page.getByRole('button', { name: `Tab ${index}` });
  const selected = () => page.getByRole('button', { pressed: true });

  await expect.element(selected()).toHaveTextContent('Tab 1');
  await tab(2).click();
  await tab(2).click();
  await expect.element(selected()).toHaveTextContent('Tab 2');

  host.indexes.update((indexes) => [...indexes, 3]);
  await expect.element(tab(3)).toBeVisible();
  // The group remembers the clicked index as the wanted one, so a change of the tabs does not
  // bring back index 1.
  await expect.element(selected()).toHaveTextContent('Tab 2');

  host.wanted.set(0);
  await expect.element(selected()).toHaveTextContent('Tab 0');
  // No tab has index 9, so the selection stays and nothing is reported.
  host.wanted.set(9);
  await fixture.whenStable();
  await expect.element(selected()).toHaveTextContent('Tab 0');
  expect(host.reported).toEqual([1, 2, 0]);
});
