import { HttpErrorResponse } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { PushNotifications } from '@capacitor/push-notifications';
import { firstValueFrom, ReplaySubject, Subject } from 'rxjs';
import { AssignmentBackendService, AssignmentGroupBackendService } from '#api/assignment';
import { PushNotificationBackendService } from '#api/push-notification';
import { quietly } from '#api/quiet-requests';
import type { SessionToken } from '#api/rest-backend-service';
import { LoggingService } from '#base/logging-service';
import { LoginService } from '#core/contracts/login-service';
import {
  NotificationService,
  type ReceivedNotification,
} from '#core/contracts/notification-service';
import { PlatformService } from '#core/contracts/platform-service';
import { PushNotificationService } from '#core/contracts/push-notification-service';
import { StorageService } from '#core/contracts/storage-service';
import { PushProviderType } from '#core/models/type-identifiers/push-provider-type';
import { AccountRoutePaths } from '#core/route-paths/account-route-paths';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { BackendSession } from '#core/services/backend-session';
import type { NotificationOpener } from './notification-opener';

const FOLLOWED_KEY = 'followedNotifications';
const REMEMBERED_NOTIFICATIONS = 100;

/** The shell loads and starts this service on a phone, also while nobody is logged in. */
@Service()
export class DefaultPushNotificationService extends PushNotificationService {
  private readonly assignmentBackendService = inject(AssignmentBackendService);
  private readonly assignmentGroupBackendService = inject(AssignmentGroupBackendService);
  private readonly pushNotificationBackendService = inject(PushNotificationBackendService);
  private readonly session = inject(BackendSession);
  private readonly log = inject(LoggingService);
  private readonly loginService = inject(LoginService);
  private readonly notificationService = inject(NotificationService);
  private readonly platformService = inject(PlatformService);
  private readonly router = inject(Router);
  private readonly storageService = inject(StorageService);

  /** The opener needs the services of the feature routes, which may load after a tap. */
  private readonly opener = new ReplaySubject<NotificationOpener>(1);
  /**
   * Empty until the phone's push service has registered the device. Keep it secret: it addresses
   * notifications to the owner.
   */
  private deviceToken = '';
  readonly inAppNotifications$ = new Subject<ReceivedNotification>();

  initPush(): void {
    if (!this.platformService.isNativePlatform()) return;
    this.listen();
    void this.attempt(this.register());
    this.loginService.onUserLoginChanged().subscribe(({ isLoggedIn }) => {
      if (isLoggedIn) void this.attempt(this.subscribeDeviceForUser());
      // The next owner must not see the previous owner's notifications.
      else this.notificationService.removeAllInAppNotifications();
    });
    this.loginService
      .onBeforeUserLogout()
      .subscribe((token) =>
        this.loginService.delayLogout(this.attempt(this.unsubscribeDeviceForUser(token))),
      );
  }

  registerOpener(opener: NotificationOpener): void {
    this.opener.next(opener);
  }

  async subscribeDeviceForUser(): Promise<void> {
    if (!this.deviceToken || !(await this.loginService.isLoggedIn())) return;
    await this.session.promise((...session) =>
      this.pushNotificationBackendService.subscribeDeviceForUser(
        this.deviceToken,
        this.getProviderType(),
        ...session,
      ),
    );
  }

  /** The session has ended for the application already, so it takes the token that is about to become invalid. */
  private async unsubscribeDeviceForUser(token: SessionToken): Promise<void> {
    if (!this.deviceToken) return;
    const request = this.pushNotificationBackendService.unsubscribeDeviceForUser(
      this.deviceToken,
      this.getProviderType(),
      this.session.apiVersion,
      token,
    );
    await quietly(() => firstValueFrom(request));
  }

  snoozeAssignmentNotification(assignmentId: string): Promise<void> {
    return this.session.promise((...session) =>
      this.assignmentBackendService.snoozeAssignment(assignmentId, ...session),
    );
  }

  snoozeAssignmentGroupNotification(assignmentGroupId: string): Promise<void> {
    return this.session.promise((...session) =>
      this.assignmentGroupBackendService.snoozeAssignmentGroup(assignmentGroupId, ...session),
    );
  }

  getProviderType(): PushProviderType {
    if (this.platformService.isAndroidPlatform()) return PushProviderType.Android;
    return this.platformService.isIosPlatform() ? PushProviderType.Apple : PushProviderType.Log;
  }

  private async register(): Promise<void> {
    // Register even after a refusal: the owner may allow notifications later, in the phone's settings.
    const { receive } = await PushNotifications.requestPermissions();
    if (receive) await PushNotifications.register();
  }

  private listen(): void {
    void PushNotifications.addListener('registration', ({ value }) => {
      this.deviceToken = value;
      this.log.info('device registered for push notifications');
      void this.attempt(this.subscribeDeviceForUser());
    });
    void PushNotifications.addListener('registrationError', (error) =>
      this.log.error(`Error: ${JSON.stringify(error)}`),
    );
    void PushNotifications.addListener('pushNotificationReceived', (notification) =>
      this.attempt(this.showInForeground(notification)),
    );
    void PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
      this.attempt(this.openOnce(notification)),
    );
  }

  /**
   * Whenever Android recreates the application, it delivers the tap that once started it again, even after later taps.
   * iOS never does, and there two notifications may share an identifier.
   */
  private async openOnce(notification: ReceivedNotification): Promise<void> {
    const { id } = notification;
    if (!id || !this.platformService.isAndroidPlatform()) return this.open(notification);
    try {
      if (!(await this.followedIds()).includes(id)) await this.open(notification);
    } finally {
      const others = (await this.followedIds()).filter((other) => other !== id);
      const latest = [id, ...others].slice(0, REMEMBERED_NOTIFICATIONS);
      await this.storageService.set(FOLLOWED_KEY, JSON.stringify(latest));
    }
  }

  private async followedIds(): Promise<string[]> {
    return JSON.parse((await this.storageService.get(FOLLOWED_KEY)) ?? '[]') as string[];
  }

  /** Without a session the notification is dropped: the next login may be another owner's. */
  private async open(notification: ReceivedNotification): Promise<void> {
    if (await this.loginService.isLoggedIn())
      await (await firstValueFrom(this.opener)).open(notification);
    else await this.router.navigate([AppRoutePaths.SignIn, AccountRoutePaths.Login]);
  }

  private async showInForeground(notification: ReceivedNotification): Promise<void> {
    if (!(await this.platformService.isActive())) return;
    this.inAppNotifications$.next(notification);
    this.notificationService.showNotification({
      pushNotificationSchema: notification,
      onOpenCallback: async () => {
        await this.attempt(this.open(notification));
        this.notificationService.removeNotification(notification.id);
      },
    });
  }

  /**
   * Runs work that nobody awaits and logs its failure; the interceptors report failed requests to the owner.
   */
  private async attempt(work: Promise<void>): Promise<void> {
    try {
      await work;
    } catch (error) {
      // The address of a failed request may hold the device's token.
      const reason = error instanceof HttpErrorResponse ? error.status : error;
      this.log.error('push notifications', reason);
    }
  }
}
