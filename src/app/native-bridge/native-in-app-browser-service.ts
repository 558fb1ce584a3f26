import { Injectable } from '@angular/core';
import { Browser } from '@capacitor/browser';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';

const WEB_ADDRESS = /^https?:\/\//i;

@Injectable()
export class NativeInAppBrowserService extends InAppBrowserService {
  async open(url: string, windowName: string): Promise<void> {
    // Addresses come from the backend; anything but a web page could run in our own name.
    if (!WEB_ADDRESS.test(url)) throw new Error('Only web addresses can be opened');
    await Browser.open({ url, windowName });
  }

  close = () => Browser.close();
}
