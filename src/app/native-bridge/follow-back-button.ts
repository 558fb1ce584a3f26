import type { BackButton } from '#design-system/dialog/back-button';

/** With a listener, Android no longer goes back by itself. */
export async function followBackButton(backButton: BackButton): Promise<void> {
  const { App } = await import('@capacitor/app');
  await App.addListener('backButton', ({ canGoBack }) => {
    if (!backButton.press() && canGoBack) history.back();
  });
}
