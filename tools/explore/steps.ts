/*
 * Defines the steps from which a walk is made, from pressing a control to changing the device. A
 * step acts on the walk or its page and returns what it did in words, or undefined if there was
 * nothing to do. Its random choices are drawn from the chance by name. Pressing and filling in
 * both read the controls that can be reached at the moment, and both press through the same
 * helper, which passes over what is covered.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { HOUR } from '../../demo/world/clock.ts';
import type { Faults } from '../../demo/world/faults.ts';
import { pressBack } from '../../e2e/support/screen.ts';
import type { Chance } from './chance.ts';
import { type Control, controlsOf, pointOf } from './controls.ts';
import { entryFor } from './entries.ts';
import type { Walk } from './walk.ts';

interface Step {
  readonly name: string;
  readonly weight: number;
  /** Rarer in a dialog and on the way to an account, or no booking would ever come to its end. */
  readonly leaves?: true;
  /** Returns what was done in words, or nothing if there was nothing to do. */
  run(walk: Walk, chance: Chance): Promise<string | undefined>;
}

/**
 * "Save" and "09:30" match, but "Save for later" does not.
 */
const CHANGES =
  /^(add|apply|book|change|check in|confirm|create|delete|done|edit|move|next|pay|reserve|save|set reminder|yes)(?! for later| your)|available appointments|^\d\d:\d\d/i;
const CLOSES = /^(back|cancel|close|menu|previous)/i;
/**
 * These would end the walk, lead out of the language that the steps understand, or hold it up with what changes
 * nothing.
 */
const AVOIDED =
  /log out|language|delete account|devices|deutsch|français|nederlands|norsk|search|^(kalmio|privacy policy|terms of use|download|show|hide|zoom .*|page .*)( \(\d+\))?$/i;

/**
 * The order of the checks matters: a switch that is off gets 16 whatever its name. A plain text
 * field gets 0, since it is for fillIn to type into. "Save" gets 16, "Close" 1 and an unlisted
 * name such as "Invoices" 2, so "Save" is eight times as likely as "Invoices".
 */
function weightOf({ name, isOff, field }: Control): number {
  if (isOff) return 16;
  if (AVOIDED.test(name) || (field && !field.opensList)) return 0;
  if (CHANGES.test(name)) return 16;
  return CLOSES.test(name) ? 1 : 2;
}

/** Presses one of the controls. Some can't be reached, because something lies over them. */
async function pressOne(
  { page }: Walk,
  chance: Chance,
  weight: (control: Control) => number,
): Promise<{ readonly name: string; again(): Promise<void> } | undefined> {
  const controls = await controlsOf(page);
  for (;;) {
    const control = chance.pick(controls, weight);
    if (!control) return undefined;
    const point = await pointOf(control);
    if (point) {
      // Repeats the click at the same point, not on the same control. If the first click has
      // opened or moved something, the second meets whatever lies there by then.
      const again = () => page.mouse.click(point.x, point.y);
      await again();
      return { name: control.name, again };
    }
    // Without the covered control, the next draw gives the one that ranks after it, because the
    // numbers depend on names alone. Each turn shortens the list, so the loop ends at the latest
    // when it is empty.
    controls.splice(controls.indexOf(control), 1);
  }
}

async function press(walk: Walk, chance: Chance): Promise<string | undefined> {
  await walk.page.locator(':is(button, a):visible').first().waitFor({ timeout: 20_000 });
  // With 0 for the others, only required fields are filled in. If there were any, that is the
  // whole step, and the button is left for a later one.
  const filled = chance.happens('complete', 0.8) && (await fillIn(walk, chance, 0));
  if (filled) return filled;

  // Without a liking for the main button, hardly any booking would come to its end.
  const goesOn = chance.happens('go on', 0.65);
  // The main buttons share equal weights and all else gets 0. If none of them can be pressed, the
  // choice falls back to all controls by weightOf.
  const pressed =
    (goesOn && (await pressOne(walk, chance, ({ isMain }) => Number(isMain)))) ||
    (await pressOne(walk, chance, weightOf));
  if (!pressed) return undefined;
  if (!chance.happens('twice', 0.15)) return `press "${pressed.name}"`;
  // Nothing waits for the page to settle between the two clicks, so the second can come while the
  // first is still being saved.
  const pause = chance.between('pause', 50, 350);
  await sleep(pause);
  await pressed.again();
  return `press "${pressed.name}" twice within ${pause} ms`;
}

