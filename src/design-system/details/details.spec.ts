/*
 * Renders a whole details view with sections that are filled, unsupported or filled later, and
 * checks order, visibility and background in the browser. One test goes through it all, because
 * the alternation can only be judged once the last section has appeared.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { KuiHeadlineComponent } from '../headline/headline';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiTextComponent } from '../text/text';
import { KuiTextBlockComponent } from '../text-block/text-block';
import { KuiDetailsComponentComponent } from './details';
import { KuiDetailsContentComponent } from './details-content';
import { KuiDetailsHeaderComponent } from './details-header';
import { KuiDetailsContentDirective } from './details-slots';

/**
 * The first section is written as free content, block, headline, the reverse of the expected
 * order, so only the slots can put it right.
 */
@Component({
  imports: [
    KuiDetailsComponentComponent,
    KuiDetailsContentComponent,
    KuiDetailsContentDirective,
    KuiDetailsHeaderComponent,
    KuiHeadlineComponent,
    KuiTextBlockComponent,
    KuiTextComponent,
  ],
  template: `
    <kui-details-component>
      <kui-details-header title="No icon" />
      <kui-details-content data-testid="first">
        <p kuiDetailsContent>Free</p>
        <kui-text-block title="Block" />
        <kui-headline title="Headline" />
      </kui-details-content>
      <kui-details-content data-testid="text"><kui-text>No slot</kui-text></kui-details-content>
      <kui-details-content data-testid="last">
        @if (noted()) {
          <kui-text-block title="Note" />
        }
      </kui-details-content>
    </kui-details-component>
  `,
})
class Details {
  /**
   * Adds the last section's only content during the test; until then that section is empty.
   */
  readonly noted = signal(false);
}

it('orders a section by kind, shows only those that hold something, and alternates them', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Details);
  fixture.autoDetectChanges();
  const [first, text, last] = ['first', 'text', 'last'].map((id) => page.getByTestId(id));

  await expect.element(first).toHaveTextContent('HeadlineBlockFree');
  // The header has a title but no icon, so its bar is left out and the title with it.
  await expect.element(page.getByText('No icon')).not.toBeInTheDocument();
  // A `kui-text` has no slot in a section and does not count as content, so this section stays
  // hidden although it is not empty.
  await expect.element(text).not.toBeVisible();
  await expect.element(last).not.toBeVisible();

  fixture.componentInstance.noted.set(true);
  await expect.element(last).toBeVisible();
  // The hidden section in between is not counted: the first is number 0 and has the alternate
  // background, the last is number 1 and has the plain one. Counted by position, the last would be
  // number 2 and look like the first.
  await expect.element(first).toHaveClass('bg-primary-alt');
  await expect.element(last).toHaveClass('bg-primary');
});
