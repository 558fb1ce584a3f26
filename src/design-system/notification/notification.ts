import { Component, input, linkedSignal, output } from '@angular/core';
import { KuiNotificationItemComponent } from './notification-item';

/** One notification; further fields of whoever made it are handed back with it. */
export interface NotificationData {
  readonly id: string;
  readonly title?: string | null;
  readonly description?: string | null;
}

/** A stack of notifications over the page, the newest in front. */
@Component({
  selector: 'kui-notification',
  imports: [KuiNotificationItemComponent],
  template: `
    <div class="relative flex w-full flex-col items-center sm:w-150">
      @for (notification of stack(); track notification) {
        @let behind = $count - 1 - $index;
        <kui-notification-item
          class="absolute top-0 z-10 pt-safe transition-[width,margin] duration-200"
          [style.margin-top.px]="12 * behind"
          [style.width.%]="100 - 5 * behind"
          [notification]="notification"
          [isBack]="behind > 0"
          (pressed)="notificationItemPressed(notification)"
          (closeButtonPressed)="closeNotification(notification)"
        />
      }
    </div>
  `,
  host: { class: 'flex w-full justify-center', 'aria-live': 'polite' },
})
export class KuiNotificationComponent<T extends NotificationData> {
  readonly notifications = input<readonly T[]>([]);

  readonly notificationPressed = output<T>();
  readonly notificationCloseButtonPressed = output<string>();

  protected readonly stack = linkedSignal(() => this.notifications());

  notificationItemPressed(notification: T): void {
    this.notificationPressed.emit(notification);
    this.removeNotification(notification);
  }

  closeNotification(notification: T): void {
    this.removeNotification(notification);
    this.notificationCloseButtonPressed.emit(notification.id);
  }

  removeNotification(notification: T): void {
    this.stack.update((stack) => stack.filter((other) => other !== notification));
  }
}
