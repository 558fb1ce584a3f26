/** Moves the focus to the headline of new content, for keyboard and screen-reader users. */
export function focusHeadline(content: HTMLElement): void {
  const headlines = content.querySelectorAll<HTMLElement>('h1, [aria-level="1"]');
  // The headlines of earlier steps may still be in the DOM, hidden.
  const target = [...headlines].find((headline) => headline.getClientRects().length) ?? content;
  target.tabIndex = -1;
  target.style.outline = 'none';
  target.focus({ preventScroll: true });
}
