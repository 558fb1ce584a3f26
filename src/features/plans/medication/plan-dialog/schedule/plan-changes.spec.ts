import { TestBed } from '@angular/core/testing';
import type { PlanCreateModel } from '#api/plan';
import { startApp } from '#app/testing/start-app';
import { DateTime } from '#base/dates/date-time';
import { HOUR_MS, MINUTE_MS } from '#base/dates/durations';
import { MedicationPlansGroup } from '#core/models/plans/medication-plans-group';
import { PlanModel } from '#core/models/plans/plan-model';
import { PlanType } from '#core/models/type-identifiers/plan-type';
import { TimeUnit } from '#core/models/type-identifiers/time-unit';
import { PlanForm } from '../plan-form';
import { toMedicationDetails, toPlanRequest } from '../plan-request';
import { PlanSchedule } from './plan-schedule';
import { atTime } from './schedule';

const MEDICATION = { text: 'Carprofen' } as Parameters<typeof toPlanRequest>[0];
const choice = (value: string) => ({ label: value, value });
const at = (text: string) => vi.setSystemTime(new Date(text));
const isOn = (day: Date) => (dose: { date: Date }) => +atTime(dose.date, 0) === +atTime(day, 0);

/** Such as "07:00, 15:00" in minutes after midnight. */
const times = (text: string) =>
  text.split(', ').map((time) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3)));

interface StoredPlan extends PlanCreateModel {
  readonly created: Date;
  archived: Date | null;
  readonly recorded: Set<number>;
}

/** The plans of one medication as the backend keeps them, and the form in which their owner changes them. */
class Medication {
  private readonly plans: StoredPlan[] = [];

  /** Every dose in the list, oldest first. */
  doses() {
    const now = new Date();
    return this.load()
      .getAssignments()
      .map((dose) => {
        const [date, isRecorded] = [dose.getDateUtc(), dose.isHandled()];
        return { id: dose.id, date, isSettled: isRecorded || date < now };
      })
      .sort((a, b) => +a.date - +b.date);
  }

  open(): Date[] {
    return this.doses().flatMap(({ date, isSettled }) => (isSettled ? [] : date));
  }

  today(): string {
    const doses = this.doses().filter(isOn(new Date()));
    return doses.map(({ date }) => new DateTime(date).toFormat('HH:mm')).join(', ');
  }

  record(id: string): void {
    const [plan, dose] = id.split('-').map(Number);
    this.plans[plan].recorded.add(dose);
  }

  recordAllDue(): void {
    const due = this.doses().filter(({ date }) => date <= new Date());
    for (const { id } of due) this.record(id);
  }

  openForm() {
    const group = this.load();
    return TestBed.runInInjectionContext(() => {
      const form = new PlanForm();
      const schedule = new PlanSchedule(form, () => group);
      const plan = group.getActivePlan();
      const data = { units: [], routes: [], product: null, latestWeight: undefined };
      form.preload(data, plan, schedule.readSavedTimes());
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
    for (const plan of this.plans) plan.archived ??= created;
    const body = toPlanRequest(MEDICATION, details, doses);
    this.plans.push({ ...body, created, archived: null, recorded: new Set() });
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
            reminders: [{ notified: new Date(dose.dateUtc) <= (archived ?? new Date()) }],
          })),
        }),
    );
    return new MedicationPlansGroup(plans);
  }
}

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

