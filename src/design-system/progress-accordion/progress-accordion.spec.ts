import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiProgressAccordionComponent } from './progress-accordion';
import { KuiProgressAccordionItemComponent } from './progress-accordion-item';

@Component({
  imports: [KuiProgressAccordionComponent, KuiProgressAccordionItemComponent],
  template: `
    <kui-progress-accordion [currentStep]="current()">
      @for (step of steps(); track step) {
        <kui-progress-accordion-item
          nextButtonLabel="Next"
          [step]="step"
          [title]="'Step ' + step"
          (nextButtonPressed)="current.set(step + 1)"
          (itemPressed)="current.set($event)"
        >
          Content {{ step }}
        </kui-progress-accordion-item>
      }
    </kui-progress-accordion>
  `,
})
class Process {
  readonly current = signal(2);
  readonly steps = signal([1, 2]);
}

it('opens the current step only, takes the focus there, and lets one return to those before', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Process);
  fixture.autoDetectChanges();
  const header = (step: number) => page.getByRole('button', { name: new RegExp(`Step ${step}`) });

  await expect.element(page.getByText(/Content/)).toHaveTextContent('Content 2');
  await expect.element(header(2)).toHaveAttribute('aria-current', 'step');

  fixture.componentInstance.steps.set([1, 2, 3]);
  await expect.element(header(3)).toBeDisabled();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect.element(page.getByText(/Content/)).toHaveTextContent('Content 3');
  await expect.element(header(3)).toHaveFocus();
  await header(1).click();
  await expect.element(page.getByText(/Content/)).toHaveTextContent('Content 1');
  await expect.element(header(3)).toBeDisabled();
});
