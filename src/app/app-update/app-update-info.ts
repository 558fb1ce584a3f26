import {
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  inject,
  input,
  linkedSignal,
  type OnInit,
} from '@angular/core';
import { Router } from '@angular/router';
import { quietly } from '#api/quiet-requests';
import { CONFIG } from '#base/app-environment';
import { CommonService } from '#core/contracts/common-service';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { PlatformService } from '#core/contracts/platform-service';
import { AppUpdateInfo } from '#core/models/app-update-info';
import { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import { AppRoutePaths } from '#core/route-paths/app-route-paths';
import { KuiButtonComponent } from '#design-system/button/button';
import { KuiHeadlineComponent } from '#design-system/headline/headline';
import { KuiLinkComponent } from '#design-system/link/link';
import { KuiExternalPageComponent } from '#design-system/page/external-page';
import { KuiTextComponent } from '#design-system/text/text';
import { firstDestination, openDestination } from '#features/account-access/open-destination';
import { TranslatePipe } from '#i18n/translate-pipe';

const isTrue = (parameter: string | undefined) => parameter === 'true';

/**
 * Tells the owner of an outdated application how urgent the new one is. After a reload, the address may tell of a
 * release that has been replaced since. So the page asks again, and goes on if nothing newer is left.
 */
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
export default class AppUpdateInfoComponent implements OnInit {
  private readonly commonService = inject(CommonService);
  private readonly config = inject(CONFIG);
  private readonly inAppBrowserService = inject(InAppBrowserService);
  private readonly platformService = inject(PlatformService);
  private readonly router = inject(Router);
  private readonly location = inject(DOCUMENT).location;
  private readonly destroyRef = inject(DestroyRef);

  readonly canUpdate = input(false, { transform: isTrue });
  readonly shouldUpdate = input(false, { transform: isTrue });
  readonly mustUpdate = input(false, { transform: isTrue });
  /** The page that the owner asked for before having to come here. */
  readonly destinationUrl = input(undefined, { transform: firstDestination });

  protected readonly updateInfo = linkedSignal(
    () => new AppUpdateInfo(this.mustUpdate(), this.shouldUpdate(), this.canUpdate()),
  );

  protected readonly illustration = PageHeaderIllustrations['bird-paper'];

  protected readonly texts = computed(() => {
    if (this.updateInfo().MustUpdate) {
      return {
        headline: 'kalmio.ui.app-needs-update.headline-must-update',
        body: 'kalmio.ui.app-needs-update.text-must-update',
      };
    }
    if (this.updateInfo().ShouldUpdate) {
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

  ngOnInit(): void {
    // Without an answer, the address is the best that is known.
    void this.askAgain().catch(() => undefined);
  }

  protected update(): void {
    if (!this.platformService.isNativePlatform()) return this.location.reload();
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

  private async askAgain(): Promise<void> {
    const updateInfo = await quietly(() => this.commonService.appUpdateInfo());
    if (this.destroyRef.destroyed) return;
    if (updateInfo.anyUpdateAvailable()) this.updateInfo.set(updateInfo);
    else await openDestination(this.router, this.destinationUrl());
  }

  private open(address: string): void {
    void this.inAppBrowserService.open(address, '_system');
  }
}
