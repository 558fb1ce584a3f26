import { Injectable } from '@angular/core';
import { StatusBar, Style } from '@capacitor/status-bar';
import { StatusBarService } from '#core/contracts/status-bar-service';

@Injectable()
export class NativeStatusBarService extends StatusBarService {
  show = () => StatusBar.show();
  hide = () => StatusBar.hide();
  setBackgroundColor = (color: string) => StatusBar.setBackgroundColor({ color });
  setStatusBarStyleLight = () => StatusBar.setStyle({ style: Style.Light });
  setStatusBarStyleDark = () => StatusBar.setStyle({ style: Style.Dark });

  async isVisible(): Promise<boolean> {
    return (await StatusBar.getInfo()).visible;
  }
}
