import type { Observable } from 'rxjs';
import type { ReceivedNotification } from './notification-service';

/** Notifications that reach the phone, whether the application runs or not. */
export abstract class PushNotificationService {
  /** Emits the notifications that arrive while the application is in the foreground. */
  abstract readonly inAppNotifications$: Observable<ReceivedNotification>;
  /** Asks the owner for permission; does nothing in a browser. */
  abstract initPush(): void;
  abstract snoozeAssignmentNotification(assignmentId: string): Promise<void>;
  abstract snoozeAssignmentGroupNotification(assignmentGroupId: string): Promise<void>;
}
