import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import {
  type InAppNotificationItem,
  NotificationService,
} from '#core/contracts/notification-service';

@Injectable()
export class DefaultNotificationService extends NotificationService {
  private readonly notificationSource$ = new BehaviorSubject<readonly InAppNotificationItem[]>([]);
  readonly onNotifications$ = this.notificationSource$.asObservable();

  showNotification(item: InAppNotificationItem): void {
    this.notificationSource$.next([...this.notificationSource$.value, item]);
  }

  removeNotification(id: string): void {
    const items = this.notificationSource$.value;
    const index = items.findIndex((item) => item.pushNotificationSchema.id === id);
    if (index >= 0) this.notificationSource$.next(items.toSpliced(index, 1));
  }

  removeAllInAppNotifications(): void {
    this.notificationSource$.next([]);
  }
}
