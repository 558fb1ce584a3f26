/*
 * Checks in a real browser how the stack removes notifications and where the keyboard focus goes.
 * A small page holds the stack, records what it emits and offers an ordinary button as the place
 * the focus comes from. Cards at the back are hidden and inert, so queries by role find only the
 * front card, and one locator for the close button serves for whichever card is in front.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page, userEvent } from 'vitest/browser';
import { provideDesignSystemForTest } from '../testing/provide-design-system';
import { KuiNotificationComponent, type NotificationData } from './notification';

@Component({
  imports: [KuiNotificationComponent],
  template: `
    <kui-notification
      [notifications]="notifications()"
      (notificationPressed)="events.push($event)"
      (notificationCloseButtonPressed)="events.push($event)"
    />
    <button type="button" style="margin-top: 200px">Pets</button>
  `,
})
class PetsPage {
  readonly notifications = signal<NotificationData[]>([
    { id: '1', title: 'Vaccination' },
    { id: '2', title: 'Invoice' },
  ]);
  /**
   * Unknown, because the two outputs differ: a press emits the whole notification, a close only
   * its id.
   */
  readonly events: unknown[] = [];
}

describe('kui-notification', () => {
  const named = (name: string) => page.getByRole('button', { name });
  const close = named('kalmio.ui.design-system.icon-button.close');

  function show(): PetsPage {
    TestBed.configureTestingModule({ providers: [provideDesignSystemForTest()] });
    const fixture = TestBed.createComponent(PetsPage);
    fixture.autoDetectChanges();
    return fixture.componentInstance;
  }

  // Invoice is last in the list and so in front; closing it records '2' and uncovers Vaccination.
  // The stack removes from its own copy, so the page's list still has Vaccination at index 0 for
  // the last comparison.
  it('takes away what is closed or followed, the newest first, and no focus from the page', async () => {
    const { events, notifications } = show();
    await named('Pets').click();
    await close.click();
    await expect.element(named('Invoice')).not.toBeInTheDocument();
    await expect.element(named('Pets')).toHaveFocus();
    await named('Vaccination').click();
    await expect.element(close).not.toBeInTheDocument();
    expect(events).toEqual(['2', notifications()[0]]);
  });

  it('keeps the keyboard focus on the front one, and gives it back in the end', async () => {
    const { notifications } = show();
    await named('Pets').click();
    // Going backwards from Pets lands on the last focusable element before it, the close button of
    // the front card.
    await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
    await expect.element(close).toHaveFocus();

    notifications.update((older) => [...older, { id: '3', title: 'Carprofen' }]);
    await expect.element(named('Carprofen')).toBeVisible();
    await expect.element(close).toHaveFocus();

    // Three cards are stacked by now. Enter closes the front one, leaving 2 and then 1, and each
    // time the focus must have moved to the next close button for the following Enter to work.
    for (const left of [2, 1]) {
      await userEvent.keyboard('{Enter}');
      await expect.poll(() => document.querySelectorAll('kui-notification-item').length).toBe(left);
      await expect.element(close).toHaveFocus();
    }
    await userEvent.keyboard('{Enter}');
    await expect.element(named('Pets')).toHaveFocus();
  });
});
