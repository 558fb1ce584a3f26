import { existsSync, mkdirSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import { AxeBuilder } from '@axe-core/playwright';
import { type BrowserContext, chromium, type Page } from 'playwright';

/**
 * Photographs pages of the built gallery and checks them for barriers:
 *
 *     ng build gallery && node gallery/take-pictures.ts button dialog
 *
 * An element with `data-picture="name"` is pressed for one more picture, of what it opens.
 */
const BUILT = '.angular/gallery';
const PICTURES = 'test-results/gallery';
/** Stands in for the pictures that the backend would serve. */
const EXAMPLE_PICTURE = 'public/assets/page-header-illustrations/my-pets.png';
const ORIGIN = 'http://gallery.localhost';

const VIEWS = [
  { name: 'phone', width: 375, height: 812, query: '' },
  { name: 'phone-dark', width: 375, height: 812, query: '&scheme=dark' },
  { name: 'desktop', width: 1280, height: 800, query: '' },
  { name: 'desktop-dark', width: 1280, height: 800, query: '&scheme=dark' },
  { name: 'german-320', width: 320, height: 640, query: '&culture=de-DE' },
  { name: 'tablet', width: 700, height: 900, query: '' },
  { name: 'large-text', width: 375, height: 812, query: '', largeText: true },
];
const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
};

/** Serves requests from the build's folder, so that no server needs to run. */
async function serveBuild(context: BrowserContext): Promise<void> {
  await context.route(`${ORIGIN}/**`, (route) => {
    const { pathname } = new URL(route.request().url());
    const file = join(BUILT, pathname === '/' ? 'index.html' : pathname);
    if (pathname.startsWith('/example-picture/')) return route.fulfill({ path: EXAMPLE_PICTURE });
    if (!existsSync(file)) return route.fulfill({ status: 404 });
    return route.fulfill({ body: readFileSync(file), contentType: TYPES[extname(file)] });
  });
}

async function open(page: Page, name: string, { query }: (typeof VIEWS)[number]) {
  await page.goto(`${ORIGIN}/?bare&page=${name}${query}`);
  await page.locator('#example > *').first().waitFor({ state: 'attached' });
  await page.evaluate(() => document.fonts.ready);
}

async function capture(page: Page, name: string): Promise<void> {
  await page.evaluate(() => {
    const ending = document.getAnimations().filter(({ effect }) => {
      return effect?.getComputedTiming().iterations !== Infinity;
    });
    return Promise.allSettled(ending.map(({ finished }) => finished));
  });
  const { violations } = await new AxeBuilder({ page })
    .disableRules(['region', 'landmark-one-main', 'page-has-heading-one'])
    .analyze();
  for (const { id, help, nodes } of violations) {
    console.log(`${name}: ${id}: ${help}`);
    for (const { html, failureSummary } of nodes.slice(0, 3)) {
      console.log(
        `    ${html.slice(0, 160)}\n      ${failureSummary?.replaceAll('\n', '\n      ')}`,
      );
    }
  }
  const overflow = await page.evaluate(
    () => document.documentElement.scrollWidth - document.documentElement.clientWidth,
  );
  if (overflow > 0) console.log(`${name}: wider than the window by ${overflow} px`);
  await page.screenshot({ path: `${PICTURES}/${name}.png`, fullPage: true });
}

mkdirSync(PICTURES, { recursive: true });
for (const view of VIEWS) {
  const browser = await chromium.launch({
    executablePath: process.env['CHROME_BIN'],
    // The browser's own text size, twice its default.
    args: view.largeText ? ['--blink-settings=defaultFontSize=32'] : [],
  });
  const context = await browser.newContext({ viewport: view, bypassCSP: false });
  await serveBuild(context);
  for (const name of process.argv.slice(2)) {
    const page = await context.newPage();
    page.on('console', (message) => {
      if (message.type() === 'error') console.log(`${name}-${view.name}: ${message.text()}`);
    });
    page.on('pageerror', (error) => console.log(`${name}-${view.name}: ${error.message}`));
    await open(page, name, view);
    await capture(page, `${name}-${view.name}`);
    const openers = await page.locator('[data-picture]').all();
    const opened = await Promise.all(openers.map((one) => one.getAttribute('data-picture')));
    for (const what of opened) {
      await open(page, name, view);
      await page.locator(`[data-picture="${what}"]`).click();
      await capture(page, `${name}-${what}-${view.name}`);
    }
    await page.close();
  }
  await browser.close();
}
