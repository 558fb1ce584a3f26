import { booleanAttribute, Directive, input, output } from '@angular/core';
import { MixinBase } from '#base/mixin-base';
import { withReverted } from '../reverted/with-reverted';

/** What buttons and links have in common: they can be pressed, unless they are disabled. */
@Directive()
export abstract class Pressable extends withReverted(MixinBase) {
  readonly disabled = input(false, { transform: booleanAttribute });

  readonly pressed = output();

  protected triggered(event: Event): void {
    // A button on a clickable card is not a press on the card.
    event.stopPropagation();
    if (!this.disabled()) this.pressed.emit();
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
