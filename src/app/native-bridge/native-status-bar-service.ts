import { Injectable } from '@angular/core';
import type { Style } from '@capacitor/status-bar';
import { StatusBarService } from '#core/contracts/status-bar-service';

@Injectable()
export class NativeStatusBarService extends StatusBarService {
  async show(): Promise<void> {
    const { StatusBar } = await import('@capacitor/status-bar');
    await StatusBar.show();
  }

  async hide(): Promise<void> {
    const { StatusBar } = await import('@capacitor/status-bar');
    await StatusBar.hide();
  }

  async setBackgroundColor(color: string): Promise<void> {
    const { StatusBar } = await import('@capacitor/status-bar');
    await StatusBar.setBackgroundColor({ color });
  }

  setStatusBarStyleLight = () => this.setStyle('Light');
  setStatusBarStyleDark = () => this.setStyle('Dark');

  async isVisible(): Promise<boolean> {
    const { StatusBar } = await import('@capacitor/status-bar');
    return (await StatusBar.getInfo()).visible;
  }

  private async setStyle(name: keyof typeof Style): Promise<void> {
    const { StatusBar, Style } = await import('@capacitor/status-bar');
    await StatusBar.setStyle({ style: Style[name] });
  }
}
