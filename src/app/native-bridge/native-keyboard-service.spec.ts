import { TestBed } from '@angular/core/testing';
import { Keyboard } from '@capacitor/keyboard';
import { PlatformService } from '#core/contracts/platform-service';
import { NativeKeyboardService } from './native-keyboard-service';

vi.mock('@capacitor/keyboard', () => ({
  Keyboard: { addListener: vi.fn(), setScroll: vi.fn(), show: vi.fn() },
}));

it.each([
  { isIos: true, listeners: ['keyboardDidShow', 'keyboardDidHide'], scrollCalls: 1 },
  { isIos: false, listeners: [], scrollCalls: 0 },
])('asks of the keyboard only what it can do (iOS: $isIos)', async (expected) => {
  vi.clearAllMocks();
  const service = TestBed.configureTestingModule({
    providers: [
      NativeKeyboardService,
      { provide: PlatformService, useValue: { isIosPlatform: () => expected.isIos } },
    ],
  }).inject(NativeKeyboardService);
  await service.setScroll(true);
  await service.show();

  await vi.waitFor(() => {
    const listeners = vi.mocked(Keyboard.addListener).mock.calls.map(([event]) => event as string);
    expect(listeners).toEqual(expected.listeners);
  });
  expect(Keyboard.setScroll).toHaveBeenCalledTimes(expected.scrollCalls);
  expect(Keyboard.show).toHaveBeenCalledOnce();
});
