import { TestBed } from '@angular/core/testing';
import { cdp } from 'vitest/browser';
import type { PlanCreateModel } from '#api/plan';
import { startApp } from '#app/testing/start-app';
import { DateTime } from '#base/dates/date-time';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { PlanModel } from '#core/models/plans/plan-model';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { PlanForm } from '../plan-form';
import { toMedicationDetails, toPlanRequest } from '../plan-request';
import { PlanSchedule } from './plan-schedule';

const MEDICATION = { text: 'Carprofen' } as Parameters<typeof toPlanRequest>[0];
const choice = (value: string) => ({ label: value, value });
const at = (text: string) => vi.setSystemTime(new Date(text));
const dayOf = (date: Date | number) => new DateTime(date).toFormat('YYYY-MM-DD');
const hourOf = (date: Date) => new DateTime(date).toFormat('HH');
/** The hours in a text such as "07+ 15" in minutes after midnight. */
const hours = (text: string) => (text.match(/\d+/g) ?? []).map((hour) => Number(hour) * 60);

async function travelTo(timezoneId: string): Promise<void> {
  const browser = cdp() as unknown as {
    send(command: string, options: { timezoneId: string }): Promise<void>;
  };
  await browser.send('Emulation.setTimezoneOverride', { timezoneId });
}

interface StoredPlan extends PlanCreateModel {
  readonly created: Date;
  archived: Date | null;
  /** By the position of the dose. */
  readonly recorded: Map<number, 'given' | 'not done'>;
}

/** The plans of one medication as the backend keeps them, and the form in which their owner changes them. */
class Medication {
  private readonly plans: StoredPlan[] = [];

  /** Every dose in the owner's list, oldest first. */
  doses() {
    return this.load()
      .getAssignments()
      .flatMap((dose) => {
        const [{ id }, date] = [dose, dose.getDateUtc()];
        if (dose.isHandled()) return { id, date, state: dose.isPerformed() ? 'given' : 'not done' };
        const { archived } = this.plans[Number(id.split('-')[0])];
        if (date < (archived ?? new Date())) return { id, date, state: 'overdue' };
        return archived ? [] : { id, date, state: 'open' };
      })
      .sort((a, b) => +a.date - +b.date);
  }

  open(): Date[] {
    return this.doses().flatMap(({ date, state }) => (state === 'open' ? date : []));
  }

  /** The hours of the doses that are still to come on a day. */
  openOn(day: string): string {
    return this.open()
      .filter((dose) => dayOf(dose) === day)
      .map(hourOf)
      .join(' ');
  }

  isRunning(): boolean {
    return this.plans.some(({ archived }) => !archived);
  }

  record(id: string, result: 'given' | 'not done' = 'given'): void {
    const [plan, dose] = id.split('-').map(Number);
    this.plans[plan].recorded.set(dose, result);
  }

  recordAllDue(): void {
    for (const { id, state } of this.doses()) if (state === 'overdue') this.record(id);
  }

  delete(): void {
    for (const plan of this.plans) plan.archived ??= new Date();
  }

  openForm() {
    const group = this.load();
    return TestBed.runInInjectionContext(() => {
      const form = new PlanForm();
      const schedule = new PlanSchedule(form, () => group);
      const plan = group.getActivePlan();
      form.preload({ units: [], routes: [], product: null, latestWeight: undefined }, group);
      schedule.rememberSaved(plan);
      const choices = { medicationUnit: choice('tablet'), routeOfAdministration: choice('mouth') };
      form.group.patchValue(choices);
      return { form, schedule };
    });
  }

  /** False when the form has nothing to save. */
  save({ form, schedule }: ReturnType<Medication['openForm']>): boolean {
    const doses = schedule.readDosesToSave();
    const details = toMedicationDetails(form, 'medication', false);
    if (!details || !doses.length) return false;
    const created = new Date();
    this.delete();
    const body = toPlanRequest(MEDICATION, details, doses);
    this.plans.push({ ...body, created, archived: null, recorded: new Map() });
    return true;
  }