/** Fills in the empty fields that are required, and some of the others. */
async function fillIn(walk: Walk, chance: Chance, others = 0.4): Promise<string | undefined> {
  // Holds each name once looked at, whether filled in or passed over. Without it, a field that
  // stays empty would be found again and again, and the loop would not end.
  const seen = new Set<string>();
  const filled: string[] = [];
  // Looks again after each field, because an entry can add or remove others.
  for (;;) {
    const next = (await controlsOf(walk.page)).find(
      ({ name, field }) => field && !field.value && !AVOIDED.test(name) && !seen.has(name),
    );
    if (!next) break;
    const { name, field, locator } = next;
    seen.add(name);
    if (!field?.isRequired && !chance.happens(`fill in ${name}`, others)) continue;
    if (field?.opensList) {
      // Only this field has a weight, so this press does nothing but open its list.
      await pressOne(walk, chance, (control) => Number(control.name === name));
      await walk.device.settle();
      // Any control may be the item, except fields and what closes the list, and all are equally
      // likely.
      const item = await pressOne(walk, chance, (control) =>
        Number(!control.field && !CLOSES.test(control.name)),
      );
      await walk.device.settle();
      filled.push(`${name}: ${item?.name}`);
    } else {
      // The date is the backend's, which may be ahead of the machine's after the clock has been
      // put forward.
      const entry = entryFor(name, chance, new Date(walk.backend.now));
      await locator.fill(entry);
      filled.push(`${name}: ${entry}`);
    }
  }
  // An empty result is undefined, which tells press to go on to a button.
  return filled.length ? `fill in ${filled.join(', ')}` : undefined;
}

const PATHS = [
  '/api/account*',
  '/api/appointments*',
  '/api/appointments/change',
  '/api/assignment*',
  '/api/onlinepayment',
  '/api/onlinepayment/options',
  '/api/patient*',
  '/api/plan*',
  '/api/self-check-in*',
  '/api/*',
];

interface Fault {
  readonly name: string;
  readonly faults: Partial<Faults>;
}

/** The time in which an owner loses patience. */
const SLOW: Fault = { name: 'slow answers', faults: { delay: 1500 } };

/**
 * Five general faults and two for each of the ten paths make 25. Slow answers are not among them,
 * as they are drawn separately.
 */
const FAULTS: readonly Fault[] = [
  { name: 'no network', faults: { noAnswer: true } },
  { name: 'practices offline', faults: { practiceOffline: true } },
  { name: 'declined cards', faults: { cardDeclined: true } },
  { name: 'payments that need an authentication', faults: { authenticationNeeded: true } },
  { name: 'reservations that expire', faults: { reservationsExpire: true } },
  ...PATHS.flatMap((failingPath) => [
    { name: `refused ${failingPath}`, faults: { failingPath, failingStatus: 503 } },
    {
      name: `a lost answer of ${failingPath}`,
      // A broken connection would let the browser repeat the request by itself, which the application can't prevent.
      faults: { failingPath, failingStatus: 504, lostAnswers: 1 },
    },
  ]),
];

const PAGES = [
  'user-dashboard',
  'assignments',
  'appointment',
  'finances',
  'animals',
  'veterinarians',
];

