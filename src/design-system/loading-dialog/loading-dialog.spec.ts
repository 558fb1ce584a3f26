import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiLoadingDialogComponent } from './loading-dialog';

@Component({
  imports: [KuiLoadingDialogComponent],
  template: `
    <button type="button" (click)="pay()">Pay</button>
    <button type="button">Help</button>
    @if (paying()) {
      <kui-loading-dialog label="Paying" />
    }
  `,
})
class Invoice {
  readonly paying = signal(false);
  payments = 0;

  protected pay(): void {
    this.payments++;
    this.paying.set(true);
  }
}

it('keeps the keyboard off the page as long as it shows', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Invoice);
  fixture.autoDetectChanges();
  const button = page.getByRole('button', { name: 'Pay' });

  await button.click();
  await expect.element(page.getByRole('dialog', { name: 'Paying' })).toHaveFocus();
  await userEvent.keyboard('{Enter}{Tab}{Enter}{Shift>}{Tab}{/Shift}{Enter}');
  expect(fixture.componentInstance.payments).toBe(1);

  fixture.componentInstance.paying.set(false);
  await expect.element(button).toHaveFocus();
});
