/*
 * Checks that a section moves a projected filter into its headline, and that an empty title
 * removes the filter but not the content. Pressing the right button empties the title, so one
 * click leads from the first state to the second.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { KuiFilterDirective } from '../headline/filter';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiPageSectionComponent } from './page-section';

@Component({
  imports: [KuiFilterDirective, KuiPageSectionComponent],
  template: `
    <kui-page-section
      rightButtonIconName="plus"
      [title]="title()"
      (rightButtonPressed)="title.set('')"
    >
      <p>Content</p>
      <button kuiFilter type="button">Filter</button>
    </kui-page-section>
  `,
})
class PetsPage {
  readonly title = signal('Pets');
}

it('shows its filter in the title row, and neither without a title', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(PetsPage);
  fixture.autoDetectChanges();
  const filter = page.getByRole('button', { name: 'Filter' });
  await expect.element(filter).toBeVisible();
  expect(filter.element().closest('kui-headline')).not.toBeNull();
  // A title attribute on the host would make the browser show a tooltip over the whole section.
  expect(document.querySelector('kui-page-section')?.hasAttribute('title')).toBe(false);

  // The pattern also checks the button's accessible name: it starts with the section title and
  // contains the name of the icon.
  await page.getByRole('button', { name: /^Pets: .*plus/ }).click();
  await expect.element(filter).not.toBeInTheDocument();
  await expect.element(page.getByText('Content')).toBeVisible();
});
