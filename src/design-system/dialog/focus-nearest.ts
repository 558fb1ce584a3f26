/** The element and its ancestors, without the body. */
export function pathToBody(element: Element | null): HTMLElement[] {
  if (!(element instanceof HTMLElement) || element === element.ownerDocument.body) return [];
  return [element, ...pathToBody(element.parentElement)];
}

/** A container without a name would say nothing to screen readers: its first heading stands for it. */
function placeIn(element: HTMLElement): HTMLElement | null {
  const isNamed = element.tabIndex >= 0 || element.hasAttribute('aria-label');
  return isNamed ? element : element.querySelector<HTMLElement>('h1, h2, h3, [role=heading]');
}

/**
 * Focuses the first place on the path that can take the focus. Until the focus moves on, the next one
 * takes over if that element is removed or made inert: lists reload only after a dialog has closed.
 */
export function focusNearest(path: readonly HTMLElement[]): void {
  const focused = path.map(placeIn).find((place) => place && tryFocus(place));
  if (!focused) return;
  const changes = new MutationObserver(() => {
    if (focused.isConnected && !focused.closest('[inert]')) return;
    changes.disconnect();
    focusNearest(path);
  });
  const page = focused.ownerDocument;
  changes.observe(page.body, { subtree: true, childList: true, attributeFilter: ['inert'] });
  page.addEventListener('focusin', () => changes.disconnect(), { once: true });
}

/** Returns whether the element took the focus. A container is focusable only until the focus moves on. */
function tryFocus(element: HTMLElement): boolean {
  if (element.closest('[inert]')) return false;
  const hasFocus = () => element.ownerDocument.activeElement === element;
  element.focus({ preventScroll: true });
  if (hasFocus() || element.hasAttribute('tabindex')) return hasFocus();

  const restore = () => element.removeAttribute('tabindex');
  element.tabIndex = -1;
  element.focus({ preventScroll: true });
  if (hasFocus()) element.addEventListener('blur', restore, { once: true });
  else restore();
  return hasFocus();
}
