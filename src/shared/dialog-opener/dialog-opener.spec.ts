/*
 * Drives `dialogOpener` from a card, from within a dialog and from a bare injection context. The
 * tests decide when a dialog's code arrives, and in between they press again, navigate, ask for
 * another dialog or log out. What counts is how many dialogs appear and whether the opener
 * resolves to a dialog or to undefined.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { startApp } from '#app/testing/start-app';
import { LoginService } from '#core/contracts/login-service';
import { KuiConfirmDialogComponent } from '#design-system/confirm-dialog/confirm-dialog';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '../dialog-base/dialog-base';
import { dialogOpener } from './dialog-opener';

@Component({
  imports: [KuiButtonComponent, KuiDialogComponent],
  template: `
    <kui-dialog title="Weight" navigationIcon="close">
      <kui-button (pressed)="ask()">Delete</kui-button>
    </kui-dialog>
  `,
})
class WeightDialog extends DialogBase {
  private readonly openDialog = dialogOpener();

  protected ask(): void {
    void this.openDialog(
      async () => ({ default: KuiConfirmDialogComponent }),
      () => ({ title: 'Sure?', confirmText: 'Yes', cancelText: 'No' }),
    );
  }
}

/**
 * Has the shape of a lazily imported module, with the class as its default export.
 */
const WEIGHT_FILE = { default: WeightDialog };
/**
 * Set by `showCard(true)`; calling it ends the loading that the card's button waits for.
 */
let codeArrives: (file: typeof WEIGHT_FILE) => void;

@Component({
  imports: [KuiButtonComponent],
  template: `<kui-button (pressed)="open()">Weigh</kui-button>`,
})
class WeightCard {
  /**
   * A signal, so that a test can swap the finished promise for a pending one before the first
   * press.
   */
  readonly code = signal(Promise.resolve(WEIGHT_FILE));
  private readonly openDialog = dialogOpener();

  protected open(): void {
    void this.openDialog(() => this.code());
  }
}

describe('opening a dialog', () => {
  const opener = page.getByRole('button', { name: 'Weigh' });
  const dialog = page.getByRole('dialog', { name: 'Weight' });
  const question = page.getByRole('dialog', { name: 'Sure?' });

  const nextTask = () => new Promise((resolve) => setTimeout(resolve));
  // A native click runs at once and skips the checks of the `page` locators, so two presses can
  // fall into the same task or reach a button that is covered.
  const press = () => (opener.element() as HTMLElement).click();

  async function showCard(isCodeSlow = false) {
    const app = await startApp();
    const card = app.show(WeightCard);
    if (isCodeSlow) {
      card.instance.code.set(new Promise((resolve) => (codeArrives = resolve)));
    }
    await expect.element(opener).toBeVisible();
    return { app, card };
  }

  it('opens one dialog, however often its button is pressed before the dialog has the focus', async () => {
    await showCard(true);
    press();
    press();
    codeArrives(WEIGHT_FILE);
    // Presses before and after the microtasks of each task until a dialog holds the focus, which
    // covers the gap between the code's arrival and the rendered dialog.
    while (!document.activeElement?.closest('[role=dialog]')) {
      press();
      await Promise.resolve();
      press();
      await nextTask();
    }
    expect(dialog.elements()).toHaveLength(1);
  });

  it('opens a question from within the dialog, and the dialog again as soon as it is closed', async () => {
    await showCard();
    // The second round shows that the opener accepts presses again after a dialog has been shown
    // and closed.
    for (let time = 0; time < 2; time++) {
      await opener.click();
      await dialog.getByRole('button', { name: 'Delete' }).click();
      await question.getByRole('button', { name: 'No' }).click();
      await expect.element(question).not.toBeInTheDocument();
      await userEvent.keyboard('{Escape}');
      press();
      // Escape reaches it only from then on.
      await expect.element(dialog).toHaveFocus();
      await userEvent.keyboard('{Escape}');
    }
  });

  it('opens nothing on the page that the owner has gone to meanwhile, also for a service', async () => {
    const app = await startApp();
    // No component owns this opener, so leaving the page does not destroy its caller; the aborted
    // request has to stop it.
    const openDialog = TestBed.runInInjectionContext(dialogOpener);
    const code = Promise.withResolvers<typeof WEIGHT_FILE>();
    const opening = openDialog(() => code.promise);
    await app.openPage('/dashboard/help');
    code.resolve(WEIGHT_FILE);
    expect(await opening).toBeUndefined();
  });

  it('opens what was asked for last, whichever arrives first', async () => {
    await startApp();
    const openDialog = TestBed.runInInjectionContext(dialogOpener);
    const code = Promise.withResolvers<typeof WEIGHT_FILE>();
    const former = openDialog(() => code.promise);
    const latter = openDialog(
      async () => ({ default: KuiConfirmDialogComponent }),
      () => ({ title: 'Sure?' }),
    );
    // The first dialog's code arrives only after the second was asked for, so opening in order of
    // arrival could show the wrong one.
    code.resolve(WEIGHT_FILE);
    expect(await former).toBeUndefined();
    expect(await latter).toBeDefined();
    await expect.element(question).toBeVisible();
  });

  it('opens nothing once the owner who pressed has logged out', async () => {
    await showCard(true);
    press();
    await TestBed.inject(LoginService).removeAndInvalidateToken();
    codeArrives(WEIGHT_FILE);
    // Gives a dialog time to appear, as one opens a task after its code has arrived; checking at
    // once would pass in any case.
    await nextTask();
    await nextTask();
    expect(dialog.elements()).toHaveLength(0);
  });
});
