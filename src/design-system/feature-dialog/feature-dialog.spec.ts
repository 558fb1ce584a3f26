/*
 * Walks through the whole tour as a user would: into the details of a slide, back out with Escape,
 * on to the last slide and out by Done. The outputs are recorded to check their order at the end.
 */
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import KuiFeatureDialogComponent from './feature-dialog';

const slide = (featureSlideId: string, more = {}) => ({
  featureSlideId,
  headline: `${featureSlideId} headline`,
  description: '',
  hidden: false,
  ...more,
});

it('leads past a missing picture to the end, with details on the way', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(KuiFeatureDialogComponent);
  fixture.componentRef.setInput('headline', 'News');
  fixture.componentRef.setInput('nextButtonText', 'Next');
  fixture.componentRef.setInput('doneButtonText', 'Done');
  fixture.componentRef.setInput('backButtonText', 'Back');
  // The first picture cannot load, yet its slide has to appear. The hidden slide is reachable only
  // by its id, and the last one is long enough to need scrolling.
  fixture.componentRef.setInput('featureSlides', [
    slide('plans', {
      imageUrl: 'no-such-picture.png',
      featureButtons: [{ buttonText: 'More', featureSlideIdReference: 'details', imageUrl: '' }],
    }),
    slide('details', { hidden: true }),
    slide('weights', { description: 'All of them. '.repeat(2000) }),
  ]);
  const events: string[] = [];
  fixture.componentInstance.doneButtonPressed.subscribe(() => events.push('done'));
  fixture.componentInstance.closeButtonPressed.subscribe(() => events.push('close'));
  fixture.componentInstance.onClose.subscribe(() => events.push('closed'));
  fixture.autoDetectChanges();
  fixture.componentInstance.open();

  await page.getByRole('button', { name: 'More' }).click();
  await expect.element(page.getByText('details headline')).toBeVisible();
  await expect.element(page.getByRole('button', { name: 'Back' })).not.toBeInTheDocument();
  // Escape closes the details alone; had it closed the tour, 'close' would precede 'done' below.
  await userEvent.keyboard('{Escape}');

  document.querySelector('kui-feature')?.scrollIntoView({ block: 'end' });
  await page.getByRole('button', { name: 'Next' }).click();
  await expect.element(page.getByText('weights headline')).toBeInViewport();
  await expect.element(page.getByRole('button', { name: 'Done' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  // No polling is needed: `done` emits all three in the same turn, without waiting for the fade.
  expect(events).toEqual(['done', 'close', 'closed']);
});
