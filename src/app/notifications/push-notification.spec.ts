/*
 * Runs the banner with the real notification service and two notifications, Mia and then Rex. The
 * tests cover the order of display, text that looks like markup, and the difference between
 * closing one and opening one.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { NotificationService } from '#core/contracts/notification-service';
import { provideDesignSystemForTest } from '#design-system/testing/provide-design-system';
import { DefaultNotificationService } from './default-notification-service';
import { PushNotificationComponent } from './push-notification';

describe('banner of notifications', () => {
  // The callbacks push into this one array, so it is emptied in place before each test.
  const opened: string[] = [];

  beforeEach(() => {
    opened.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideDesignSystemForTest(),
        { provide: NotificationService, useClass: DefaultNotificationService },
      ],
    });
    // The banner exists before the notifications arrive, and change detection then runs by itself.
    TestBed.createComponent(PushNotificationComponent).autoDetectChanges();
    for (const id of ['Mia', 'Rex']) {
      // The body holds tags, a bare < and an ampersand, which must all appear as plain characters.
      TestBed.inject(NotificationService).showNotification({
        pushNotificationSchema: { id, title: id, body: `${id} <b>weighs</b> < 5 kg & falling` },
        onOpenCallback: async () => void opened.push(id),
      });
    }
  });

  it('shows what came last in front, and the one before when that is closed', async () => {
    await expect.element(page.getByRole('button', { name: 'Rex' })).toBeVisible();
    await expect.element(page.getByText('Rex <b>weighs</b> < 5 kg & falling')).toBeVisible();
    await page.getByRole('button', { name: /icon-button.close/ }).click();
    await expect.element(page.getByRole('button', { name: 'Mia' })).toBeVisible();
    // Closing must not run the callback of either notification.
    expect(opened).toEqual([]);
  });

  it('clears itself when one of them is opened', async () => {
    await page.getByRole('button', { name: 'Rex' }).click();
    expect(opened).toEqual(['Rex']);
    // Opening Rex has to remove Mia as well, so no button may remain.
    await vi.waitFor(() => expect(page.getByRole('button').elements()).toEqual([]));
  });
});
