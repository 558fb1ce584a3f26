/*
 * Opens the dialog in a started app and records its two events in one list, so that their order
 * can be checked as well as their presence.
 */
import { page } from 'vitest/browser';
import { startApp } from '#app/testing/start-app';
import type { ComponentInputs } from '#core/models/dialog-ref';
import ConfirmationDialogComponent from './confirmation-dialog';

describe('confirmation dialog', () => {
  const open = async (inputs: ComponentInputs<ConfirmationDialogComponent>) => {
    const app = await startApp(null);
    const dialog = app.openDialog(ConfirmationDialogComponent, inputs);
    const events: string[] = [];
    dialog.events.actionButtonPressed$.subscribe(() => events.push('confirmed'));
    dialog.events.onClose.subscribe(() => events.push('closed'));
    // The list is returned while still empty and fills up as the test clicks.
    return events;
  };

  it('tells of the yes before it closes, since closing ends it', async () => {
    const events = await open({ headline: 'Restore?', confirmationText: 'All changes are lost.' });
    await page.getByRole('button', { name: 'Restore?' }).click();
    expect(events).toEqual(['confirmed', 'closed']);
  });

  it('only closes when the owner does not want to', async () => {
    // An empty button text is not nullish, so it does not fall back to the headline, and the
    // template leaves the button out.
    const events = await open({ headline: 'Restore?', buttonText: '' });
    await expect.element(page.getByRole('button', { name: 'Close' })).toBeVisible();
    // The visible Close button proves that the dialog is rendered; before that, a missing button
    // would prove nothing.
    expect(page.getByRole('button', { name: 'Restore?' }).query()).toBeNull();
    await page.getByRole('button', { name: 'Close' }).click();
    expect(events).toEqual(['closed']);
  });
});
