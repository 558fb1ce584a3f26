import { Injectable } from '@angular/core';
import type { CapacitorGlobal } from '@capacitor/core';
import { PlatformService } from '#core/contracts/platform-service';

/**
 * The phone's shell puts its bridge into the page before the application starts; a browser has none.
 * So the platform is known without loading the bridge's library.
 */
const bridge = () => (globalThis as { Capacitor?: CapacitorGlobal }).Capacitor;

@Injectable()
export class NativePlatformService extends PlatformService {
  isNativePlatform = () => bridge()?.isNativePlatform() ?? false;
  getPlatform = () => bridge()?.getPlatform() ?? 'web';
  isIosPlatform = () => this.getPlatform() === 'ios';
  isAndroidPlatform = () => this.getPlatform() === 'android';
  isPluginAvailable = (name: string) => bridge()?.isPluginAvailable(name) ?? false;

  async isActive(): Promise<boolean> {
    const { App } = await import('@capacitor/app');
    return (await App.getState()).isActive;
  }
}
