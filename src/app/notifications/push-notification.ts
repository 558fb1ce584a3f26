import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { escapeMarkup } from '#base/escape-markup';
import {
  type InAppNotificationItem,
  NotificationService,
} from '#core/contracts/notification-service';
import {
  KuiNotificationComponent,
  type NotificationData,
} from '#design-system/notification/notification';

interface BannerEntry extends NotificationData {
  readonly onOpenCallback: InAppNotificationItem['onOpenCallback'];
}

/** Shows, over every page, the push notifications that arrive while the application is in the foreground. */
@Component({
  selector: 'kal-push-notification',
  imports: [KuiNotificationComponent],
  template: `
    @defer (when notifications().length) {
      <kui-notification
        [notifications]="notifications()"
        (notificationPressed)="notificationPressed($event)"
        (notificationCloseButtonPressed)="notificationClosed($event)"
      />
    }
  `,
  // Screen readers announce new content only in a live region that already exists.
  host: { 'aria-live': 'polite' },
})
export class PushNotificationComponent {
  private readonly notificationService = inject(NotificationService);

  protected readonly notifications = toSignal(
    this.notificationService.onNotifications$.pipe(map((items) => items.map(toBannerEntry))),
    { initialValue: [] },
  );

  protected notificationPressed({ onOpenCallback }: BannerEntry): void {
    // Opening one notification dismisses all of them.
    this.notificationService.removeAllInAppNotifications();
    void onOpenCallback();
  }

  protected notificationClosed(id: string): void {
    this.notificationService.removeNotification(id);
  }
}

function toBannerEntry(item: InAppNotificationItem): BannerEntry {
  const { id, title = '', body = '' } = item.pushNotificationSchema;
  // The banner shows the title as plain text, the description with markup.
  return { id, title, description: escapeMarkup(body), onOpenCallback: item.onOpenCallback };
}
