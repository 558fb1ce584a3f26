import { startApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import { DateTime } from '#base/dates/date-time';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import {
  at,
  dayOf,
  setUp,
  type SimulatedMedication,
  until,
} from '../../testing/simulated-medication';

const SEEDS = [1, 8];
const ZONES = ['America/Los_Angeles', 'America/New_York', 'Europe/London', 'Europe/Berlin'];

/** What the owner has asked for. */
interface Wish {
  readonly times: readonly number[];
  readonly firstDay: string;
  readonly interval: number;
  readonly end: { readonly doses: number } | { readonly lastDay: string };
}

it('leaves the animal its doses after any sequence of changes', async () => {
  await startApp(null);
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const failures: string[] = [];
  const [first, last] = SEEDS;
  for (let seed = first; seed <= last; seed++) await playSequence(seed, failures);
  expect(failures).toEqual([]);
});

/**
 * Lets an owner live with a medication for a while. What the animal gets is counted from the list alone, day by day,
 * and compared with the owner's wish.
 */
async function playSequence(seed: number, failures: string[]): Promise<void> {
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
  const medication = setUp(times);
  let wish: Wish = { times, firstDay: dayOf(new Date()), interval: 1, end: { doses: 15 } };
  const setUpAt = new Date();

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

    const [today, before] = [dayOf(new Date()), medication.doses()];
    const open = medication.open();
    const isNew = !medication.isRunning();
    if (!isNew && !open.length) break;
    const dialog = medication.openForm();
    const { form, schedule } = dialog;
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
      if (!medication.save(dialog)) fail('refuses an unchanged plan');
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
      [{ startDate: inDays(1) }, { firstDay: dayOf(inDays(1)) }],
      [{ userFrequency: '2' }, { interval: 2 }],
      [{ ...until(dayOf(inDays(days))) }, { end: { lastDay: dayOf(inDays(days)) } }],
    );
    if (isNew) {
      wish = { times, firstDay: today, interval: 1, end: { doses: 15 } };
      form.group.patchValue({
        amountPerAdministration: '1',
        remainingMedicationAmount: '15',
        startDate: new Date(),
        userFrequency: '1',
      });
    }
    form.group.patchValue(changes);
    const word = schedule.changesToday();
    if (!medication.save(dialog)) {
      if (isNew) break;
      continue;
    }
    wish = { ...wish, ...change, times };
    // What hasn't changed keeps its doses, whatever was recorded.
    if (medication.open().join() === open.join()) continue;
    const context = { today, word, setUpAt };
    for (const kind of compare(wish, before, medication.doses(), context)) fail(kind);
  }
  if (travels) await travelTo(ZONES[0]);
}

type Doses = ReturnType<SimulatedMedication['doses']>;

function compare(
  { times, firstDay, interval, end }: Wish,
  before: Doses,
  after: Doses,
  { today, word, setUpAt }: { today: string; word: string; setUpAt: Date },
): string[] {
  const failures: string[] = [];
  const [hadOn, getsOn] = [before, after].map((doses) =>
    Map.groupBy(
      doses.filter(({ state }) => state !== 'not done'),
      ({ date }) => dayOf(date),
    ),
  );
  const lastOpen = after.findLast(({ state }) => state === 'open');
  const lastDay = 'lastDay' in end ? end.lastDay : dayOf(lastOpen?.date ?? 0);

  const noon = new Date(`${today}T12:00`);
  for (let offset = 0; offset < 60; offset++) {
    const date = new Date(noon.getFullYear(), noon.getMonth(), noon.getDate() + offset, 12);
    const day = dayOf(date);
    const [had, gets] = [hadOn.get(day) ?? [], getsOn.get(day) ?? []];
    const used = had.filter(({ state }) => state !== 'open').length;
    const distance = Math.round((+date - +new Date(`${firstDay}T12:00`)) / DAY_MS);
    const isPlanned = distance >= 0 && distance % interval === 0 && day <= lastDay;
    const wanted = isPlanned
      ? new Set(
          times.map(
            (time) => +new Date(date.getFullYear(), date.getMonth(), date.getDate(), 0, time),
          ),
        ).size
      : 0;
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
    // Times before the first plan was set up count as given. On a trip, they can lie on two days.
    const [year, month, date] = firstDay.split('-').map(Number);
    const skipped = [...times, ...times.map((time) => time + interval * 24 * 60)].filter(
      (time) => new Date(year, month - 1, date, 0, time) < setUpAt,
    ).length;
    const taken = after.filter(
      ({ state, date }) => state !== 'not done' && dayOf(date) >= firstDay,
    );
    if (taken.length !== end.doses - skipped) {
      failures.push(`a package of ${end.doses - skipped} gives ${taken.length}`);
    }
  }
  return failures;
}
