/*
 * Follows the keyboard focus while a loading dialog comes and goes, once directly on a page and
 * once inside another open dialog. The hosts show the layer through signals, which the tests set
 * or trigger by a press. Real key presses then show whether anything below can still be reached.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { KuiDialogComponent } from '../dialog/dialog';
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
  /**
   * Goes above 1 if a key press reaches the Pay button behind the layer.
   */
  payments = 0;

  protected pay(): void {
    this.payments++;
    this.paying.set(true);
  }
}

@Component({
  imports: [KuiDialogComponent, KuiLoadingDialogComponent],
  template: `
    <kui-dialog title="Doses">
      @if (!given()) {
        <button type="button" (click)="giving.set(true)">Give</button>
      }
      @if (giving()) {
        <kui-loading-dialog label="Saving" />
      }
    </kui-dialog>
  `,
})
class Doses {
  readonly dialog = viewChild.required(KuiDialogComponent);
  readonly giving = signal(false);
  /**
   * Separate from `giving`, so that the button that opened the layer can disappear together with
   * it.
   */
  readonly given = signal(false);
}

it('keeps the keyboard off the page as long as it shows', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Invoice);
  fixture.autoDetectChanges();
  const button = page.getByRole('button', { name: 'Pay' });

  await button.click();
  // Waits until the focus has moved; keys sent earlier could still land on the Pay button.
  await expect.element(page.getByRole('dialog', { name: 'Paying' })).toHaveFocus();
  // The first Enter would pay again if the focus had stayed on the button; Tab and Shift+Tab then
  // try to get back to the page in both directions, each followed by another Enter.
  await userEvent.keyboard('{Enter}{Tab}{Enter}{Shift>}{Tab}{/Shift}{Enter}');
  expect(fixture.componentInstance.payments).toBe(1);

  fixture.componentInstance.paying.set(false);
  // Once the layer is gone, the focus returns to the button that had it before.
  await expect.element(button).toHaveFocus();
});

it('keeps the keyboard from the dialog below, and leaves it there when the pressed button is gone', async () => {
  TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
  const fixture = TestBed.createComponent(Doses);
  fixture.autoDetectChanges();
  const { dialog, given, giving } = fixture.componentInstance;
  dialog().open();

  await page.getByRole('button', { name: 'Give' }).click();
  const layer = page.getByRole('dialog', { name: 'Saving' });
  await expect.element(layer).toHaveFocus();
  // A press beside the dialog would normally take the focus away, but the layer has to keep it.
  await userEvent.click(document.body, { position: { x: 2, y: 2 } });
  await expect.element(layer).toHaveFocus();

  // Both signals change before the next rendering, so the Give button is gone when the focus is to
  // be handed back, and the dialog around it gets the focus instead.
  giving.set(false);
  given.set(true);
  await expect.element(page.getByRole('dialog', { name: 'Doses' })).toHaveFocus();
});
