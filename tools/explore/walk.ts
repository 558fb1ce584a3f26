import type { Browser, Page } from '@playwright/test';
import type { Faults } from '../../demo/world/faults.ts';
import { DEMO_PASSWORD } from '../../demo/data/owners.ts';
import { Backend } from './backend.ts';
import { Chance } from './chance.ts';
import { Device } from './device.ts';
import { STEPS } from './steps.ts';

const OWNERS = ['emma@example.org', 'anna@example.org'];
const PAGES = ['user-dashboard', 'assignments', 'appointment', 'finances'];
const API_VERSION = { 'api-version': '15' };
const ANY_ID = '00000000-0000-4000-8000-000000000000';

export interface Report {
  readonly steps: readonly string[];
  readonly problems: readonly string[];
}

/** One owner on the way through the product, with a backend and a clock of their own. */
export class Walk {
  readonly backend: Backend;
  hasFaults = false;
  private readonly problems: string[] = [];
  private readonly browser: Browser;
  private readonly email: string;
  private readonly devices: Device[] = [];
  private current = 0;

  private constructor(browser: Browser, backend: Backend, email: string) {
    this.browser = browser;
    this.backend = backend;
    this.email = email;
  }

  static async take(browser: Browser, seed: number, length: number): Promise<Report> {
    const chance = new Chance(`${seed}`);
    const hour = chance.oneOf('hour', [7, 12, 18, 23]);
    const start = new Date(2027, 0, chance.between('day', 1, 365), hour, 10);
    const walk = new Walk(
      browser,
      await Backend.start(start.getTime()),
      chance.oneOf('owner', OWNERS),
    );
    const steps = [`${start.toString().slice(0, 21)}, as ${walk.email}`];
    try {
      await walk.changeDevice();
      for (let number = 1; number <= length; number++) {
        const step = await walk.step(new Chance(`${seed} ${number}`));
        steps.push(`${number}. ${step}`);
      }
      await walk.check();
    } catch (error) {
      walk.problems.push(`the walk broke off: ${String(error)}`);
    } finally {
      await Promise.all(walk.devices.map((device) => device.close()));
      await walk.backend.stop();
    }
    return { steps, problems: walk.problems };
  }

  get device(): Device {
    return this.devices[this.current];
  }

  get deviceName(): string {
    return ['first', 'second'][this.current];
  }

  get page(): Page {
    return this.device.page;
  }

  async changeDevice(): Promise<void> {
    if (this.devices.length) {
      await this.device.hide();
      this.current = 1 - this.current;
    }
    if (this.devices[this.current]) await this.device.show();
    else await this.logIn();
  }

  async leaveFor(time: number): Promise<void> {
    await this.device.hide();
    this.backend.putForward(time);
    for (const device of this.devices) await device.sleep(time);
    await this.device.show();
  }

  async setFaults(faults: Partial<Faults>): Promise<void> {
    await this.page.request.post('demo/control', { data: faults });
    this.hasFaults = Object.keys(faults).length > 0;
  }

  /** The links in the owner's e-mails and on the practices' web sites. */
  async links(): Promise<{ name: string; hash: string }[]> {
    const html = await (await this.page.request.get('demo/mailbox')).text();
    const [mails, practices] = html.split('<h2>');
    const own = mails.split('<li>').filter((mail) => mail.includes(`To ${this.email},`));
    return [...own, practices].flatMap((part) =>
      [...part.matchAll(/href="\.\.\/(#[^"]+)">([^<]+)/g)].map(([, hash, text]) => ({
        name: `${text} (${hash.split('/').at(-1)?.split('?')[0]})`,
        hash: hash.replaceAll('&amp;', '&'),
      })),
    );
  }

  private async step(chance: Chance): Promise<string> {
    const order = [...STEPS];
    const isInDialog = (await this.page.getByRole('dialog').count()) > 0;
    for (;;) {
      const step = chance.pick(order, ({ weight, leaves }) =>
        leaves && isInDialog ? weight / 5 : weight,
      );
      if (!step) return 'nothing to do';
      const done = await step
        .run(this, chance)
        .catch((error: unknown) => `${step.name}: ${String(error).split('\n')[0]}`);
      if (done) {
        if (chance.happens('hasty', 0.3)) return `${done}, and at once:`;
        await this.device.settle();
        return done;
      }
      // One that finds nothing to do leaves its turn to another.
      order.splice(order.indexOf(step), 1);
    }
  }

  private async logIn(): Promise<void> {
    const device = await Device.start(this.browser, this.backend);
    this.devices[this.current] = device;
    const login = await device.page.request.post('api/account/login', {
      headers: API_VERSION,
      data: { email: this.email, password: DEMO_PASSWORD, clientId: ANY_ID, whiteLabelId: ANY_ID },
    });
    const { token } = (await login.json()) as { token: string };
    await device.page.goto('demo/control');
    await device.page.evaluate((value) => localStorage.setItem('token', value), token);
    await device.page.goto('#/dashboard');
    await device.settle();
  }

  /** Reloads the page, after which it must show what it showed before. */
  async reload(): Promise<void> {
    const isComparable =
      !this.hasFaults &&
      this.page.url().includes('#/dashboard') &&
      !(await this.page.getByRole('dialog').count());
    const before = isComparable ? await this.device.read() : undefined;
    await this.page.reload();
    if (before !== undefined) await this.expectPage(before);
  }

  private async expectPage(before: string): Promise<void> {
    const difference = await this.device.differenceFrom(before);
    if (difference) this.problems.push(`${this.page.url()} changes by a reload: ${difference}`);
  }

  private async open(path: string): Promise<void> {
    await this.page.evaluate((name) => (location.hash = `#/dashboard/${name}`), path);
  }

  private async check(): Promise<void> {
    await this.setFaults({});
    await this.device.hide();
    await this.device.show();
    await this.reload();
    const texts = new Map<string, string>();
    for (const path of PAGES) {
      await this.open(path);
      texts.set(path, await this.device.read());
    }
    await this.page.reload();
    for (const [path, text] of texts) {
      await this.open(path);
      await this.expectPage(text);
    }
    const findings = await this.page.request.get('demo/findings');
    this.problems.unshift(
      ...((await findings.json()) as string[]),
      ...this.devices.flatMap(({ complaints }) => complaints),
    );
  }
}