  private load(): MedicationPlansGroup {
    const plans = this.plans.map(
      ({ assignments, details, created, archived, recorded }, plan) =>
        new PlanModel({
          id: String(plan),
          typeId: PlanType.MedicationPlan,
          createdUtc: created.toJSON(),
          archivedUtc: archived?.toJSON() ?? null,
          additionalDetails: details,
          assignments: assignments.map((dose, index) => ({
            ...dose,
            id: `${plan}-${index}`,
            handled: recorded.has(index),
            performedDateUtc: recorded.get(index) === 'given' ? dose.dateUtc : null,
            reminders: [{ notified: new Date(dose.dateUtc) <= (archived ?? new Date()) }],
          })),
        }),
    );
    return new MedicationPlansGroup(plans);
  }
}

const until = (day: string) => ({
  remainingMedicationAmount: '99',
  planDurationType: 'END_DATE',
  endDate: new Date(`${day}T00:00`),
});

/** One dose at each time of every day, from today until a package of 15 is empty. */
function setUp(timesOfDay: readonly number[], changes: object = {}): Medication {
  const medication = new Medication();
  const dialog = medication.openForm();
  dialog.form.group.patchValue({
    amountPerAdministration: '1',
    remainingMedicationAmount: '15',
    startDate: new Date(),
    userFrequency: '1',
    ...changes,
  });
  dialog.form.times.reset(timesOfDay);
  medication.save(dialog);
  return medication;
}

/** The hours that the form names as changes of today. */
const namedIn = ({ schedule }: ReturnType<Medication['openForm']>): string[] =>
  (schedule.changesToday().match(/\d\d(?=:)/g) ?? []).map(String);

