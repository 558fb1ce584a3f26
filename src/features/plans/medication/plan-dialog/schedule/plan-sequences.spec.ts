import { startApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import { DateTime } from '#base/dates/date-time';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import {
  at,
  dayOf,
  receive,
  type SimulatedMedication,
  until,
} from '../../testing/simulated-medication';

/** More of them find rarer faults: 3,000 take some ten minutes. */
const LIVES = 119;
/** In the last one, both phones leave the same doses, but plan on differently. */
const SEEDS = [...Array.from({ length: LIVES }, (_, index) => index + 1), 304_125];
const ZONES = ['America/Los_Angeles', 'America/New_York', 'Europe/London', 'Europe/Berlin'];

/** What the owner has asked for. */
interface Wish {
  readonly times: readonly number[];
  readonly amount: number;
  readonly interval: number;
  readonly firstDay: string;
  /** What the package held on the first day. */
  readonly content: number;
  /** Empty if the course ends with its package. */
  readonly lastDay: string;
}

interface Taken {
  readonly date: Date;
  readonly amount: number;
}

type Doses = ReturnType<SimulatedMedication['doses']>;

// Half a minute here, but longer on a slow or busy machine.
describe('after any sequence of changes', { timeout: 300_000 }, () => {
  beforeEach(async () => {
    await startApp(null);
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  afterEach(() => void vi.useRealTimers());

  it('the animal gets its doses', async () => {
    const failures: string[] = [];
    for (const seed of SEEDS) await playSequence(seed, failures);
    expect(failures).toEqual([]);
  });

  it.each(['doses', 'identifier'] as const)(
    'so it does where a changed plan keeps its %s',
    async (keeps) => {
      const failures: string[] = [];
      for (const seed of SEEDS.slice(0, 30)) await playSequence(seed, failures, keeps);
      // Such a plan doesn't tell which times it had on which day. So its form can ask for them, and its package can end a
      // dose early or late.
      expect(failures.filter((kind) => !/reopens|package/.test(kind))).toEqual([]);
    },
  );
});

/**
 * Lets an owner live with a medication for a while. What the animal gets is counted from the list alone, day by day,
 * and compared with the owner's wish.
 */
async function playSequence(
  seed: number,
  failures: string[],
  keeps: SimulatedMedication['backend']['keeps'] = 'nothing',
): Promise<void> {
  let state = seed * 7919;
  const random = () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
  const pick = <T>(...list: readonly T[]): T => list[Math.floor(random() * list.length)];
  const randomTimes = () => [
    ...new Set(Array.from({ length: pick(1, 2, 3) }, () => pick(0, 2.5, 7, 8, 15, 19, 23) * 60)),
  ];
  const travels = seed % 4 === 0;
  at(`${pick('2027-01-10', '2027-03-12', '2027-11-05')}T${pick('06:00', '17:00', '23:50')}`);

  const received = new Date(pick(0, Date.now() - HOUR_MS, Date.now() - 2.4 * DAY_MS));
  const phone = receive({ treatmentDateUtc: received.toJSON(), keeps });
  const otherPhone = phone.onPhone('other ');
  // Looks without telling the others.
  const medication = phone.onPhone('judge ');
  let wish: Wish = { times: [], amount: 1, interval: 1, firstDay: '', content: 0, lastDay: '' };
  /** What counts as given, but isn't in the list. */
  let presumed: readonly Taken[] = [];
  /** How the reminder was set up, until it has asked for a dose. */
  let setUp: SetUp | undefined;
  /** The day on which the reminder was set up, and how many times the plans had that were saved then, at most. */
  let setUpDay = { day: '', times: 0 };
  const countTimes = (day: string, { length }: readonly number[]) => {
    if (day === setUpDay.day) setUpDay = { day, times: Math.max(length, setUpDay.times) };
  };
  const checkSetUp = () => {
    const hasAsked = ({ state, isFromBefore }: Doses[number]) => state !== 'open' && !isFromBefore;
    if (medication.doses().some(hasAsked)) setUp = undefined;
  };
  const deleteReminder = () => {
    checkSetUp();
    // What was never confirmed on its last day counts as not given.
    const today = dayOf(new Date());
    const overdue = medication.doses().filter(({ state }) => state === 'overdue');
    presumed = [...presumed, ...overdue.filter(({ date }) => dayOf(date) < today)];
    medication.delete();
  };

  for (let step = 0; step < 20; step++) {
    const fail = (kind: string) =>
      failures.push(`${travels ? 'trip: ' : ''}${kind}; seed ${seed}, step ${step}`);
    if (step) {
      vi.setSystemTime(Date.now() + Math.floor(random() * pick(1, 10, 20) * HOUR_MS) + MINUTE_MS);
      if (travels && random() < 0.2) await travelTo(pick(...ZONES));

      if (random() < 0.1) {
        const overdue = medication.doses().filter((dose) => dose.state === 'overdue');
        if (overdue.length) medication.record(pick(...overdue).id, 'not done');
      }
      if (random() < 0.6) medication.recordAllDue();
      const upcoming = medication.doses().filter((dose) => dose.state === 'open');
      if (upcoming.length && random() < 0.05) medication.record(pick(...upcoming.slice(0, 3)).id);
      if (random() < 0.05) {
        deleteReminder();
        vi.setSystemTime(Date.now() + pick(10 * MINUTE_MS, 2 * DAY_MS));
      }
    }

    const today = dayOf(new Date());
    const open = medication.open();
    const isNew = !medication.isRunning();
    if (!isNew && !open.length) break;
    const dialog = phone.openForm();
    const { form } = dialog;
    const opened = form.times.times();
    if (!isNew && form.areTimesComplete()) {
      const sorted = (list: readonly number[]) => list.toSorted((a, b) => a - b).join();
      const isSame = travels
        ? opened.length === wish.times.length
        : sorted(opened) === sorted(wish.times);
      if (!isSame) fail(`reopens with ${opened.join()} in place of ${wish.times.join()}`);
    }
    // The day on which a dose falls can change on a trip.
    const startDate = form.group.value.startDate;
    if (travels && startDate) wish = { ...wish, firstDay: dayOf(startDate) };
    if (!isNew && random() < 0.3) {
      if ((await phone.save(dialog)) === null) fail('refuses an unchanged plan');
      else if (medication.open().join() !== open.join())
        fail('moves the doses of an unchanged plan');
      continue;
    }

    let change: Partial<Wish>;
    if (isNew) {
      change = {
        times: randomTimes(),
        amount: pick(0.5, 1, 2),
        interval: pick(1, 1, 2),
        firstDay: travels ? today : pick(today, wish.firstDay || daysAfter(today, -pick(1, 3, 5))),
        content: pick(15, 30, 42),
        lastDay: pick('', '', daysAfter(today, 5)),
      };
    } else {
      // The owner checks the times when the form asks for it.
      const known = form.areTimesComplete() ? opened : wish.times;
      const moved = known.with(Math.floor(random() * known.length), pick(12, 18, 21) * 60);
      change = {
        times: pick([...known], [...new Set(moved)], randomTimes()),
        ...pick<Partial<Wish>>(
          {},
          { amount: pick(0.5, 1, 2) },
          { content: pick(5, 25, 50), lastDay: '' },
          { firstDay: daysAfter(today, 1) },
          { interval: pick(1, 2) },
          { content: pick(20, 99), lastDay: daysAfter(today, pick(0, 1, 3, 10)) },
        ),
      };
    }
    fill(form, change);
    const countedAt = new Date();
    dialog.schedule.changesToday();

    // Meanwhile, somebody else in the household looks after the animal.
    let otherWish = wish;
    const [due, act] = [medication.doses(), random()];
    const next = due.filter(({ state }) => state === 'overdue' || state === 'open').slice(0, 3);
    if (act < 0.1 && next.length) medication.record(pick(...next).id, pick('given', 'not done'));
    else if (act < 0.15 && !isNew) deleteReminder();
    else if (act < 0.25 && !isNew) {
      const otherDialog = otherPhone.openForm();
      const times = randomTimes();
      otherDialog.form.times.reset(times);
      if ((await otherPhone.save(otherDialog)) !== null) {
        otherWish = { ...wish, times };
        countTimes(today, times);
      }
    }
    const before = medication.doses();
    if (medication.isRunning()) checkSetUp();
    // The owner takes a while to press "Save", and the request to arrive.
    vi.setSystemTime(Date.now() + pick(0, 0, 1, 20) * MINUTE_MS);
    medication.backend.latency = pick(0, 0, 1, 20) * MINUTE_MS;

    const isSetUp = !medication.isRunning();
    let intended: Wish = { ...wish, ...change };
    if (isSetUp) {
      const since = Math.max(+received, medication.lastEnd());
      const last = { since, former: cap(presumed, before, setUpDay) };
      // A reminder that was deleted before it has asked for a dose counts as never set up.
      setUp = { ...last, ...setUp, at: countedAt, times: intended.times, doses: before };
      if (setUpDay.day !== today) setUpDay = { day: today, times: 0 };
      countTimes(today, intended.times);
    }
    const presumedNow = setUp ? presume(setUp, intended) : presumed;

    let word = await phone.save(dialog);
    medication.backend.latency = 0;
    const isRefused = word === null;
    if (isRefused) {
      // Would it have sufficed?
      fill(form, { content: 200 });
      word = await phone.save(dialog);
    }
    if (word === null) {
      if (isNew) break;
      wish = otherWish;
      continue;
    }
    presumed = presumedNow;
    const after = medication.doses();
    const hasChanged = Object.entries(change).some(
      ([key, value]) => key !== 'times' && value !== wish[key as keyof Wish],
    );
    const isSame = unrecorded(after).join() === unrecorded(before).join();

    const settled = before.filter(({ state }) => /given|overdue/.test(state));
    const taken = [...cap(presumed, after, setUpDay), ...settled];
    let left = intended.content - sumSince(intended.firstDay, taken);
    if (left < 0 && !(isSetUp && isRefused)) {
      // It can only be a new package.
      left = intended.content;
      const firstDay = nextDay(intended, today);
      intended = { ...intended, firstDay, content: left + sumSince(firstDay, taken) };
    }
    wish = isRefused ? { ...intended, content: 200 } : intended;
    countTimes(today, intended.times);
    // What hasn't changed keeps its doses, whatever was recorded.
    if (!hasChanged && (isSame || isRefused)) continue;
    const planned = after.filter(({ state }) => state !== 'not done').length - settled.length;
    const suffices = Math.floor(left / intended.amount);
    // Far from home, the doses of a day can count for the day before.
    const tolerance = travels ? 4 : 0;
    if (isRefused && (intended.lastDay ? planned : 1) <= suffices - tolerance) {
      fail('refuses a package that suffices');
    }
    const excess = planned - suffices;
    if (!isRefused && (intended.lastDay ? excess : Math.abs(excess)) > tolerance) {
      fail(`a package for ${suffices} doses gives ${planned}`);
    }
    for (const kind of compare(wish, before, after, today, word)) fail(kind);
  }
  if (travels) await travelTo(ZONES[0]);
}

/** A reminder that hasn't asked for a dose yet. */
interface SetUp {
  /** When the owner got the medicine, or the last reminder ended. */
  readonly since: number;
  readonly at: Date;
  readonly times: readonly number[];
  readonly doses: Doses;
  /** What counted as given before. */
  readonly former: readonly Taken[];
}

function fill(
  { group, times }: ReturnType<SimulatedMedication['openForm']>['form'],
  change: Partial<Wish>,
): void {
  if (change.times) times.reset(change.times);
  group.patchValue({
    ...(change.lastDay && until(change.lastDay)),
    ...(change.lastDay === '' && { planDurationType: 'ENTIRE_PACKAGE' as const }),
    ...(change.amount && { amountPerAdministration: `${change.amount}` }),
    ...(change.interval && { userFrequency: `${change.interval}` }),
    ...(change.firstDay && { startDate: new Date(`${change.firstDay}T00:00`) }),
    ...(change.content && { remainingMedicationAmount: `${change.content}` }),
  });
}

const unrecorded = (doses: Doses): Date[] =>
  doses.flatMap(({ date, state }) => (state === 'open' || state === 'overdue' ? date : []));

const sumSince = (day: string, taken: readonly Taken[]): number =>
  taken.reduce((sum, { date, amount }) => (dayOf(date) >= day ? sum + amount : sum), 0);

const daysAfter = (day: string, days: number): string => {
  const [year, month, date] = day.split('-').map(Number);
  return dayOf(new Date(year, month - 1, date + days));
};

/** The first planned day from today on. */
function nextDay({ firstDay, interval }: Wish, today: string): string {
  let day = firstDay;
  while (day < today) day = daysAfter(day, interval);
  return day;
}

function datesOn(day: string, times: readonly number[]): Date[] {
  const [year, month, date] = day.split('-').map(Number);
  return times.toSorted((a, b) => a - b).map((time) => new Date(year, month - 1, date, 0, time));
}

/** What was due while no reminder ran, with the interval and the amount as they were corrected. */
function presume(
  { since, at: end, times, doses, former }: SetUp,
  { firstDay, interval, amount }: Wish,
): Taken[] {
  const taken = [...former];
  const given = doses.filter(({ state }) => state === 'given');
  const isSkipped = (time: Date) =>
    doses.some(({ state, date }) => state === 'not done' && +date === +time);
  for (let day = firstDay; day <= dayOf(end); day = daysAfter(day, interval)) {
    const left = datesOn(day, times);
    // What was given takes the place of the nearest time.
    for (const { date } of given) if (dayOf(date) === day && left.length) takeNearest(left, date);
    const due = left.filter((time) => +time >= since && time < end && !isSkipped(time));
    taken.push(...due.map((date) => ({ date, amount })));
  }
  return taken;
}

function takeNearest(times: Date[], date: Date): Date[] {
  const distances = times.map((time) => Math.abs(+time - +date));
  return times.splice(distances.indexOf(Math.min(...distances)), 1);
}

/** On the day of the set-up, a time that is moved can stand for one that has passed. */
function cap(
  presumed: readonly Taken[],
  doses: Doses,
  { day, times }: { day: string; times: number },
): Taken[] {
  const isThatDay = ({ date }: Taken) => dayOf(date) === day;
  const listed = doses.filter((dose) => isThatDay(dose) && dose.state !== 'not done');
  let room = times - listed.length;
  return presumed.filter((dose) => !isThatDay(dose) || room-- > 0);
}

function compare(
  { times, firstDay, interval, lastDay: chosenLastDay }: Wish,
  before: Doses,
  after: Doses,
  today: string,
  word: string,
): string[] {
  const failures: string[] = [];
  const [hadOn, getsOn] = [before, after].map((doses) =>
    Map.groupBy(
      doses.filter(({ state }) => state !== 'not done'),
      ({ date }) => dayOf(date),
    ),
  );
  const lastDay = chosenLastDay || dayOf(unrecorded(after).at(-1) ?? 0);

  // As it was before: saving itself marks as not done what the form has dropped and another dose replaces.
  const skipped = new Set(
    before.filter(({ state }) => state === 'not done').map(({ date }) => +date),
  );
  const noon = new Date(`${today}T12:00`);
  for (let offset = 0; offset < 60; offset++) {
    const date = new Date(noon.getFullYear(), noon.getMonth(), noon.getDate() + offset, 12);
    const day = dayOf(date);
    const [had, gets] = [hadOn.get(day) ?? [], getsOn.get(day) ?? []];
    const used = had.filter(({ state }) => state !== 'open').length;
    const distance = Math.round((+date - +new Date(`${firstDay}T12:00`)) / DAY_MS);
    const isPlanned = distance >= 0 && distance % interval === 0 && day <= lastDay;
    const wanted = new Set(
      times
        .map((time) => +new Date(date.getFullYear(), date.getMonth(), date.getDate(), 0, time))
        .filter((time) => isPlanned && !skipped.has(time)),
    ).size;
    if (gets.length > Math.max(wanted, used)) failures.push('too many doses');
    if (new Set(gets.map((dose) => +dose.date)).size < gets.length) failures.push('a dose twice');
    if (day === today) {
      const lost = had.filter((dose) => !gets.some((other) => +other.date === +dose.date));
      if (lost.some((dose) => !word.includes(new DateTime(dose.date).toLocalizedTimeFormat()))) {
        failures.push('a dose of today is dropped without a word');
      }
    } else if (gets.length < wanted && (day < lastDay || chosenLastDay)) {
      failures.push('too few doses on a later day');
    }
  }
  return failures;
}
