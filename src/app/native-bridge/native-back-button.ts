import { inject, Service } from '@angular/core';
import { App } from '@capacitor/app';
import { BackButton } from '#design-system/dialog/back-button';

/** Hears of each press on Android's Back, which then no longer goes back by itself. */
@Service()
export class NativeBackButton {
  private readonly backButton = inject(BackButton);

  async listen(): Promise<void> {
    await App.addListener('backButton', ({ canGoBack }) => {
      if (this.backButton.press()) return;
      if (canGoBack) history.back();
      else void App.minimizeApp();
    });
  }
}