describe('changes to a medication plan', () => {
  beforeEach(async () => {
    await startApp(null);
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  afterEach(async () => {
    vi.useRealTimers();
    await travelTo('America/Los_Angeles');
  });

  interface Row {
    /** "+" stands for given and "-" for not done. Without a sign, a dose that is past is overdue. */
    today: string;
    newTimes: string;
    sentToday: string;
    now?: string;
    setUpAt?: string;
    timesBefore?: string;
    firstDay?: string;
    lastDay?: string;
    /** What the form says is dropped and added. */
    named?: string[] | null;
    tomorrow?: string;
    reopened?: string;
  }

  it.each<Row>([
    { today: '08+ 20', newTimes: '13 21', sentToday: '21', named: ['20', '21'] },
    { today: '08- 20', newTimes: '13 21', sentToday: '13 21', named: ['20', '13', '21'] },
    { today: '08 20', newTimes: '13 21', sentToday: '21', named: ['20', '21'] },
    { today: '08+', newTimes: '08 20', sentToday: '20', named: ['20'] },
    { today: '08+', newTimes: '22', sentToday: '', tomorrow: '22', named: null },
    { now: '18:30', today: '07+ 15+ 23', newTimes: '07 15 18', sentToday: '', named: ['23'] },
    { now: '18:30', today: '07+ 20 23', newTimes: '07', sentToday: '', named: ['20', '23'] },
    {
      now: '18:30',
      setUpAt: '2027-01-12T17:00',
      timesBefore: '07 15 18',
      today: '18+',
      newTimes: '07 15 22',
      sentToday: '',
      named: null,
    },
    {
      lastDay: '2027-01-12',
      today: '07+ 15 23',
      newTimes: '13 15 23',
      sentToday: '15 23',
      named: null,
      reopened: '13 15 23',
    },
    {
      firstDay: '2027-01-13',
      lastDay: '2027-01-13',
      timesBefore: '08',
      today: '',
      newTimes: '07',
      sentToday: '',
      named: null,
      tomorrow: '07',
      reopened: '07',
    },
  ])('has a plan of $today that gets $newTimes send $sentToday', (row) => {
    const { now = '12:00', today, newTimes, firstDay, lastDay = '2027-01-20' } = row;
    at(row.setUpAt ?? '2027-01-10T06:00');
    const medication = setUp(hours(row.timesBefore ?? today), {
      ...until(lastDay),
      ...(firstDay && { startDate: new Date(`${firstDay}T00:00`) }),
    });
    at(`2027-01-12T${now}`);
    for (const { id, date } of medication.doses()) {
      const sign = today[today.indexOf(hourOf(date)) + 2];
      if (dayOf(date) < '2027-01-12') medication.record(id);
      else if (dayOf(date) > '2027-01-12') break;
      else if (sign === '+') medication.record(id);
      else if (sign === '-') medication.record(id, 'not done');
    }

    const dialog = medication.openForm();
    dialog.form.times.reset(hours(newTimes));
    expect(namedIn(dialog)).toEqual(row.named ?? []);
    expect(medication.save(dialog)).toBe(true);
    expect(medication.openOn('2027-01-12')).toBe(row.sentToday);
    expect(medication.openOn('2027-01-13')).toBe(
      row.tomorrow ?? (lastDay > '2027-01-12' ? newTimes : ''),
    );
    expect(medication.openForm().form.times.times()).toEqual(hours(row.reopened ?? newTimes));
  });

  it('keeps the last day of a plan that is changed one zone to the west', async () => {
    await travelTo('Europe/Berlin');
    at('2027-01-10T06:00');
    const medication = setUp(hours('08 20'), until('2027-01-14'));
    await travelTo('Europe/London');
    at('2027-01-12T11:00');
    medication.recordAllDue();
    expect(medication.openOn('2027-01-12')).toBe('19');
    const dialog = medication.openForm();
    expect(dialog.form.times.times()).toEqual(hours('07 19'));
    dialog.form.times.reset(hours('07 20'));
    expect(medication.save(dialog)).toBe(true);
    const days = ['2027-01-12', '2027-01-13', '2027-01-14', '2027-01-15'];
    expect(days.map((day) => medication.openOn(day))).toEqual(['20', '07 20', '07 20', '']);
  });

  it('leaves the animal its doses after any sequence of changes', async () => {
    const failures: string[] = [];
    const [first, last] = SEEDS;
    for (let seed = first; seed <= last; seed++) await playSequence(seed, failures);
    expect(failures).toEqual([]);
  });
});

const SEEDS = [1, 12];
const ZONES = ['America/Los_Angeles', 'America/New_York', 'Europe/London', 'Europe/Berlin'];

/** What the owner has asked for. */
interface Wish {
  readonly times: readonly number[];
  readonly firstDay: string;
  readonly interval: number;
  readonly end: { readonly doses: number } | { readonly lastDay: string };
}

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
  await travelTo(ZONES[0]);
  at(`${pick('2027-01-10', '2027-03-12', '2027-11-05')}T${pick('06:00', '17:00', '23:50')}`);

  let times = randomTimes();
  const medication = setUp(times);
  let wish: Wish = { times, firstDay: dayOf(new Date()), interval: 1, end: { doses: 15 } };
  let setUpAt = new Date();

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
      setUpAt = new Date();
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
}

type Doses = ReturnType<Medication['doses']>;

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
    // Times before the plan was set up count as given. On a trip, they can lie on two days.
    const [year, month, date] = firstDay.split('-').map(Number);
    const skipped = [...times, ...times.map((time) => time + interval * 24 * 60)].filter(
      (time) => new Date(year, month - 1, date, 0, time) < setUpAt,
    ).length;
    const taken = after.filter(
      ({ state, date }) => state !== 'not done' && date >= setUpAt && dayOf(date) >= firstDay,
    );
    if (taken.length !== end.doses - skipped) {
      failures.push(`a package of ${end.doses - skipped} gives ${taken.length}`);
    }
  }
  return failures;
}