export const STEPS: readonly Step[] = [
  { name: 'press', weight: 60, run: press },
  { name: 'fill in', weight: 14, run: (walk, chance) => fillIn(walk, chance) },
  {
    name: 'back',
    leaves: true,
    weight: 4,
    async run({ page }) {
      // The entry before the first would be outside of the application.
      if (!(await page.evaluate(() => navigation.canGoBack))) return undefined;
      // Does not wait for the page that it leads to.
      await page.evaluate(() => history.back());
      return 'go back';
    },
  },
  {
    name: 'escape',
    leaves: true,
    weight: 3,
    async run({ page }) {
      await page.keyboard.press('Escape');
      return 'press Escape';
    },
  },
  {
    name: 'Back on a phone',
    leaves: true,
    weight: 4,
    async run({ page }) {
      await pressBack(page);
      return 'press Back on a phone';
    },
  },
  {
    name: 'reload',
    leaves: true,
    weight: 3,
    async run(walk) {
      await walk.reload();
      return 'reload';
    },
  },
  {
    name: 'open',
    leaves: true,
    weight: 3,
    async run({ page }, chance) {
      const path = chance.oneOf('page', PAGES);
      // A change of the hash alone keeps the document, so the application moves on without being
      // loaded anew.
      await page.evaluate((name) => (location.hash = `#/dashboard/${name}`), path);
      return `open ${path}`;
    },
  },
  {
    name: 'medicine',
    leaves: true,
    weight: 12,
    async run({ page, device, medicine }) {
      if (!medicine) return undefined;
      const { patientId, name } = medicine;
      await page.evaluate((id) => (location.hash = `#/dashboard/patient/${id}`), patientId);
      // Each button appears only through the one before it: the card's menu, its entry, then the
      // medicine in the dialog. Hence the wait before each click.
      for (const button of [
        page.locator('kui-button-card').getByRole('button', { name: 'More' }),
        page.locator('kui-context-menu').getByRole('button', { name: 'Medication' }),
        page.getByRole('dialog').getByRole('button', { name }).first(),
      ]) {
        await device.settle();
        await button.click({ timeout: 10_000 });
      }
      return `look at ${name}`;
    },
  },
  {
    name: 'read an e-mail',
    weight: 15,
    async run(walk) {
      const link = await walk.newMail();
      if (!link) return undefined;
      await walk.follow(link);
      return `follow the e-mail "${link.name}"`;
    },
  },
  {
    name: 'follow a link',
    leaves: true,
    weight: 8,
    async run(walk, chance) {
      // Equal weights make every link as likely as the next, and an empty list gives undefined.
      const link = chance.pick(await walk.links(), () => 1);
      if (!link) return undefined;
      await walk.follow(link);
      return `follow the link "${link.name}"`;
    },
  },
  {
    name: 'fault',
    weight: 6,
    async run(walk, chance) {
      // Half of the draws give slow answers. The other half is shared by the 25 faults, so each of
      // them has a chance of 2%.
      const fault = chance.happens('slow', 0.5) ? SLOW : chance.oneOf('fault', FAULTS);
      await walk.setFaults(fault.faults);
      return `from now on: ${fault.name}`;
    },
  },
  {
    name: 'no fault',
    weight: 16,
    async run(walk) {
      // Does nothing while all is well, so its high weight only shortens the time under a fault.
      if (!walk.hasFaults) return undefined;
      await walk.setFaults({});
      return 'from now on: all is well';
    },
  },
  {
    name: 'hours',
    weight: 4,
    async run(walk, chance) {
      const days = chance.happens('days', 0.3) ? chance.between('days', 1, 3) : 0;
      const hours = 24 * days + chance.between('hours', 1, 14);
      await walk.leaveFor(hours * HOUR);
      return `come back after ${hours} hours`;
    },
  },
  {
    name: 'device',
    weight: 6,
    async run(walk) {
      await walk.changeDevice();
      // Read after the change, so the words name the device that is then in use.
      return `take the ${walk.deviceName} device`;
    },
  },
];
