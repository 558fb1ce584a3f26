import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { KeyboardService } from '#core/contracts/keyboard-service';
import { KuiKeyboardInsetDirective } from './keyboard-inset';

@Component({
  imports: [KuiKeyboardInsetDirective],
  template: '<div class="h-75" kuiKeyboardInset></div>',
})
class Form {}

/**
 * Fills in the methods the service asks for; the show and hide events the test sends come from the
 * base class.
 */
class Keyboard extends KeyboardService {
  show = () => Promise.resolve();
  hide = () => Promise.resolve();
  setAccessoryBarVisible = () => Promise.resolve();
  setScroll = () => Promise.resolve();
}

it('makes room for the keyboard, for its newest height only', () => {
  TestBed.configureTestingModule({ providers: [{ provide: KeyboardService, useClass: Keyboard }] });
  const fixture = TestBed.createComponent(Form);
  fixture.detectChanges();
  const keyboard = TestBed.inject(KeyboardService);
  const heightNow = () => fixture.nativeElement.firstChild.getBoundingClientRect().height;

  keyboard.onKeyboardShow.next({ keyboardHeight: 250 });
  expect(heightNow()).toBe(550);
  // The own height is 300 pixels, so 250 gives 550. The second event must give 300 + 290 = 590;
  // adding to the earlier result would give 840.
  keyboard.onKeyboardShow.next({ keyboardHeight: 290 });
  expect(heightNow()).toBe(590);
  keyboard.onKeyboardHide.next();
  expect(heightNow()).toBe(300);
});
