/** Leads keyboard and screen readers to new content, as the browser does only for new documents. */
export function focusHeadline(content: HTMLElement): void {
  const headlines = content.querySelectorAll<HTMLElement>('h1, [aria-level="1"]');
  // Steps that are over may still be there, out of sight.
  const target = [...headlines].find((headline) => headline.checkVisibility()) ?? content;
  target.tabIndex = -1;
  target.style.outline = 'none';
  target.focus({ preventScroll: true });
}
