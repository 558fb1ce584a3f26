import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { CONFIG } from '#base/app-environment';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { PlatformService } from '#core/contracts/platform-service';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiExternalPageComponent } from '#design-system/page/external-page';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';

const isTrue = (parameter: string | undefined) => parameter === 'true';

/** Tells the owner of an outdated application how urgent the new one is. */
@Component({
  selector: 'kal-app-update-info',
  imports: [
    KuiButtonComponent,
    KuiExternalPageComponent,
    KuiHeadlineComponent,
    KuiLinkComponent,
    KuiTextComponent,
    TranslatePipe,
  ],
  templateUrl: './app-update-info.html',
})
export default class AppUpdateInfoComponent {
  private readonly config = inject(CONFIG);
  private readonly inAppBrowserService = inject(InAppBrowserService);
  private readonly platformService = inject(PlatformService);
  private readonly router = inject(Router);

  readonly canUpdate = input(false, { transform: isTrue });
  readonly shouldUpdate = input(false, { transform: isTrue });
  readonly mustUpdate = input(false, { transform: isTrue });

  protected readonly illustration = PageHeaderIllustrations['bird-paper'];

  protected readonly texts = computed(() => {
    if (this.mustUpdate()) {
      return {
        headline: 'kalmio.ui.app-needs-update.headline-must-update',
        body: 'kalmio.ui.app-needs-update.text-must-update',
      };
    }
    if (this.shouldUpdate()) {
      return {
        headline: 'kalmio.ui.app-needs-update.headline-should-update',
        body: 'kalmio.ui.app-needs-update.text-should-update',
      };
    }
    return {
      headline: 'kalmio.ui.app-needs-update.headline-can-update',
      body: 'kalmio.ui.app-needs-update.text-can-update',
    };
  });

  protected openAppStore(): void {
    const { AppleStoreUrl, GooglePlayStoreUrl } = this.config;
    this.open(this.platformService.isIosPlatform() ? AppleStoreUrl : GooglePlayStoreUrl);
  }

  protected openAppInBrowser(): void {
    this.open(this.config.KALMIO_BASE_URL);
  }

  protected gotoUserDashboard(): void {
    void this.router.navigate([AppRoutePaths.Dashboard], {
      queryParams: { skipAppNeedsUpdate: true },
    });
  }

  private open(address: string): void {
    void this.inAppBrowserService.open(address, '_system');
  }
}
