/*
 * Sends one simulated owner through the product by randomly chosen steps and gathers what went
 * wrong. `take` draws the setting from the seed, starts a backend, logs in on a first device, runs
 * the steps and ends with a check that pages read the same after a reload. The steps receive the
 * `Walk` itself and act through its public members, which work on the current one of up to two
 * devices. `changeDevice` has to come first, since `device` and `page` have nothing to give before
 * it.
 */
import type { Browser, Page } from '@playwright/test';
import type { Faults } from '../../demo/world/faults.ts';
import { DEMO_PASSWORD } from '../../demo/data/owners.ts';
import { PatientId } from '../../demo/world/identifiers.ts';
import { Backend } from './backend.ts';
import { Chance } from './chance.ts';
import { Device } from './device.ts';
import { NEWCOMER } from './entries.ts';
import { STEPS } from './steps.ts';

/** The owners, each with a medicine that has a reminder plan. */
const MEDICINES: Readonly<Record<string, Medicine>> = {
  'emma@example.org': { patientId: PatientId.ruby, name: 'Carprofen 50 mg' },
  'anna@example.org': { patientId: PatientId.bello, name: 'Metamizole 500 mg' },
};
/** The first has been invited by a practice. */
const NEWCOMERS = ['tom@example.org', NEWCOMER];
const PAGES = ['user-dashboard', 'assignments', 'appointment', 'finances'];
const ANY_ID = '00000000-0000-4000-8000-000000000000';

interface Medicine {
  readonly patientId: string;
  readonly name: string;
}

interface Link {
  readonly name: string;
  readonly hash: string;
}

