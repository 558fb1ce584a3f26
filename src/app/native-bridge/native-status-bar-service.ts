import { Injectable } from '@angular/core';
import type { Style } from '@capacitor/status-bar';
import { StatusBarService } from '#core/contracts/status-bar-service';

const plugin = () => import('@capacitor/status-bar');

@Injectable()
export class NativeStatusBarService extends StatusBarService {
  show = async () => (await plugin()).StatusBar.show();
  hide = async () => (await plugin()).StatusBar.hide();
  setStatusBarStyleLight = () => this.setStyle('Light');
  setStatusBarStyleDark = () => this.setStyle('Dark');
  isVisible = async () => (await (await plugin()).StatusBar.getInfo()).visible;

  async setBackgroundColor(color: string): Promise<void> {
    await (await plugin()).StatusBar.setBackgroundColor({ color });
  }

  private async setStyle(name: keyof typeof Style): Promise<void> {
    const { StatusBar, Style } = await plugin();
    await StatusBar.setStyle({ style: Style[name] });
  }
}
