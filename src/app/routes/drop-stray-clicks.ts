import { DOCUMENT, inject } from '@angular/core';

/** A second tap that follows sooner than this, in milliseconds, and nearer than this, in pixels, belongs to the first. */
const DOUBLE_TAP = { time: 400, distance: 24 };

/**
 * The second click of a double click reaches only what the first one hit, and only as long as that still says the same:
 * it would otherwise press the "OK" that has just replaced "Delete account", which nobody has read yet.
 */
export function dropStrayClicks(): void {
  let last: { event: PointerEvent; control: Element; name: string } | undefined;

  const dropOrRemember = (event: PointerEvent) => {
    // A key press, or the click that a label passes on to its field.
    if (!event.detail) return;
    const control = controlAt(event.target as Element);
    const name = control.ariaLabel ?? control.textContent;
    const isStray =
      last && belongTogether(last.event, event) && (control !== last.control || name !== last.name);
    if (isStray) {
      event.preventDefault();
      event.stopImmediatePropagation();
    }
    last = { ...(isStray && last ? last : { control, name }), event };
  };
  inject(DOCUMENT).addEventListener('click', dropOrRemember, true);
}

/** A field and its label are one. */
function controlAt(target: Element): Element {
  return target.closest('label')?.control ?? target.closest('a, button') ?? target;
}

/** The browser counts the clicks of a mouse by the owner's own settings, but not the taps of a finger. */
function belongTogether(first: PointerEvent, second: PointerEvent): boolean {
  if (second.pointerType === 'mouse') return second.detail > 1;
  const distance = Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY);
  return second.timeStamp - first.timeStamp < DOUBLE_TAP.time && distance < DOUBLE_TAP.distance;
}
