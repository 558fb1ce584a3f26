import type { Observable } from 'rxjs';

/** A push notification as the phone delivers it. */
export interface ReceivedNotification {
  readonly id: string;
  readonly title?: string;
  readonly body?: string;
  /** The backend's payload. The keys may contain dots. */
  readonly data?: Readonly<Record<string, string | undefined>>;
}

export interface InAppNotificationItem {
  readonly pushNotificationSchema: ReceivedNotification;
  /** Opens what the notification is about. */
  readonly onOpenCallback: () => Promise<void>;
}

/** The notifications in the application's own banner. */
export abstract class NotificationService {
  /** Emits the whole list on subscription and after every change. */
  abstract readonly onNotifications$: Observable<readonly InAppNotificationItem[]>;
  abstract showNotification(item: InAppNotificationItem): void;
  abstract removeNotification(id: string): void;
  abstract removeAllInAppNotifications(): void;
}
