/*
 * Checks in the browser that a click on an open accordion item changes the same value that its
 * owner sets.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiAccordionItemComponent } from './accordion-item';

it('tells through `expanded` what the owner has toggled', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const { componentRef, componentInstance: item } =
    TestBed.createComponent(KuiAccordionItemComponent);
  componentRef.setInput('expanded', true);
  expect(item.expanded()).toBe(true);
  // Finding the button by this name also shows that the item was rendered open.
  await page.getByRole('button', { name: /collapse/ }).click();
  expect(item.expanded()).toBe(false);
});
