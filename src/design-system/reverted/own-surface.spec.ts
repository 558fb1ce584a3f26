/*
 * Checks that text turns back to its normal colour inside components that draw a light surface,
 * even when they lie on a brand-coloured container. Every case is rendered within the same
 * container, and the class that carries the text colour is read from the parent of each heading.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { KuiAccordionItemComponent } from '../accordion/accordion-item';
import { KuiContainerComponent } from '../container/container';
import { KuiDefinitionListItemComponent } from '../definition-list/definition-list-item';
import { KuiHeadlineComponent } from '../headline/headline';
import { KuiInfoBoxComponent } from '../info-box/info-box';
import { KuiTableComponent } from '../table/table';
import { provideDesignSystemForTest } from '../testing/provide-design-system';

/**
 * The accordion item is expanded and the info box opened so that the headlines inside them can be
 * found.
 */
@Component({
  imports: [
    KuiAccordionItemComponent,
    KuiContainerComponent,
    KuiDefinitionListItemComponent,
    KuiHeadlineComponent,
    KuiInfoBoxComponent,
    KuiTableComponent,
  ],
  template: `
    <kui-container containerStyle="brand">
      <kui-headline title="On the brand" />
      <kui-accordion-item expanded><kui-headline title="In a card" /></kui-accordion-item>
      <kui-info-box [opened]="true"><kui-headline title="In a box" /></kui-info-box>
      <kui-definition-list-item><kui-headline title="In a row" /></kui-definition-list-item>
      <kui-table [columnHeadlines]="['In a table']" />
    </kui-container>
  `,
})
class OnBrand {}

it('shows dark text on what has a light surface of its own on a brand-coloured one', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  TestBed.createComponent(OnBrand).autoDetectChanges();
  const headline = (name: string) => page.getByRole('heading', { name }).element().parentElement;

  // Proves that the container does change the text colour; without this the checks below could
  // pass with no brand surface at all.
  expect(headline('On the brand')).toHaveClass('text-brand');
  for (const place of ['In a card', 'In a box', 'In a row', 'In a table']) {
    // The second argument names the place in the message when a check fails.
    expect(headline(place), place).toHaveClass('text-primary');
  }
});
