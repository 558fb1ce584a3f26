/*
 * Runs a process of tall steps inside a real dialog and follows the focus, the scroll position and
 * the open step while the parent moves on and back. The parent owns the current step: pressing
 * Next only sets `saving`, and the test itself then sets the next step, as a parent would after
 * storing something. Pressing the header of a completed step goes back through `itemPressed`.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { KuiDialogComponent } from '../dialog/dialog';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiProgressAccordionComponent } from './progress-accordion';
import { KuiProgressAccordionItemComponent } from './progress-accordion-item';

@Component({
  imports: [KuiDialogComponent, KuiProgressAccordionComponent, KuiProgressAccordionItemComponent],
  template: `
    <kui-dialog title="Booking">
      <kui-progress-accordion backButtonLabel="Back" [currentStep]="current()">
        @for (step of steps(); track step) {
          <kui-progress-accordion-item
            nextButtonLabel="Next"
            [step]="step"
            [title]="'Step ' + step"
            [nextButtonDisabled]="saving()"
            (nextButtonPressed)="saving.set(true)"
            (itemPressed)="current.set($event)"
          >
            <div style="height: 150vh">Content {{ step }}</div>
          </kui-progress-accordion-item>
        }
      </kui-progress-accordion>
    </kui-dialog>
  `,
})
class Process {
  readonly dialog = viewChild.required(KuiDialogComponent);
  /**
   * Turned on by Next, which it also disables; the test turns it off again.
   */
  readonly saving = signal(false);
  readonly current = signal(2);
  readonly steps = signal([1, 2]);
}

async function open() {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Process);
  fixture.autoDetectChanges();
  const process = fixture.componentInstance;
  process.dialog().open();
  await fixture.whenStable();
  return { fixture, process };
}

it('opens the current step only, takes the focus there, and lets one return to those before', async () => {
  const { process } = await open();
  // The header of a closed step is found as a button, that of the open step as a heading, so each
  // locator also checks the step's state.
  const header = (step: number) => page.getByRole('button', { name: new RegExp(`Step ${step}`) });
  const current = (step: number) => page.getByRole('heading', { name: new RegExp(`Step ${step}`) });
  const back = page.getByRole('button', { name: 'Back' });

  await expect.element(page.getByText(/Content/)).toHaveTextContent('Content 2');
  await expect.element(current(2)).toHaveAttribute('aria-current', 'step');
  await expect.element(back).toBeVisible();

  // The accordion is still at step 2, so step 3 gets 2 - 3 = -1, which is below 0 and means
  // disabled.
  process.steps.set([1, 2, 3]);
  await expect.element(header(3)).toBeDisabled();
  await page.getByRole('button', { name: 'Next' }).click();
  // Disabling the pressed button took the focus from it, and the dialog received it. The new step
  // may take the focus from there because the dialog contains it.
  await expect.element(page.getByRole('dialog')).toHaveFocus();
  process.current.set(3);
  process.saving.set(false);
  await expect.element(page.getByText(/Content/)).toHaveTextContent('Content 3');
  await expect.element(current(3)).toHaveFocus();
  // Nothing of the steps before is left between the dialog's title and the open step.
  const topOf = (selector: string) =>
    current(3).element().closest(selector)?.getBoundingClientRect().top;
  // Polled because the step may scroll smoothly and reach the top only after a while.
  await expect.poll(() => topOf('kui-progress-accordion-item')).toBe(topOf('.overflow-auto'));
  await header(1).click();
  await expect.element(page.getByText(/Content/)).toHaveTextContent('Content 1');
  // The accordion's back label is inherited only by steps above 1, so step 1 shows no such button.
  await expect.element(back).not.toBeInTheDocument();
  await expect.element(header(3)).toBeDisabled();
});
