import { Component, inject, injectAsync, onIdle } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LoggingService } from '#base/logging-service';
import { DeepLinkService } from '#core/contracts/deep-link-service';
import { PlatformService } from '#core/contracts/platform-service';
import { ThemeService } from '#core/contracts/theme-service';
import { DialogOutletDirective } from '../dialogs/dialog-outlet';
import { FailureNotice } from '../error-page/failure-notice';
import { PushNotificationComponent } from '../notifications/push-notification';
import { ResultAnnouncerComponent } from '../notifications/result-announcer';

/** Frames every page: the page itself, and the dialogs above it. */
@Component({
  selector: 'kal-shell',
  imports: [
    DialogOutletDirective,
    PushNotificationComponent,
    ResultAnnouncerComponent,
    RouterOutlet,
  ],
  templateUrl: './shell.html',
})
export class ShellComponent {
  private readonly deepLinkService = inject(DeepLinkService);
  private readonly log = inject(LoggingService);
  private readonly loadBackButton = injectAsync(() =>
    import('../native-bridge/native-back-button').then((file) => file.NativeBackButton),
  );
  private readonly loadPushService = injectAsync(() =>
    import('../notifications/default-push-notification-service').then(
      (file) => file.DefaultPushNotificationService,
    ),
  );

  constructor() {
    if (inject(PlatformService).isNativePlatform()) this.initializeNativeBridge();
    inject(ThemeService).init();

    const failureNotice = inject(FailureNotice);
    void onIdle().then(() => failureNotice.fetchAhead());
  }

  /** The phone keeps a tapped notification until push has started; the dialog outlet exists by then. */
  private initializeNativeBridge(): void {
    this.loadPushService()
      .then((pushService) => pushService.initPush())
      .catch((error: unknown) => this.log.error('push notifications not started', error));
    this.deepLinkService.initializeDeepLinks();
    this.loadBackButton()
      .then((backButton) => backButton.listen())
      .catch((error: unknown) => this.log.error('Back leaves pages, not dialogs', error));
  }
}
