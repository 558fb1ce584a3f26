import type { Browser, BrowserContext, Page, Request } from '@playwright/test';
import { setTimeout as sleep } from 'node:timers/promises';
import { skipIntroduction } from '../../e2e/support/skip-introduction.ts';
import type { Backend } from './backend.ts';

const QUIET = 150;
const STILL = 500;
const LONGEST_WAIT = 15_000;
/** After its return to the page, the application waits a moment for the network. */
const RETURN = 1300;

/** What an owner achieves, with the request that does it and the answer that says so. */
const RESULTS: readonly (readonly [result: string, path: RegExp, answer: RegExp])[] = [
  ['booking', /\/appointments\/change$/, /"created":\["|"rescheduled":{"/],
  ['payment', /\/onlinepayment$/, /"failed":false.*"requiresAction":false/],
  ['check-in', /self-check-in(-unregistered)?$/, /"responseCode":0/],
  ['dose', /\/assignment\/[^/]+\/perform/, /^/],
  ['reminder plan', /\/api\/plan(\/[^/]+)?$/, /^{"id":/],
  [
    'registration',
    /\/account\/(finish-registration-from-.*|register-.*verification)$/,
    /"token":"/,
  ],
];

/** Relative to now, so it changes while somebody looks. */
const RELATIVE_TIME = /(in )?(\d+|an?|a few) (second|minute|hour|day)s?( ago)?/g;

/** A browser of an owner's, with the application in its only tab. */
export class Device {
  readonly page: Page;
  /**
   * What the page has logged or thrown, and the requests that the backend did not understand. Of a practice that
   * takes no bookings, the owner learns by asking.
   */
  readonly complaints: string[] = [];
  readonly results: string[] = [];
  private readonly context: BrowserContext;
  private readonly running = new Set<Request>();
  private isReloading = false;

  private constructor(context: BrowserContext, page: Page) {
    this.context = context;
    this.page = page;
    page.on('request', (request) => this.running.add(request));
    page.on('requestfinished', (request) => this.running.delete(request));
    page.on('requestfailed', (request) => this.running.delete(request));
    page.on('pageerror', ({ message }) => this.complaints.push(message));
    page.on('console', (message) => {
      const isRefusal = message.text().startsWith('Failed to load resource');
      if (message.type() === 'error' && !isRefusal) this.complaints.push(message.text());
    });
    page.on('response', async (response) => {
      const [method, url] = [response.request().method(), response.url()];
      const text = method === 'GET' && response.ok() ? '' : await response.text().catch(() => '');
      if (response.ok()) {
        const reached = RESULTS.filter(([, path, answer]) => path.test(url) && answer.test(text));
        this.results.push(...reached.map(([result]) => result));
      } else if (response.status() === 400 && !text.endsWith('takes no online bookings')) {
        this.complaints.push(`${method} ${url}: ${text}`);
      }
    });
    // Without a listener, "Leave site?" would be answered with yes. Only who reloads during a save may be asked.
    page.on('dialog', (question) => {
      if (this.isReloading) return question.accept();
      this.complaints.push(`the browser asked its owner: ${question.type()}`);
      return question.dismiss();
    });
    context.on('page', (other) => void other.close());
  }

  static async start(browser: Browser, backend: Backend, token: string | null): Promise<Device> {
    const localStorage = token ? [{ name: 'token', value: token }] : [];
    const context = await browser.newContext({
      baseURL: `${backend.url}/`,
      storageState: {
        cookies: [],
        origins: [{ origin: new URL(backend.url).origin, localStorage }],
      },
      locale: 'en-GB',
      timezoneId: process.env['TZ'],
      viewport: { width: 1280, height: 900 },
    });
    context.setDefaultTimeout(3000);
    context.setDefaultNavigationTimeout(60_000);
    await context.clock.install({ time: backend.now });
    await context.addInitScript(() => {
      const view = { isHidden: false };
      Object.defineProperty(document, 'hidden', { get: () => view.isHidden });
      window.addEventListener('explorer-view', (event) => {
        view.isHidden = (event as CustomEvent<boolean>).detail;
        document.dispatchEvent(new Event('visibilitychange'));
      });
    });
    const page = await context.newPage();
    await skipIntroduction(page);
    return new Device(context, page);
  }

  async reload(): Promise<void> {
    this.isReloading = true;
    await this.page.reload().finally(() => (this.isReloading = false));
  }

  /** Waits until nothing has been loaded for a moment. */
  async settle(): Promise<void> {
    const end = Date.now() + LONGEST_WAIT;
    for (let quietSince = Date.now(); Date.now() < end; await sleep(20)) {
      if (this.running.size) quietSince = Date.now();
      else if (Date.now() - quietSince > QUIET) return;
    }
    this.running.clear();
  }

  /** The page's text, once it no longer changes. */
  async read(): Promise<string> {
    const end = Date.now() + LONGEST_WAIT;
    for (let text = ''; ;) {
      await this.settle();
      await sleep(STILL);
      const main = await this.page
        .locator('main, [role=main]')
        .first()
        .innerText({ timeout: 60_000 });
      const next = main.replace(RELATIVE_TIME, '…');
      // Home counts what is in its hidden lists, and says 0 until they are loaded.
      const isLoading = await this.page.locator('[aria-busy=true]').count();
      const isStill = next === text && !isLoading && !next.includes('Loading…');
      if (isStill || Date.now() > end) return next;
      text = next;
    }
  }

  /** The first line that differs. A list that loads more while it is scrolled may be longer or shorter. */
  async differenceFrom(before: string): Promise<string | undefined> {
    const end = Date.now() + LONGEST_WAIT;
    for (;;) {
      const [former, present] = [before, await this.read()].map((text) => text.split('\n'));
      const length = Math.min(former.length, present.length);
      const place = former.findIndex((line, index) => index < length && line !== present[index]);
      if (place < 0) return undefined;
      if (Date.now() > end) {
        const around = (lines: string[]) =>
          lines.slice(Math.max(0, place - 4), place + 2).join(' | ');
        return `"${around(former)}" becomes "${around(present)}"`;
      }
    }
  }

  async hide(): Promise<void> {
    await this.setHidden(true);
  }

  async show(): Promise<void> {
    await this.setHidden(false);
    await sleep(RETURN);
  }

  async sleep(milliseconds: number): Promise<void> {
    await this.context.clock.fastForward(milliseconds);
  }

  async close(): Promise<void> {
    await this.context.close();
  }

  private async setHidden(isHidden: boolean): Promise<void> {
    await this.page.evaluate(
      (detail) => window.dispatchEvent(new CustomEvent('explorer-view', { detail })),
      isHidden,
    );
  }
}
