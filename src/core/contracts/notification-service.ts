import type { Observable } from 'rxjs';

/** A push notification as the phone delivers it. */
export interface ReceivedNotification {
  readonly id: string;
  readonly title?: string;
  readonly body?: string;
  /** What the backend tells about it. The keys may hold dots. */
  readonly data?: Readonly<Record<string, string | undefined>>;
}

export interface InAppNotificationItem {
  readonly pushNotificationSchema: ReceivedNotification;
  /** Opens what the notification is about. */
  readonly onOpenCallback: () => Promise<void>;
}

/** The notifications in the application's own banner. */
export abstract class NotificationService {
  /** The whole list, at once and after every change. */
  abstract readonly onNotifications$: Observable<readonly InAppNotificationItem[]>;
  abstract showNotification(item: InAppNotificationItem): void;
  abstract removeNotification(id: string): void;
  abstract removeAllInAppNotifications(): void;
}
