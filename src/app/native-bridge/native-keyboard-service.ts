import { inject, Injectable } from '@angular/core';
import { Keyboard } from '@capacitor/keyboard';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { PlatformService } from '#core/contracts/platform-service';

@Injectable()
export class NativeKeyboardService extends KeyboardService {
  private readonly isIos = inject(PlatformService).isIosPlatform();

  constructor() {
    super();
    if (!this.isIos) return;
    void Keyboard.addListener('keyboardDidShow', (info) => this.onKeyboardShow.next(info));
    void Keyboard.addListener('keyboardDidHide', () => this.onKeyboardHide.next());
  }

  show = () => Keyboard.show();
  hide = () => Keyboard.hide();

  async setAccessoryBarVisible(isVisible: boolean): Promise<void> {
    if (this.isIos) await Keyboard.setAccessoryBarVisible({ isVisible });
  }

  async setScroll(isDisabled: boolean): Promise<void> {
    if (this.isIos) await Keyboard.setScroll({ isDisabled });
  }
}
