import { TestBed } from '@angular/core/testing';
import { App, type BackButtonListenerEvent } from '@capacitor/app';
import { BackButton } from '#design-system/dialog/back-button';
import { NativeBackButton } from './native-back-button';

vi.mock('@capacitor/app', () => ({ App: { addListener: vi.fn(), minimizeApp: vi.fn() } }));

it('goes back in the topmost layer, then in the history, and then leaves the app', async () => {
  const backButton = TestBed.inject(BackButton);
  const historyBack = vi.spyOn(history, 'back').mockReturnValue();
  await TestBed.inject(NativeBackButton).listen();
  const listener = vi.mocked(App.addListener).mock.lastCall?.[1] as unknown as (
    event: BackButtonListenerEvent,
  ) => void;
  const press = (canGoBack = true) => listener({ canGoBack });

  const pressed: string[] = [];
  const closeForm = backButton.follow(() => pressed.push('form'));
  const closeList = backButton.follow(() => {
    pressed.push('list');
    closeList();
  });
  press();
  press();
  expect(pressed).toEqual(['list', 'form']);
  expect(historyBack).not.toHaveBeenCalled();

  closeForm();
  press();
  expect(historyBack).toHaveBeenCalledOnce();
  expect(App.minimizeApp).not.toHaveBeenCalled();
  press(false);
  expect(historyBack).toHaveBeenCalledOnce();
  expect(App.minimizeApp).toHaveBeenCalledOnce();
});