export interface Report {
  /** What the owner has brought to its end, such as "booking". */
  readonly results: readonly string[];
  /**
   * The first entry tells the start time, the owner and the world; the numbered steps follow it.
   */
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
  /** The last step has not been waited for: the moment to close, leave or reload what it has begun. */
  private isHasty = false;
  private readonly followed = new Set<string>();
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
    // Days beyond 31 roll over into later months: day 32 becomes 1 February, and 365 is 31
    // December, as 2027 is no leap year.
    const start = new Date(2027, 0, chance.between('day', 1, 365), hour, 10);
    const world = chance.oneOf('system', ['/worlds/walk', '/other-worlds/walk']);
    const walk = new Walk(
      browser,
      await Backend.start(start.getTime(), world),
      chance.oneOf('owner', chance.happens('is new', 0.3) ? NEWCOMERS : Object.keys(MEDICINES)),
    );
    const steps = [`${start.toString().slice(0, 21)}, as ${walk.email}, in ${world}`];
    try {
      await walk.changeDevice();
      if (walk.email === NEWCOMER && chance.happens('comes from a practice', 0.7)) {
        const link = chance.oneOf('practice', await walk.links());
        await walk.follow(link);
        steps.push(`0. follow the link "${link.name}"`);
      }
      for (let number = 1; number <= length; number++) {
        // Each step draws from a `Chance` of its own, made from seed and number: for seed 5, the
        // third gets "5 3". However many draws one step makes, it takes none from the next.
        const step = await walk.step(new Chance(`${seed} ${number}`));
        steps.push(`${number}. ${step}`);
      }
      await walk.check();
    } catch (error) {
      // The error goes into the report instead of rejecting, so the steps taken so far stay
      // readable.
      walk.problems.push(`the walk broke off: ${String(error)}`);
    } finally {
      await Promise.all(walk.devices.map((device) => device.close()));
      await walk.backend.stop();
    }
    const results = walk.devices.flatMap((device) => device.results);
    return { results, steps, problems: walk.problems };
  }

  get device(): Device {
    return this.devices[this.current];
  }

  /** Where both devices meet. */
  get medicine(): Medicine | undefined {
    return MEDICINES[this.email];
  }

  get deviceName(): string {
    return ['first', 'second'][this.current];
  }

  get page(): Page {
    return this.device.page;
  }

  /**
   * The first call finds no device and logs in at index 0. The second hides that one, turns
   * `current` from 0 to 1, finds nothing there and logs in again. Later calls switch between the
   * two.
   */
  async changeDevice(): Promise<void> {
    if (this.devices.length) {
      await this.device.hide();
      this.current = 1 - this.current;
    }
    if (this.devices[this.current]) await this.device.show();
    else await this.logIn();
  }

  /**
   * The time goes to the backend and to each device, also the one not in use, so that none of them
   * lags behind the others.
   */
  async leaveFor(time: number): Promise<void> {
    await this.device.hide();
    this.backend.putForward(time);
    for (const device of this.devices) await device.sleep(time);
    await this.device.show();
  }

  /**
   * `hasFaults` goes by keys, not values: a fault passed as 0 or false still counts, and an empty
   * object resets it.
   */
  async setFaults(faults: Partial<Faults>): Promise<void> {
    await fetch(`${this.backend.url}/demo/control`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify(faults),
    });
    this.hasFaults = Object.keys(faults).length > 0;
  }

  /** The links in the owner's e-mails and on the practices' web sites. */
  async links(): Promise<Link[]> {
    const html = await (await fetch(`${this.backend.url}/demo/mailbox`)).text();
    const [mails, practices] = html.split('<h2>');
    const own = mails
      .split('<li>')
      .filter((mail) => [this.email, NEWCOMER].some((email) => mail.includes(`To ${email},`)));
    // A link to `../#/a/b?x=1&amp;y=2` with the text Open gets the name "Open (b)" and the hash
    // `#/a/b?x=1&y=2`. The ampersand must be unescaped here, because `follow` sets the hash by
    // script, where no HTML parser does it.
    return [...own, practices].flatMap((part) =>
      [...part.matchAll(/href="\.\.\/(#[^"]+)">([^<]+)/g)].map(([, hash, text]) => ({
        name: `${text} (${hash.split('/').at(-1)?.split('?')[0]})`,
        hash: hash.replaceAll('&amp;', '&'),
      })),
    );
  }

  /** The link of the latest e-mail, unless the owner has followed it. */
  async newMail(): Promise<Link | undefined> {
    // `links` keeps the order of the mailbox page and `find` takes the first match, so this counts
    // on the newest mail standing on top. Once that link is followed, older ones are not offered,
    // even if unused.
    const latest = (await this.links()).find(({ hash }) => hash.startsWith('#/email-link'));
    return latest && !this.followed.has(latest.hash) ? latest : undefined;
  }

  async follow({ hash }: Link): Promise<void> {
    this.followed.add(hash);
    await this.page.evaluate((value) => (location.hash = value), hash);
  }

  private async step(chance: Chance): Promise<string> {
    // A copy, since steps that find nothing to do are removed from it below, and `STEPS` must stay
    // whole for the next turn.
    const order = [...STEPS];
    const isUnderWay =
      !this.isHasty &&
      (this.page.url().includes('#/signin') || (await this.page.getByRole('dialog').count()) > 0);
    for (;;) {
      // With a dialog or the sign-in open, a step that leaves has a tenth of its weight, say 0.5
      // instead of 5, so that what was begun is more often carried on.
      const step = chance.pick(order, ({ weight, leaves }) =>
        leaves && isUnderWay ? weight / 10 : weight,
      );
      if (!step) return 'nothing to do';
      // An error becomes the description of the step. As that is not empty, the turn counts as
      // taken and the walk goes on; the failure shows in `steps`, not in `problems`.
      const done = await step
        .run(this, chance)
        .catch((error: unknown) => `${step.name}: ${String(error).split('\n')[0]}`);
      if (done) {
        this.isHasty = chance.happens('hasty', 0.3);
        if (this.isHasty) return `${done}, and at once:`;
        await this.device.settle();
        return done;
      }
      // One that finds nothing to do leaves its turn to another.
      order.splice(order.indexOf(step), 1);
    }
  }

  private async logIn(): Promise<void> {
    await this.setFaults({});
    const login = await fetch(`${this.backend.url}/api/account/login`, {
      method: 'POST',
      headers: { 'api-version': '15', 'content-type': 'application/json' },
      body: JSON.stringify({
        email: this.email,
        password: DEMO_PASSWORD,
        clientId: ANY_ID,
        whiteLabelId: ANY_ID,
      }),
    });
    const { token } = (await login.json()) as { token: string | null };
    const device = await Device.start(this.browser, this.backend, token);
    // Stored before the page is opened, so that `take` still closes the device when `goto` or
    // `settle` fails.
    this.devices[this.current] = device;
    await device.page.goto(token ? '#/dashboard' : '#/signin/sign-up-registration');
    await device.settle();
  }

  /**
   * Reloads the page, after which it must show what it showed before, unless something was typed, opened or leafed
   * through, or could not be loaded.
   */
  async reload(): Promise<void> {
    const passing = this.page
      .getByRole('dialog')
      .or(this.page.locator('main :is(form, kui-carousel, [aria-pressed=true])'))
      .or(this.page.getByRole('button', { name: /Show less|Try again/ }));
    const isComparable =
      !this.hasFaults && this.page.url().includes('#/dashboard') && !(await passing.count());
    const before = isComparable ? await this.device.read() : undefined;
    await this.device.reload();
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
    // The faults have to be off first, because `reload` compares nothing while `hasFaults` is
    // true.
    await this.setFaults({});
    await this.device.hide();
    await this.device.show();
    await this.reload();
    const texts = new Map<string, string>();
    for (const path of PAGES) {
      await this.open(path);
      texts.set(path, await this.device.read());
    }
    // One reload serves all the pages: each was read before it and is opened again after it, when
    // the application has started afresh.
    await this.device.reload();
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
