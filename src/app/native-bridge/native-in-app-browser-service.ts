import { inject, Injectable } from '@angular/core';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import { PlatformService } from '#core/contracts/platform-service';
import { hasHttpProtocol } from '#core/validation/web-address';

/** In a browser the page opens in a tab of its own, which the owner closes. */
@Injectable()
export class NativeInAppBrowserService extends InAppBrowserService {
  private readonly platformService = inject(PlatformService);

  async open(url: string, windowName: string): Promise<void> {
    // URLs come from the backend; any protocol but http(s) could run code in our origin.
    if (!hasHttpProtocol(url)) throw new Error('Only web addresses can be opened');
    if (!this.platformService.isNativePlatform()) {
      // Open synchronously, while the browser still counts it as a user gesture.
      window.open(url, windowName, 'noopener');
      return;
    }
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url, windowName });
  }

  async close(): Promise<void> {
    if (!this.platformService.isNativePlatform()) return;
    const { Browser } = await import('@capacitor/browser');
    await Browser.close();
  }
}
