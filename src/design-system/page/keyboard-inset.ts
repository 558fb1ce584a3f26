import { Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { KeyboardService } from '#core/contracts/keyboard-service';

/** Lengthens an element by the on-screen keyboard, so that its end can be scrolled above it. */
@Directive({ selector: '[kuiKeyboardInset]' })
export class KuiKeyboardInsetDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    const keyboard = inject(KeyboardService);
    keyboard.onKeyboardShow
      .pipe(takeUntilDestroyed())
      .subscribe(({ keyboardHeight }) => this.makeRoomFor(keyboardHeight));
    keyboard.onKeyboardHide.pipe(takeUntilDestroyed()).subscribe(() => this.restore());
  }

  private makeRoomFor(keyboardHeight: number): void {
    // The keyboard emits again when it resizes, so remove its previous height first.
    this.restore();
    const ownHeight = Number.parseInt(getComputedStyle(this.element).height) || 0;
    const height = ownHeight + keyboardHeight;
    if (height) this.element.style.height = `${height}px`;
  }

  private restore(): void {
    this.element.style.height = '';
  }
}
