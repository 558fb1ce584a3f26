import { inject, Injectable } from '@angular/core';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { PlatformService } from '#core/contracts/platform-service';

@Injectable()
export class NativeKeyboardService extends KeyboardService {
  private readonly isIos = inject(PlatformService).isIosPlatform();

  constructor() {
    super();
    if (this.isIos) void this.listen();
  }

  async show(): Promise<void> {
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.show();
  }

  async hide(): Promise<void> {
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.hide();
  }

  async setAccessoryBarVisible(isVisible: boolean): Promise<void> {
    if (!this.isIos) return;
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.setAccessoryBarVisible({ isVisible });
  }

  async setScroll(isDisabled: boolean): Promise<void> {
    if (!this.isIos) return;
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.setScroll({ isDisabled });
  }

  private async listen(): Promise<void> {
    const { Keyboard } = await import('@capacitor/keyboard');
    await Keyboard.addListener('keyboardDidShow', (info) => this.onKeyboardShow.next(info));
    await Keyboard.addListener('keyboardDidHide', () => this.onKeyboardHide.next());
  }
}
