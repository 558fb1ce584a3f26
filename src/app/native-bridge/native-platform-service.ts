import { Injectable } from '@angular/core';
import { App } from '@capacitor/app';
import { Capacitor } from '@capacitor/core';
import { PlatformService } from '#core/contracts/platform-service';

@Injectable()
export class NativePlatformService extends PlatformService {
  isNativePlatform = () => Capacitor.isNativePlatform();
  getPlatform = () => Capacitor.getPlatform();
  isIosPlatform = () => this.getPlatform() === 'ios';
  isAndroidPlatform = () => this.getPlatform() === 'android';
  isPluginAvailable = (name: string) => Capacitor.isPluginAvailable(name);

  async isActive(): Promise<boolean> {
    return (await App.getState()).isActive;
  }
}
