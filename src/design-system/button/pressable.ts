import {
  afterNextRender,
  booleanAttribute,
  Directive,
  ElementRef,
  inject,
  input,
  output,
  type SimpleChanges,
} from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { DialogWork } from '#core/models/dialog-work';
import { withReverted } from '../reverted/with-reverted';

/** What buttons and links have in common: they can be pressed, unless they are disabled. */
@Directive()
export abstract class Pressable extends withReverted(MixinBase) {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly work = inject(DialogWork, { optional: true });
  private lostFocus = false;

  readonly disabled = input(false, { transform: booleanAttribute });

  readonly pressed = output();

  override ngOnChanges(changes: SimpleChanges): void {
    super.ngOnChanges(changes);
    // A button that is disabled while its work runs loses the focus; restore it when the button is enabled
    // again.
    if (this.disabled()) {
      this.lostFocus ||= this.host.contains(document.activeElement);
    } else if (this.lostFocus) {
      this.lostFocus = false;
      // In the write phase, so that a dialog that opens now records this button as the place to return the
      // focus to.
      afterNextRender({ write: () => this.takeFocusBack() }, { injector: this.injector });
    }
  }

  protected triggered(event: Event): void {
    // A button on a clickable card is not a press on the card.
    event.stopPropagation();
    // On a busy device, presses can come before the rendering that disables them.
    if (!this.disabled() && !this.work?.isRunning()) this.pressed.emit();
  }

  private takeFocusBack(): void {
    // Only if the focus fell back to an ancestor (the page or the dialog), not if something else was focused.
    if (!document.activeElement?.contains(this.host)) return;
    this.host.querySelector('button')?.focus({ preventScroll: true });
  }
}

/** The colour of a link's text: the last that applies wins. */
export function linkColors(reverted: boolean, disabled: boolean): string {
  if (reverted) {
    return disabled
      ? 'text-brand-disabled dark:text-brand-disabled-dark'
      : 'text-brand dark:text-brand-dark outline-brand dark:outline-brand-dark';
  }
  return disabled ? 'text-disabled dark:text-disabled-dark' : 'text-primary dark:text-primary-dark';
}
