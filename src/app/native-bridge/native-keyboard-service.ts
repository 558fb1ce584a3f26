import { inject, Injectable } from '@angular/core';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { PlatformService } from '#core/contracts/platform-service';

const plugin = () => import('@capacitor/keyboard');

@Injectable()
export class NativeKeyboardService extends KeyboardService {
  private readonly isIos = inject(PlatformService).isIosPlatform();

  constructor() {
    super();
    if (this.isIos) void this.listen();
  }

  show = async () => (await plugin()).Keyboard.show();
  hide = async () => (await plugin()).Keyboard.hide();

  async setAccessoryBarVisible(isVisible: boolean): Promise<void> {
    if (this.isIos) await (await plugin()).Keyboard.setAccessoryBarVisible({ isVisible });
  }

  async setScroll(isDisabled: boolean): Promise<void> {
    if (this.isIos) await (await plugin()).Keyboard.setScroll({ isDisabled });
  }

  private async listen(): Promise<void> {
    const { Keyboard } = await plugin();
    await Keyboard.addListener('keyboardDidShow', (info) => this.onKeyboardShow.next(info));
    await Keyboard.addListener('keyboardDidHide', () => this.onKeyboardHide.next());
  }
}
