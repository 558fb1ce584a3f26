import type { Page } from '@playwright/test';

interface Entry {
  readonly name: string;
  readonly startTime: number;
  readonly duration: number;
  /** Of layout shifts only. */
  readonly value: number;
}

/** What the browser has recorded of one type since the document was opened. */
export function performanceEntries(page: Page, type: string): Promise<Entry[]> {
  return page.evaluate((type) => {
    const observer = new PerformanceObserver(() => undefined);
    observer.observe({ type, buffered: true });
    return observer.takeRecords().map((entry) => entry.toJSON());
  }, type);
}
