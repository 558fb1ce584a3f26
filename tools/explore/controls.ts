import type { Locator, Page } from '@playwright/test';

/** Something that can be pressed or filled in. */
export interface Control {
  readonly name: string;
  readonly locator: Locator;
  /** Leads on in a form or dialog, such as "Continue" or "Save". */
  readonly isMain: boolean;
  /** A switch that is off. */
  readonly isOff: boolean;
  /** A text field, which can be typed into unless it opens a list. */
  readonly field?: {
    readonly opensList: boolean;
    readonly isRequired: boolean;
    readonly value: string;
  };
}

const MAIN = 'kui-button > .bg-brand, kui-dialog-top-bar kui-link-button *';
const SELECTOR =
  'button, a[href^="#"], input, textarea, summary, [role=button], [role=option], [role=switch], [role=tab]';

/** The controls that an owner can reach now: those under a dialog are inert. */
export async function controlsOf(page: Page): Promise<Control[]> {
  const found = await page.locator(SELECTOR).evaluateAll(
    (elements, main) =>
      elements.flatMap((element) => {
        const { checked, disabled, labels, readOnly, type, value } = element as HTMLInputElement;
        // A switch is transparent, and its label shows how it stands.
        const isHidden = !(labels?.[0] ?? element).checkVisibility({
          opacityProperty: true,
          visibilityProperty: true,
        });
        if (isHidden || disabled || element.closest('[inert], [aria-hidden=true]')) return [];
        const text = element.getAttribute('aria-label') ?? labels?.[0]?.textContent;
        const name = (text || element.textContent || type || '').trim().replace(/\s+/g, ' ');
        const isField = element.matches(
          'textarea, input:not([type=checkbox], [type=radio], [type=range], [type=file])',
        );
        const isRequired = element.getAttribute('aria-required') === 'true';
        const field = isField ? { opensList: readOnly, isRequired, value } : undefined;
        const isOff = element.role === 'switch' && !checked;
        // A number would soon stand for another element.
        const mark = ((element as HTMLElement).dataset['explorer'] ??= crypto.randomUUID());
        return [{ mark, name: name.slice(0, 60), isMain: element.matches(main), isOff, field }];
      }),
    MAIN,
  );
  const seen = new Map<string, number>();
  return found.map(({ mark, name, ...control }) => {
    const count = (seen.get(name) ?? 0) + 1;
    seen.set(name, count);
    return {
      ...control,
      name: count > 1 ? `${name} (${count})` : name,
      locator: page.locator(`[data-explorer="${mark}"]`),
    };
  });
}

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Where on the screen the control can be pressed now, if anywhere: something may lie over it. */
export const pointOf = ({ locator }: Control): Promise<Point | undefined> =>
  locator.evaluate((element) => {
    element.scrollIntoView({ block: 'center', behavior: 'instant' });
    const { left, top, width, height } = element.getBoundingClientRect();
    const point = { x: left + width / 2, y: top + height / 2 };
    const hit = document.elementFromPoint(point.x, point.y);
    const isHit = element.contains(hit) || hit?.closest('label')?.control === element;
    return isHit ? point : undefined;
  });