describe('changes to a medication plan', () => {
  beforeEach(async () => {
    await startApp(null);
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  afterEach(() => vi.useRealTimers());

  const TWO_DAYS_AGO = '2027-01-10T06:00';
  const AT_FIVE = '2027-01-12T17:00';
  it.each([
    [TWO_DAYS_AGO, '08:00', '22:00', '08:00', null],
    [TWO_DAYS_AGO, '08:00', '08:00, 20:00', '08:00, 20:00', null],
    [TWO_DAYS_AGO, '07:00, 15:00, 23:00', '07:00, 20:00, 23:00', '07:00, 15:00, 23:00', null],
    [AT_FIVE, '07:00, 15:00, 18:00', '07:00, 15:00, 22:00', '18:00', null],
    [AT_FIVE, '07:00, 15:00, 22:00', '23:00', '23:00', null],
    [TWO_DAYS_AGO, '07:00, 15:00, 23:00', '07:00, 15:00, 18:00', '07:00, 15:00', ['23:00']],
    [TWO_DAYS_AGO, '07:00, 20:00, 23:00', '07:00, 17:00, 22:00', '07:00, 22:00', ['20:00']],
    [TWO_DAYS_AGO, '07:00, 20:00, 23:00', '07:00', '07:00', ['20:00', '23:00']],
  ])(
    'at 18:30, a plan of %s with %s that gets %s has today %s',
    (start, before, after, today, lost) => {
      at(start);
      const medication = setUp(times(before));
      at('2027-01-12T18:30');
      medication.recordAllDue();
      const dialog = medication.openForm();
      dialog.form.times.reset(times(after));
      expect(dialog.schedule.removalWarning().match(/\d\d:\d\d/g)).toEqual(lost);
      expect(medication.save(dialog)).toBe(true);
      expect(medication.today()).toBe(today);
    },
  );

  it('plans only what is still to come when there was no plan', () => {
    at('2027-01-12T18:30');
    expect(setUp(times('07:00, 15:00, 23:00')).today()).toBe('23:00');
  });

  it('waits for the owner to read a warning that came up while the form stood open', () => {
    at(TWO_DAYS_AGO);
    const medication = setUp(times('23:00'));
    at('2027-01-12T18:30');
    const dialog = medication.openForm();
    dialog.form.times.reset(times('19:00'));
    expect(dialog.schedule.removalWarning()).toBe('');
    at('2027-01-12T19:01');
    expect(medication.save(dialog)).toBe(false);
    expect(dialog.schedule.removalWarning()).toContain('23:00');
    expect(medication.save(dialog)).toBe(true);
  });

  const inFourDays = { inXDaysWeeksMonth: '4', inXDaysWeeksMonthUnit: choice(TimeUnit.Day) };
  it.each([
    ['package', {}],
    ['last day', { planDurationType: 'END_DATE', endDate: new Date('2027-03-15T00:00') }],
    ['duration', { planDurationType: 'IN_X_DAYS_WEEKS_MONTH', ...inFourDays }],
  ])('keeps the times and the doses of a plan that ends with its %s', (_, end) => {
    at('2027-03-11T00:00');
    // The first of these is skipped on 14 March, when the clocks go forward.
    const timesOfDay = times('02:30, 15:00, 23:00');
    const medication = setUp(timesOfDay, { ...end });
    for (const now of [
      '2027-03-13T18:30',
      '2027-03-14T18:30',
      '2027-03-15T18:30',
      '2027-03-15T18:31',
    ]) {
      at(now);
      const open = medication.open();
      const dialog = medication.openForm();
      expect(dialog.form.times.times()).toEqual(timesOfDay);
      expect(medication.save(dialog)).toBe(true);
      expect(medication.open()).toEqual(open);
    }
  });

  it('keeps the next dose when a later one was recorded already and its time changes', () => {
    at(TWO_DAYS_AGO);
    const medication = setUp(times('07:00, 15:00, 23:00'));
    at('2027-01-12T14:00');
    medication.recordAllDue();
    const tonight = medication.open()[1];
    medication.record(medication.doses().find(({ date }) => +date === +tonight)?.id ?? '');
    const dialog = medication.openForm();
    dialog.form.times.reset(times('07:00, 15:00, 22:00'));
    expect(medication.save(dialog)).toBe(true);
    expect(medication.today()).toBe('07:00, 15:00, 23:00');
  });

  it('reopens a plan with no more times than it has when they were changed on its last day', () => {
    at('2027-01-10T06:00');
    const lastDay = { planDurationType: 'END_DATE', endDate: new Date('2027-01-11T00:00') };
    const medication = setUp(times('07:00, 19:00'), lastDay);
    at('2027-01-11T10:00');
    medication.recordAllDue();
    const dialog = medication.openForm();
    dialog.form.times.reset(times('08:00, 19:00'));
    expect(medication.save(dialog)).toBe(true);
    expect(medication.openForm().form.times.times()).toEqual(times('08:00, 19:00'));
  });

  it('leaves the doses right after any sequence of changes', () => {
    for (let seed = 1; seed <= 15; seed++) {
      let state = seed * 7919;
      const random = () => (state = (state * 48_271) % 2_147_483_647) / 2_147_483_647;
      const pick = <T>(...list: readonly T[]): T => list[Math.floor(random() * list.length)];
      const randomTimes = () => [
        ...new Set(Array.from({ length: pick(1, 2, 3) }, () => pick(0, 7, 8, 15, 19, 23) * 60)),
      ];
      at(`${pick('2027-01-10', '2027-03-12', '2027-11-05')}T${pick('06:00', '17:00', '23:50')}`);
      const medication = setUp(randomTimes());

      for (let step = 0; step < 20; step++) {
        vi.setSystemTime(Date.now() + Math.floor(random() * pick(1, 10, 20) * HOUR_MS) + MINUTE_MS);
        if (random() < 0.6) medication.recordAllDue();
        if (random() < 0.1) medication.record(pick(...medication.doses()).id);
        const open = medication.open();
        if (!open.length) break;

        const dialog = medication.openForm();
        const opened = dialog.form.times.times();
        if (random() < 0.4) {
          expect(medication.save(dialog), `seed ${seed}`).toBe(true);
          expect(medication.open(), `seed ${seed}`).toEqual(open);
          continue;
        }
        const valuesOf = () =>
          JSON.stringify([dialog.form.times.times().toSorted(), dialog.form.group.getRawValue()]);
        const unchanged = valuesOf();
        const moved = opened.with(Math.floor(random() * opened.length), pick(12, 18, 21) * 60);
        const next = pick(opened, [...new Set(moved)], randomTimes());
        dialog.form.times.reset(next);
        dialog.form.group.patchValue(
          pick<object>(
            {},
            { remainingMedicationAmount: '25' },
            { startDate: atTime(new Date(), 24 * 60) },
            { userFrequency: pick('1', '2') },
            { planDurationType: 'END_DATE', endDate: atTime(new Date(), pick(0, 24, 72) * 60) },
          ),
        );
        const settled = medication.doses().filter(({ isSettled }) => isSettled);
        if (valuesOf() === unchanged || !medication.save(dialog)) continue;
        const doses = medication.doses();
        for (const day of medication.open()) {
          const limit = Math.max(next.length, settled.filter(isOn(day)).length);
          expect(doses.filter(isOn(day)).length, `seed ${seed}`).toBeLessThanOrEqual(limit);
        }
      }
    }
  });
});
