import { Component, inject, onIdle } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { DeepLinkService } from '#core/contracts/deep-link-service';
import { PlatformService } from '#core/contracts/platform-service';
import { ThemeService } from '#core/contracts/theme-service';
import { DialogOutletDirective } from '../dialogs/dialog-outlet';
import { FailureNotice } from '../error-page/failure-notice';
import { PushNotificationComponent } from '../notifications/push-notification';

/** Frames every page: the page itself, and the dialogs above it. */
@Component({
  selector: 'kal-shell',
  imports: [DialogOutletDirective, PushNotificationComponent, RouterOutlet],
  templateUrl: './shell.html',
})
export class ShellComponent {
  constructor() {
    const deepLinkService = inject(DeepLinkService);
    if (inject(PlatformService).isNativePlatform()) deepLinkService.initializeDeepLinks();
    inject(ThemeService).init();

    const failureNotice = inject(FailureNotice);
    void onIdle().then(() => failureNotice.fetchAhead());
  }
}
