import { startApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import { DateTime } from '#base/dates/date-time';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import {
  at,
  dayOf,
  fromToday,
  setUp,
  type SimulatedMedication,
  until,
} from '../../testing/simulated-medication';

/** In the last one, both phones leave the same doses, but plan on differently. */
const SEEDS = [...Array.from({ length: 119 }, (_, index) => index + 1), 304_125];
const ZONES = ['America/Los_Angeles', 'America/New_York', 'Europe/London', 'Europe/Berlin'];

/** What the owner has asked for. */
interface Wish {
  readonly times: readonly number[];
  readonly firstDay: string;
  readonly interval: number;
  readonly end: { readonly doses: number } | { readonly lastDay: string };
}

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
  const inDays = (days: number) => {
    const now = new Date();
    return new Date(now.getFullYear(), now.getMonth(), now.getDate() + days);
  };
  const travels = seed % 4 === 0;
  at(`${pick('2027-01-10', '2027-03-12', '2027-11-05')}T${pick('06:00', '17:00', '23:50')}`);

  let times = randomTimes();
  const received = new Date(seed % 2 ? 0 : Date.now() - HOUR_MS);
  const phone = await setUp(times, {}, { treatmentDateUtc: received.toJSON(), keeps });
  const otherPhone = phone.onPhone('other ');
  // Looks without telling the others.
  const medication = phone.onPhone('judge ');
  let wish: Wish = { times, firstDay: dayOf(new Date()), interval: 1, end: { doses: 15 } };
  /** Times of the first day that had passed when the reminder was set up. */
  let unreminded = datesOn(wish.firstDay, times).filter((time) => +time < Date.now());
  /** How many times the plans had that were saved on a day, at most. */
  const timesByDay = new Map([[wish.firstDay, times.length]]);
  const countTimes = (day: string, { length }: readonly number[]) =>
    timesByDay.set(day, Math.max(length, timesByDay.get(day) ?? 0));

  for (let step = 0; step < 20; step++) {
    vi.setSystemTime(Date.now() + Math.floor(random() * pick(1, 10, 20) * HOUR_MS) + MINUTE_MS);
    if (travels && random() < 0.2) await travelTo(pick(...ZONES));
    const fail = (kind: string) =>
      failures.push(`${travels ? 'trip: ' : ''}${kind}; seed ${seed}, step ${step}`);

    if (random() < 0.1) {
      const overdue = medication.doses().filter((dose) => dose.state === 'overdue');
      if (overdue.length) medication.record(pick(...overdue).id, 'not done');
    }
    if (random() < 0.6) medication.recordAllDue();
    const upcoming = medication.doses().filter((dose) => dose.state === 'open');
    if (upcoming.length && random() < 0.05) medication.record(pick(...upcoming.slice(0, 3)).id);
    if (random() < 0.05) {
      medication.delete();
      vi.setSystemTime(Date.now() + 10 * MINUTE_MS);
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

    // The owner checks the times when the form asks for it.
    const known = form.areTimesComplete() ? opened : wish.times;
    const moved = known.with(Math.floor(random() * known.length), pick(12, 18, 21) * 60);
    times = pick([...known], [...new Set(moved)], randomTimes());
    form.times.reset(times);
    const days = pick(0, 1, 3);
    const [changes, change] = pick<[object, Partial<Wish>]>(
      [{}, {}],
      [
        { remainingMedicationAmount: '25', planDurationType: 'ENTIRE_PACKAGE' },
        { end: { doses: 25 } },
      ],
      [
        { remainingMedicationAmount: '5', planDurationType: 'ENTIRE_PACKAGE' },
        { end: { doses: 5 } },
      ],
      [{ startDate: inDays(1) }, { firstDay: dayOf(inDays(1)) }],
      [{ userFrequency: '2' }, { interval: 2 }],
      [{ ...until(dayOf(inDays(days))) }, { end: { lastDay: dayOf(inDays(days)) } }],
    );
    if (isNew) {
      wish = { times, firstDay: today, interval: 1, end: { doses: 15 } };
      form.group.patchValue(fromToday());
    }
    form.group.patchValue(changes);
    const countedAt = new Date();
    dialog.schedule.changesToday();

    // Meanwhile, somebody else in the household looks after the animal.
    let otherWish = wish;
    const [due, act] = [medication.doses(), random()];
    const next = due.filter(({ state }) => state === 'overdue' || state === 'open').slice(0, 3);
    if (act < 0.1 && next.length) medication.record(pick(...next).id, pick('given', 'not done'));
    else if (act < 0.15) medication.delete();
    else if (act < 0.25 && !isNew) {
      const otherDialog = otherPhone.openForm();
      const otherTimes = randomTimes();
      otherDialog.form.times.reset(otherTimes);
      if ((await otherPhone.save(otherDialog)) !== null) {
        otherWish = { ...wish, times: otherTimes };
        countTimes(today, otherTimes);
      }
    }
    const before = medication.doses();
    // The owner takes a while to press "Save", and the request to arrive.
    vi.setSystemTime(Date.now() + pick(0, 0, 1, 20) * MINUTE_MS);
    medication.backend.latency = pick(0, 0, 1, 20) * MINUTE_MS;
    const word = await phone.save(dialog);
    medication.backend.latency = 0;
    if (word === null) {
      if (isNew) break;
      wish = otherWish;
      continue;
    }
    const unrecordedDays = medication.unrecordedDays();
    wish = startPackage({ ...wish, ...change, times }, before, unrecordedDays, today);
    // What hasn't changed keeps its doses, whatever was recorded.
    if (unrecorded(medication.doses()).join() === unrecorded(before).join()) continue;
    if (isNew) {
      // What an earlier plan of today had before it stays.
      const { lastDeletion } = medication.backend;
      const doses = before.filter(({ date }) => dayOf(date) === today);
      const since = findUnsettled(datesOn(today, times), doses).filter(
        (time) => time > lastDeletion && time < countedAt,
      );
      unreminded = [...unreminded, ...since];
      countTimes(today, times);
    }
    const isTooEarly = (time: Date) => time < received;
    const context = { today, word, countedAt, unreminded, timesByDay, isTooEarly, unrecordedDays };
    for (const kind of compare(wish, before, medication.doses(), context)) fail(kind);
    countTimes(today, times);
  }
  if (travels) await travelTo(ZONES[0]);
}

type Doses = ReturnType<SimulatedMedication['doses']>;

const unrecorded = (doses: Doses): Date[] =>
  doses.flatMap(({ date, state }) => (state === 'open' || state === 'overdue' ? date : []));

interface Context {
  readonly today: string;
  /** What the form said of today. */
  readonly word: string;
  readonly countedAt: Date;
  /** What had passed when the reminder was set up. Nobody knows whether it was given. */
  readonly unreminded: readonly Date[];
  readonly timesByDay: ReadonlyMap<string, number>;
  /** Whether the owner didn't have the medicine yet. */
  readonly isTooEarly: (time: Date) => boolean;
  /** Days on which a dose was never recorded, before its reminder was deleted. */
  readonly unrecordedDays: readonly string[];
}

const daysAfter = (day: string, days: number): string => {
  const [year, month, date] = day.split('-').map(Number);
  return dayOf(new Date(year, month - 1, date + days));
};

function datesOn(day: string, times: readonly number[]): Date[] {
  const [year, month, date] = day.split('-').map(Number);
  return times.toSorted((a, b) => a - b).map((time) => new Date(year, month - 1, date, 0, time));
}

/** The times that no dose has settled. One that was given before a deletion settles the nearest time of its day. */
function findUnsettled(times: readonly Date[], doses: Doses): Date[] {
  const settled = doses.filter(({ state }) => state !== 'open');
  const left = times.filter((time) => !settled.some(({ date }) => +date === +time));
  for (const { date, state, isFromBefore } of settled) {
    const isOther = !times.some((time) => +time === +date);
    if (!isFromBefore || state !== 'given' || !isOther) continue;
    takeNearest(left, date);
  }
  return left;
}

function takeNearest(times: Date[], date: Date): Date[] {
  const distances = times.map((time) => Math.abs(+time - +date));
  return times.splice(distances.indexOf(Math.min(...distances)), 1);
}

/** A package that held less than was used since the first day can only be a new one. */
function startPackage(
  wish: Wish,
  before: Doses,
  unrecordedDays: readonly string[],
  today: string,
): Wish {
  const { firstDay, interval, end } = wish;
  if (!('doses' in end)) return wish;
  const usedDays = before
    .filter(({ state }) => /given|overdue/.test(state))
    .map(({ date }) => dayOf(date))
    .concat(unrecordedDays);
  const usedSince = (day: string) => usedDays.filter((used) => used >= day).length;
  if (usedSince(firstDay) <= end.doses) return wish;
  let day = firstDay;
  while (day < today) day = daysAfter(day, interval);
  return { ...wish, firstDay: day, end: { doses: end.doses + usedSince(day) } };
}

function compare(
  { times, firstDay, interval, end }: Wish,
  before: Doses,
  after: Doses,
  { today, word, countedAt, unreminded, timesByDay, isTooEarly, unrecordedDays }: Context,
): string[] {
  const failures: string[] = [];
  const [hadOn, getsOn] = [before, after].map((doses) =>
    Map.groupBy(
      doses.filter(({ state }) => state !== 'not done'),
      ({ date }) => dayOf(date),
    ),
  );
  const lastDay = 'lastDay' in end ? end.lastDay : dayOf(unrecorded(after).at(-1) ?? 0);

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
    } else if (gets.length < wanted && (day < lastDay || 'lastDay' in end)) {
      failures.push('too few doses on a later day');
    }
  }

  if ('doses' in end) {
    let uncounted = unrecordedDays.filter((day) => day >= firstDay).length;
    for (let day = firstDay; day <= today; day = daysAfter(day, interval)) {
      const doses = before.filter(({ date }) => dayOf(date) === day);
      const passed = findUnsettled(datesOn(day, times), doses).filter((time) => time < countedAt);
      // Each that got no dose on that day stands for one time that has passed.
      const withoutDose = Math.max(0, (timesByDay.get(day) ?? 0) - doses.length);
      const due = unreminded.filter((time) => dayOf(time) === day);
      uncounted += passed
        .flatMap((time) => takeNearest(due, time))
        .slice(0, withoutDose)
        .filter((time) => !isTooEarly(time)).length;
    }
    const taken = after.filter(
      ({ state, date }) => state !== 'not done' && dayOf(date) >= firstDay,
    );
    if (taken.length !== end.doses - uncounted) {
      failures.push(`a package of ${end.doses - uncounted} gives ${taken.length}`);
    }
  }
  return failures;
}
