/*
 * Specifies what happens to doses when a medication plan is changed, deleted or set anew through
 * its form. A test puts the clock at a moment, sets up a plan against a simulated backend, moves
 * the clock on, records doses, then edits and saves the form and looks at the doses that result.
 * The clock drives everything: a dose is past or still ahead according to the faked date, so the
 * moves of the clock must stay in order between the steps. Expected numbers come from counting
 * tablets or doses, both those given before the reminder existed and those recorded since.
 */
import { goOffline } from '#app/testing/passing-time';
import { startApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import { DAY_MS } from '#base/dates/durations';
import { beginRequest } from '#core/models/shared-state';
import { TimeUnit } from '#core/models/type-identifiers/time-unit';
import {
  at,
  choice,
  dayOf,
  fromToday,
  hourOf,
  hours,
  PATIENT,
  setUp,
  type SimulatedMedication,
  until,
} from '../../testing/simulated-medication';

/**
 * Gives the form values for a course of a fixed length, to be spread among other values. The
 * length becomes text, so lasting(7, TimeUnit.Day) yields '7' with the choice for days.
 */
const lasting = (length: number, unit: TimeUnit) => ({
  planDurationType: 'IN_X_DAYS_WEEKS_MONTH' as const,
  inXDaysWeeksMonth: `${length}`,
  inXDaysWeeksMonthUnit: choice(unit),
});

/** The hours that the form names as changes of today. */
const namedIn = ({ schedule }: ReturnType<SimulatedMedication['openForm']>): string[] =>
  (schedule.changesToday().match(/\d\d(?=:)/g) ?? []).map(String);

describe('changes to a medication plan', () => {
  // The app starts on the real clock, and the date is faked afterwards.
  beforeEach(async () => {
    await startApp(null);
    // With Date alone faked, timers and promises still run for real, so awaited work in the app
    // can finish while the date stands where a test has put it.
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  // Gives back the real clock, so that a faked date does not leak into the next test.
  afterEach(() => vi.useRealTimers());

  // One case of the table below, played on 12 January 2027. Hours are written with two digits and
  // separated by spaces. Fields that are left out take the defaults in the test body.
  interface Row {
    /** "+" stands for given and "-" for not done. Without a sign, a dose that is past is overdue. */
    today: string;
    /**
     * The times entered in the form, which need not all be sent today.
     */
    newTimes: string;
    /**
     * The open doses of the 12th after the save. The same value is expected again after a second,
     * unrelated change.
     */
    sentToday: string;
    /**
     * Time of the change on the 12th, 12:00 by default.
     */
    now?: string;
    /**
     * When the plan was first saved. The default, 06:00 on the 10th, leaves two full days of doses
     * before the change.
     */
    setUpAt?: string;
    /** When the owner got the medicine, unless that was long ago. */
    receivedAt?: string;
    /**
     * The times of the old plan, if they differ from the hours in today. A plan set up at 17:00
     * for 07, 15 and 18 has just the 18:00 dose on its first day.
     */
    timesBefore?: string;
    /**
     * Start date for the form. It is left untouched when this is missing.
     */
    firstDay?: string;
    /**
     * Last day of the course, the 20th by default. With the 12th, a change has no later day on
     * which to show.
     */
    lastDay?: string;
    /** What the form says is dropped and added. */
    named?: string[] | null;
    /**
     * Open doses of the 13th, if they are not simply the new times, or none after the last day.
     */
    tomorrow?: string;
    /**
     * The times that the form shows when it is opened again, if they are not the new times.
     */
    reopened?: string;
  }

  // A new time is sent today only as far as today still lacks a dose. With 08 given and 20 open,
  // the times 13 and 21 send 21 alone, since 13:00 would be an extra dose; with 08 not done, both
  // are sent. With 08 as the day's one given dose, a move to 22 sends nothing until tomorrow. At
  // 13:00, with 08 given and 14 and 20 open, the times 08, 12 and 15 leave 15 and 20: 12:00 has
  // passed, so 20:00 stays as the third dose of the day.
  it.each<Row>([
    { today: '08+ 20', newTimes: '13 21', sentToday: '21', named: ['20', '21'] },
    {
      now: '10:00',
      today: '07 15 23',
      newTimes: '15 22 23',
      sentToday: '22 23',
      named: ['22', '15', '07'],
    },
    { today: '08+ 20-', newTimes: '08 20 22', sentToday: '22', named: ['22'] },
    { today: '08- 20', newTimes: '13 21', sentToday: '13 21', named: ['20', '13', '21'] },
    { today: '08 20', newTimes: '13 21', sentToday: '21', named: ['20', '21', '13', '08'] },
    { today: '08+', newTimes: '08 20', sentToday: '20', named: ['20'] },
    { today: '08+', newTimes: '22', sentToday: '', tomorrow: '22', named: null },
    { now: '18:30', today: '07+ 15+ 23', newTimes: '07 15 18', sentToday: '23', named: null },
    { now: '19:10', today: '08+ 20', newTimes: '07 19', sentToday: '20', named: null },
    { now: '16:00', today: '15+', newTimes: '08 20', sentToday: '20', named: ['20'] },
    { now: '15:00', today: '08+ 20', newTimes: '08 14 21', sentToday: '21', named: ['20', '21'] },
    {
      now: '13:00',
      today: '08+ 14 20',
      newTimes: '08 12 15',
      sentToday: '15 20',
      named: ['14', '15'],
    },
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
      setUpAt: '2027-01-12T07:30',
      today: '08+ 20',
      newTimes: '07 19',
      sentToday: '19',
      named: ['20', '19'],
    },
    {
      setUpAt: '2027-01-12T10:20',
      receivedAt: '2027-01-12T10:05',
      today: '11+ 20',
      newTimes: '08 20',
      sentToday: '20',
      named: null,
    },
    {
      now: '14:20',
      setUpAt: '2027-01-12T10:20',
      receivedAt: '2027-01-12T10:05',
      timesBefore: '08 14 20',
      today: '14+ 20',
      newTimes: '08 15 20',
      sentToday: '20',
      named: null,
    },
    {
      now: '15:00',
      setUpAt: '2027-01-12T10:20',
      receivedAt: '2027-01-12T10:05',
      timesBefore: '08 14 20',
      today: '14+ 20',
      newTimes: '12 20',
      sentToday: '20',
      named: null,
    },
    {
      now: '11:00',
      setUpAt: '2027-01-12T10:20',
      today: '14 20',
      newTimes: '09 20',
      sentToday: '14 20',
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
  ])('has a plan of $today that gets $newTimes send $sentToday', async (row) => {
    const { now = '12:00', today, newTimes, firstDay, lastDay = '2027-01-20' } = row;
    // The clock has to stand at the moment of set-up before the plan is made, as doses before that
    // moment are treated differently.
    at(row.setUpAt ?? '2027-01-10T06:00');
    // A missing firstDay spreads false, which adds no key, and a missing receivedAt stays
    // undefined. Dates written without a zone are read as local time, and toJSON turns the moment
    // into UTC.
    const medication = await setUp(
      hours(row.timesBefore ?? today),
      { ...until(lastDay), ...(firstDay && { startDate: new Date(`${firstDay}T00:00`) }) },
      { treatmentDateUtc: row.receivedAt && new Date(row.receivedAt).toJSON() },
    );
    at(`2027-01-12T${now}`);
    // Brings the doses to the state that the row describes. Those of earlier days are all recorded
    // as given, so that only today can influence the result. The break relies on the doses being
    // in order of date.
    for (const { id, date } of medication.doses()) {
      // The sign stands right behind the two digits of the hour: in "08+ 20", 08 is at 0 and its
      // "+" at 2, while 20 is at 4 and nothing follows it. An hour that is not in the text gives
      // index 1, which is a digit or undefined and so matches neither sign.
      const sign = today[today.indexOf(hourOf(date)) + 2];
      if (dayOf(date) < '2027-01-12') medication.record(id);
      else if (dayOf(date) > '2027-01-12') break;
      else if (sign === '+') medication.record(id);
      else if (sign === '-') medication.record(id, 'not done');
    }

    const dialog = medication.openForm();
    dialog.form.times.reset(hours(newTimes));
    // Compares the hours in the order in which the text names them. A text without hours gives an
    // empty list, which is what null in a row stands for.
    expect(namedIn(dialog)).toEqual(row.named ?? []);
    // A save that is refused gives null, as the cases with too small a package show further down.
    expect(await medication.save(dialog)).not.toBeNull();
    expect(medication.openOn('2027-01-12')).toBe(row.sentToday);
    // Days are compared as text, which works because they are written year first.
    expect(medication.openOn('2027-01-13')).toBe(
      row.tomorrow ?? (lastDay > '2027-01-12' ? newTimes : ''),
    );
    // The form has to show the times of the plan and not what is left of today: where 07, 15 and
    // 18 were chosen and today keeps its 23, it shows 07, 15 and 18.
    const again = medication.openForm();
    expect(again.form.times.times()).toEqual(hours(row.reopened ?? newTimes));

    // A change of the amount alone must not work out today anew from the new times and so send a
    // dose twice or drop one.
    again.form.group.patchValue({ amountPerAdministration: '0.5' });
    await medication.save(again);
    expect(medication.openOn('2027-01-12'), 'after another change').toBe(row.sentToday);
  });

  /** The doses of the day, such as "08 given, 20 open". */
  const dosesOn = (medication: SimulatedMedication, day: string) =>
    medication
      .doses()
      .filter(({ date }) => dayOf(date) === day)
      .map(({ date, state }) => `${hourOf(date)} ${state}`)
      .join(', ');

  // In these cases the clock passes the hour of a dose between the form's announcement and the
  // stored plan.
  describe('saves what the form has said, also when a dose falls due', () => {
    // A 15:00 dose that the new times drop is closed as not done, although it has fallen due in
    // the meantime. If 15 stays among the times, the dose is left overdue for the owner to answer.
    it.each([
      { newTimes: '19 23', expected: '15 not done, 19 open, 23 open' },
      { newTimes: '15 23', expected: '15 overdue, 23 open' },
    ])('before or while the plan is saved, and its times become $newTimes', async (row) => {
      // Two ways to pass 15:00: the button is pressed ten seconds after it and answered at once,
      // or pressed ten seconds before it with 20 seconds of latency, which ends at 15:00:10.
      for (const [pressedAt, latency] of [
        ['15:00:10', 0],
        ['14:59:50', 20_000],
      ] as const) {
        at('2027-01-12T14:00');
        const medication = await setUp(hours('15 23'));
        at('2027-01-12T14:59');
        const dialog = medication.openForm();
        dialog.form.times.reset(hours(row.newTimes));
        // In the row that keeps 15 and 23, this is the only real change, so there is still
        // something to save.
        dialog.form.group.patchValue({ amountPerAdministration: '0.5' });
        // The result is not used. The call makes the form state its changes at 14:59, while the
        // 15:00 dose is still ahead.
        dialog.schedule.changesToday();
        at(`2027-01-12T${pressedAt}`);
        // Set after the plan exists, so that the delay falls on this save and not on the set-up.
        medication.backend.latency = latency;
        await medication.save(dialog);
        expect(dosesOn(medication, '2027-01-12')).toBe(row.expected);
      }
    });

    // The first press fails halfway and the second has to complete the same change, with the 15:00
    // dose closed and no dose doubled.
    it('and the request that closes it succeeds only at the second press', async () => {
      at('2027-01-12T14:00');
      const medication = await setUp(hours('15 23'));
      const dialog = medication.openForm();
      dialog.form.times.reset(hours('19 23'));
      dialog.schedule.changesToday();
      at('2027-01-12T15:00:10');
      // Fails for one call. The next one reaches the real method again, which lets the second
      // press succeed.
      vi.spyOn(medication.backend, 'record').mockImplementationOnce(() => {
        throw new Error('no answer');
      });
      await expect(medication.press(dialog)).rejects.toThrow();
      await medication.press(dialog);
      expect(dosesOn(medication, '2027-01-12')).toBe('15 not done, 19 open, 23 open');
    });

    it('before the first plan is saved', async () => {
      // Ten seconds before the first dose, with an answer that takes twenty: 18:00 passes during
      // the save, and the dose must still appear, as overdue.
      at('2027-01-12T17:59:50');
      const medication = await setUp(hours('18 22'), {}, { latency: 20_000 });
      expect(dosesOn(medication, '2027-01-12')).toBe('18 overdue, 22 open');

      // Once recorded, the dose must survive a later change as given, and must not come back as a
      // second 18:00 dose.
      medication.recordAllDue();
      const dialog = medication.openForm();
      dialog.form.group.patchValue({ amountPerAdministration: '0.5' });
      await medication.save(dialog);
      expect(dosesOn(medication, '2027-01-12')).toBe('18 given, 22 open');
    });
  });

  // Seven tablets, or seven days with one dose each, both make seven doses. The dose that fell due
  // during the first save is one of them.
  it.each([
    ['its package', {}],
    ['a period', lasting(7, TimeUnit.Day)],
  ])(
    'counts a dose once that fell due before the first plan was saved, and %s ends the course',
    async (_, end) => {
      at('2027-01-12T10:59:50');
      const course = { remainingMedicationAmount: '7', ...end };
      const medication = await setUp(hours('11'), course, { latency: 20_000 });
      at('2027-01-13T07:00');
      medication.recordAllDue();
      const dialog = medication.openForm();
      dialog.form.times.reset(hours('12'));
      expect(await medication.save(dialog)).not.toBeNull();
      // doses() holds the given dose as well as the open ones: one of the 12th and six at the new
      // hour. Counting the first one twice would give six in all, and forgetting it eight.
      expect(medication.doses()).toHaveLength(7);
    },
  );

  // What an earlier plan has left behind must not alter the count for a new course. The plan that
  // has ended needs no step of its own, as its last day is the 5th.
  it.each(['nothing', 'a deleted plan', 'a plan that has ended'])(
    'counts what was due before the reminder as given, after %s',
    async (past) => {
      at('2027-01-02T06:00');
      const medication = await setUp(hours('08'), until('2027-01-05'));
      at('2027-01-04T12:00');
      // Empties the backend's own array in place, so that no plan is left at all.
      if (past === 'nothing') medication.backend.plans.length = 0;
      if (past === 'a deleted plan') medication.delete();

      at('2027-01-15T12:00');
      const dialog = medication.openForm();
      dialog.form.group.patchValue({
        amountPerAdministration: '1',
        remainingMedicationAmount: '10',
        startDate: new Date('2027-01-11T00:00'),
        userFrequency: '1',
        planDurationType: 'ENTIRE_PACKAGE',
      });
      await medication.save(dialog);
      // The hours of the 11th to the 15th, five in all, had passed by noon on the 15th, which
      // leaves 10 - 5 = 5 tablets.
      expect(medication.open()).toHaveLength(5);
    },
  );

  // By noon on the 20th, 29 doses have been given: two on each of 14 days and one that morning. A
  // content of 10 cannot be the package they came from, so it counts in full. Without a last day
  // that makes 10 open doses; until the 24th there are 1 + 4 × 2 = 9.
  it.each([
    ['an empty package', { remainingMedicationAmount: '40' }, 10],
    ['a fixed last day', until('2027-01-24'), 9],
  ])('takes a smaller package for a new one in a course until %s', async (_, end, expected) => {
    at('2027-01-06T06:00');
    const medication = await setUp(hours('08 20'), end);
    at('2027-01-20T12:00');
    medication.recordAllDue();
    const dialog = medication.openForm();
    dialog.form.group.patchValue({ remainingMedicationAmount: '10' });
    expect(await medication.save(dialog)).not.toBeNull();
    expect(medication.open()).toHaveLength(expected);
  });

  // The names of the courses are also data: the test reads the number of tablets from their
  // beginning.
  it.each([
    ['14 tablets', '2027-01-10', '08 20', {}],
    ['14 tablets for 7 days', '2027-01-10', '08 20', lasting(7, TimeUnit.Day)],
    ['7 tablets for 7 days', '2027-01-10', '08', lasting(7, TimeUnit.Day)],
    [
      '3 tablets for 3 months',
      '2027-01-31',
      '08',
      { ...lasting(3, TimeUnit.Month), userFrequencyUnit: choice(TimeUnit.Month) },
    ],
  ])(
    'has a dose for each of %s that the owner got between two doses of the first day',
    async (course, day, times, end) => {
      // The plan begins at 10:20, after 08:00 and before 20:00, so its first day has at most the
      // evening dose. For 14 tablets at two a day, the last one therefore falls on the morning of
      // the eighth day.
      at(`${day}T10:20`);
      const received = { treatmentDateUtc: new Date(`${day}T10:05`).toJSON() };
      // parseInt stops at the first character that is not a digit, so "14 tablets for 7 days"
      // gives 14.
      const count = parseInt(course);
      const content = { remainingMedicationAmount: `${count}` };
      const medication = await setUp(hours(times), { ...end, ...content }, received);
      expect(medication.open()).toHaveLength(count);

      // Two changes on successive days show that a mistake in counting does not build up. The new
      // hours 11 and 21 are both ahead at 10:20, unlike 08.
      for (const newTimes of ['08 21', '11 21']) {
        vi.setSystemTime(Date.now() + DAY_MS);
        medication.recordAllDue();
        const dialog = medication.openForm();
        // Keeps as many times a day as the plan had, so that a course with one daily dose is moved
        // and does not grow.
        dialog.form.times.reset(hours(newTimes).slice(0, hours(times).length));
        expect(await medication.save(dialog)).not.toBeNull();
        // Given and open doses together must still equal the tablets.
        expect(medication.doses()).toHaveLength(count);
      }
    },
  );

  // A day without a time arrives as midnight, either in UTC or in the owner's zone: the 12th in
  // Tokyo is 15:00 UTC on the 11th, and in Los Angeles 08:00 UTC on the 12th. None of these may be
  // taken for the hour of the visit.
  it.each([
    ['10:20', 'Europe/London', '2027-01-12T00:00:00.000Z'],
    ['10:20', 'Asia/Tokyo', '2027-01-12T00:00:00.000Z'],
    ['10:20', 'Asia/Tokyo', '2027-01-11T15:00:00.000Z'],
    ['10:20', 'America/Los_Angeles', '2027-01-12T00:00:00.000Z'],
    ['10:20', 'America/Los_Angeles', '2027-01-12T08:00:00.000Z'],
    ['17:20', 'Europe/London', '2027-01-12T00:00:00.000Z'],
    // After 16:00 it is the next day in UTC.
    ['17:20', 'America/Los_Angeles', '2027-01-13T00:00:00.000Z'],
  ])(
    'has a dose for every tablet from %s on in %s when all that is known of the visit is its day, as %s',
    async (setUpAt, zone, treatmentDateUtc) => {
      // The zone has to change before the clock is set, since the times given to at() are local.
      await travelTo(zone);
      for (const end of [{}, lasting(7, TimeUnit.Day)]) {
        // The second round starts here again, after the first has moved the clock to the 13th.
        at(`2027-01-12T${setUpAt}`);
        const course = { remainingMedicationAmount: '21', ...end };
        const medication = await setUp(hours('07 15 23'), course, { treatmentDateUtc });
        // Three doses a day for seven days. Hours that have passed at set-up are not taken off,
        // but made up for at the end of the course.
        expect(medication.open()).toHaveLength(21);

        at('2027-01-13T10:20');
        medication.recordAllDue();
        const dialog = medication.openForm();
        dialog.form.times.reset(hours('07 15 21'));
        await medication.save(dialog);
        expect(medication.doses()).toHaveLength(21);
      }
    },
  );

  // The second reminder, at 10:15, has a 10:00 dose that is already past. Taking it as given,
  // because the visit was on the same day, would leave 13 doses instead of 14.
  it('has a dose for every tablet when a reminder is set anew on the day of a visit without a time', async () => {
    at('2027-01-12T09:00');
    const course = { remainingMedicationAmount: '14' };
    const received = { treatmentDateUtc: '2027-01-12T00:00:00.000Z' };
    const medication = await setUp(hours('20'), course, received);
    at('2027-01-12T09:10');
    medication.delete();
    at('2027-01-12T10:15');
    const dialog = medication.openForm();
    dialog.form.group.patchValue({ ...fromToday(), ...course });
    dialog.form.times.reset(hours('10 20'));
    await medication.save(dialog);
    expect(medication.open()).toHaveLength(14);
  });

  // Today's unconfirmed dose is taken as not given: a reminder too many is better than one too few.
  it.each([
    ['every dose', 7],
    ['no dose', 8],
  ])(
    'goes on with its package after %s was confirmed, and the reminder set anew',
    async (confirmed, left) => {
      // By noon on the 13th, seven doses were due: two on each of three days and one that morning.
      // If all are confirmed, 14 - 7 = 7 are left. If none is, the six of the earlier days still
      // count as given, but not today's, which leaves 8.
      at('2027-01-10T06:00');
      const course = { remainingMedicationAmount: '14', startDate: new Date('2027-01-10T00:00') };
      const medication = await setUp(hours('08 20'), course);
      at('2027-01-13T12:00');
      if (confirmed === 'every dose') medication.recordAllDue();
      medication.delete();
      vi.setSystemTime(Date.now() + 10 * 60_000);
      const dialog = medication.openForm();
      // The later spread wins, so the course keeps its start on the 10th.
      dialog.form.group.patchValue({ ...fromToday(), ...course });
      dialog.form.times.reset(hours('08 20'));
      await medication.save(dialog);
      expect(medication.open()).toHaveLength(left);
    },
  );

  // Three tablets last until the morning of the 11th. With 6 as the new content, 6 - 3 = 3 are
  // left at 21:00. The hour of 20:00 had passed by then without a dose in the plan, and counting
  // it would leave 2.
  it('has a whole new package left on the evening on which the last one has ended', async () => {
    at('2027-01-10T06:00');
    const medication = await setUp(hours('08 20'), { remainingMedicationAmount: '3' });
    at('2027-01-11T21:00');
    medication.recordAllDue();
    const dialog = medication.openForm();
    dialog.form.group.patchValue({ remainingMedicationAmount: '6' });
    await medication.save(dialog);
    expect(medication.open()).toHaveLength(3);
  });

  // What was given stays in the list, and an overdue dose goes away with its reminder. Hours that
  // have passed when the reminder is set anew, such as 11:00 at 11:10, are not asked for.
  it.each([
    ['11T06:00', '08 20', '08', '08 20', '08 given, 20 open'],
    ['11T06:00', '08 20', '', '08 20', '20 open'],
    ['11T06:00', '08 20', '08', '11 21', '08 given, 21 open'],
    ['11T06:00', '08 20', '', '11 21', '21 open'],
    ['12T09:30', '10 20', '10', '08 20', '10 given, 20 open'],
  ])(
    'lets a reminder from %s for %s with "%s" given be deleted and set anew for %s: %s',
    async (setUpAt, times, given, newTimes, expected) => {
      at(`2027-01-${setUpAt}`);
      const medication = await setUp(hours(times));
      at('2027-01-12T10:30');
      for (const { id, date, state } of medication.doses()) {
        // Without any given hours, includes() finds nothing in the empty text and no dose is
        // recorded.
        if (state === 'overdue' && given.includes(hourOf(date))) medication.record(id);
      }
      // Twice on one day.
      for (const deletedAt of ['10:40', '11:20']) {
        at(`2027-01-12T${deletedAt}`);
        medication.delete();
        // The form is filled in half an hour after each deletion, at 11:10 and at 11:50.
        vi.setSystemTime(Date.now() + 30 * 60_000);
        const dialog = medication.openForm();
        dialog.form.group.patchValue(fromToday());
        dialog.form.times.reset(hours(newTimes));
        await medication.save(dialog);
        // Checked in both rounds, because the second deletion meets doses that were recorded under
        // a plan that is already gone.
        expect(dosesOn(medication, '2027-01-12')).toBe(expected);
      }
      expect(medication.openOn('2027-01-13')).toBe(newTimes);

      const dialog = medication.openForm();
      dialog.form.group.patchValue({ amountPerAdministration: '0.5' });
      await medication.save(dialog);
      expect(dosesOn(medication, '2027-01-12')).toBe(expected);
    },
  );

  // At 12:15 the new 13:00 is still ahead, but it stands for the 12:00 dose that was given, so the
  // next one is at 21. In the same way, 21:00 is not sent after a dose at 20:00.
  it.each([
    ['10:00', '07 12 21', '12:05', '07 13 21', '12 given, 21 open'],
    ['10:00', '08 20', '20:05', '08 21', '20 given'],
  ])(
    'does not repeat a dose when a reminder from %s for %s is deleted at %s and set anew for %s',
    async (setUpAt, times, deletedAt, newTimes, expected) => {
      at(`2027-01-12T${setUpAt}`);
      const medication = await setUp(hours(times));
      at(`2027-01-12T${deletedAt}`);
      medication.recordAllDue();
      medication.delete();
      vi.setSystemTime(Date.now() + 10 * 60_000);
      const dialog = medication.openForm();
      dialog.form.group.patchValue(fromToday());
      dialog.form.times.reset(hours(newTimes));
      await medication.save(dialog);
      expect(dosesOn(medication, '2027-01-12')).toBe(expected);
    },
  );

  // At 19:10 both 08:00 and 19:00 have passed, so today keeps its dose at 20. The form must not
  // show that 20 as a time of the plan, even if no later day is left to carry the chosen one.
  it.each([
    ['2027-01-12', '08'],
    ['2027-01-13', '19'],
  ])(
    'shows only the chosen time when today’s dose keeps its old one, and %s is the last day',
    async (lastDay, time) => {
      at('2027-01-10T10:20');
      const medication = await setUp(hours('20'), until(lastDay));
      at('2027-01-12T19:10');
      medication.recordAllDue();
      const dialog = medication.openForm();
      dialog.form.times.reset(hours(time));
      await medication.save(dialog);
      expect(medication.openOn('2027-01-12')).toBe('20');
      expect(medication.openForm().form.times.times()).toEqual(hours(time));
    },
  );

  // Seven days from 10:20 on the 12th end at 10:20 on the 19th. The 08:00 dose of that day is
  // inside the period, and the added 20:00 is not.
  it('ends a period at the hour at which it began, also when a time was added to it', async () => {
    at('2027-01-12T10:20');
    const received = { treatmentDateUtc: new Date('2027-01-12T10:05').toJSON() };
    const medication = await setUp(hours('08'), lasting(7, TimeUnit.Day), received);
    at('2027-01-14T12:00');
    medication.recordAllDue();
    const dialog = medication.openForm();
    dialog.form.times.reset(hours('08 20'));
    await medication.save(dialog);
    expect(['18', '19', '20'].map((day) => medication.openOn(`2027-01-${day}`))).toEqual([
      '08 20',
      '08',
      '',
    ]);
  });

  // Of 14 tablets, those that the owner gave before the reminder are not in the list.
  it.each([
    ['11T10:00', '12T18:30', '12', '20', ['14T12:00 08 20'], 14],
    ['12T17:00', '12T19:45', '12', '08', ['14T12:00 19'], 14],
    ['11T17:00', '12T20:40', '11', '20', ['14T12:00 19 20'], 12],
    ['11T10:00', '12T10:20', '12', '20', ['12T12:00 08 20', '14T12:00 08 21'], 14],
    ['11T10:00', '12T10:20', '12', '08 20', ['12T12:00 20 21', '14T12:00 08 20 21'], 14],
    ['11T10:00', '12T10:20', '12', '08 20', ['12T12:00 20', '14T12:00 08 20'], 13],
  ])(
    'has a dose for every tablet that was got %s, set up %s from the %sth for %s, and changed %j',
    async (visit, setUpAt, firstDay, times, changes, count) => {
      // The row leaves out the year and month. Its first column is the visit, which can be a day
      // before the reminder.
      at(`2027-01-${setUpAt}`);
      const medication = await setUp(
        hours(times),
        { remainingMedicationAmount: '14', startDate: new Date(`2027-01-${firstDay}T00:00`) },
        { treatmentDateUtc: new Date(`2027-01-${visit}`).toJSON() },
      );
      for (const change of changes) {
        // A change is a moment of eight characters, a space, and the new hours: "14T12:00 08 20"
        // is noon on the 14th with 08 and 20.
        at(`2027-01-${change.slice(0, 8)}`);
        medication.recordAllDue();
        const dialog = medication.openForm();
        dialog.form.times.reset(hours(change.slice(9)));
        await medication.save(dialog);
      }
      // Example with 12: the medicine is there from 17:00 on the 11th, and the reminder is set at
      // 20:40 on the 12th. The doses at 20:00 on both days came before the reminder, so 14 - 2 are
      // listed.
      expect(medication.doses()).toHaveLength(count);
    },
  );

  // The plan that was deleted after five minutes must not use up any of the period. For 08 alone,
  // the seven doses run from the 13th to the 19th.
  it.each([
    ['18', '08', 7],
    ['20', '08 20', 14],
  ])(
    'lets a period have its doses when it is set up for %s by mistake, deleted, and set up for %s',
    async (mistake, times, count) => {
      at('2027-01-12T10:40');
      const received = { treatmentDateUtc: new Date('2027-01-12T10:20').toJSON() };
      const course = { ...lasting(7, TimeUnit.Day), remainingMedicationAmount: `${count}` };
      const medication = await setUp(hours(mistake), course, received);
      at('2027-01-12T10:45');
      medication.delete();
      at('2027-01-12T10:50');
      const dialog = medication.openForm();
      dialog.form.group.patchValue({ ...fromToday(), ...course });
      dialog.form.times.reset(hours(times));
      await medication.save(dialog);
      expect(medication.open()).toHaveLength(count);
    },
  );

  // When the reminder is set anew at 14:30, 14:00 on the 12th has passed too, but the dose given
  // at 12:00 already stands for that day. Two given and eight open make 10.
  it('counts a dose once that was given before its reminder was deleted, and set anew for a later hour', async () => {
    at('2027-01-11T06:00');
    const course = { remainingMedicationAmount: '10', startDate: new Date('2027-01-11T00:00') };
    const medication = await setUp(hours('12'), course);
    at('2027-01-12T12:30');
    medication.recordAllDue();
    medication.delete();
    at('2027-01-12T14:30');
    const anew = medication.openForm();
    anew.form.group.patchValue({ ...fromToday(), ...course });
    anew.form.times.reset(hours('14'));
    await medication.save(anew);
    at('2027-01-13T07:00');
    const dialog = medication.openForm();
    dialog.form.times.reset(hours('14 20'));
    await medication.save(dialog);
    expect(medication.doses()).toHaveLength(10);
  });

  // Four days with three doses each had passed at 20:40 on the 12th, so 14 - 12 = 2 are open. With
  // 20 as the content, the same twelve are taken off and 8 remain.
  it('counts what was given before a reminder for the last tablets of a package', async () => {
    at('2027-01-12T20:40');
    const startDate = new Date('2027-01-09T00:00');
    const medication = await setUp(hours('08 14 20'), {
      remainingMedicationAmount: '14',
      startDate,
    });
    expect(medication.open()).toHaveLength(2);
    at('2027-01-12T21:20');
    const dialog = medication.openForm();
    dialog.form.group.patchValue({ remainingMedicationAmount: '20' });
    dialog.form.times.reset(hours('08 14 20'));
    await medication.save(dialog);
    expect(medication.open()).toHaveLength(8);
  });

  // The start date lies a day back this time. The 14 tablets just suffice if the evening of the
  // 12th counts as one dose: 13 more follow, two a day until the 18th and one on the 19th.
  it('accepts a course that is deleted on a later day and entered again as it was', async () => {
    at('2027-01-12T10:20');
    const received = { treatmentDateUtc: new Date('2027-01-12T10:05').toJSON() };
    const course = { ...lasting(7, TimeUnit.Day), remainingMedicationAmount: '14' };
    const medication = await setUp(hours('08 20'), course, received);
    at('2027-01-13T06:00');
    medication.delete();
    at('2027-01-13T06:10');
    const dialog = medication.openForm();
    const startDate = new Date('2027-01-12T00:00');
    dialog.form.group.patchValue({ ...fromToday(), ...course, startDate });
    dialog.form.times.reset(hours('08 20'));
    expect(await medication.save(dialog)).not.toBeNull();
    expect(medication.openOn('2027-01-18')).toBe('08 20');
    expect(medication.openOn('2027-01-19')).toBe('08');
  });

  it('counts the doses of an animal that is marked as dead by mistake', async () => {
    at('2027-01-12T06:00');
    const medication = await setUp(hours('08 20'));
    at('2027-01-12T12:00');
    // The mark is set before the form is opened and taken back after the save, so the whole change
    // is made while the animal counts as dead.
    beginRequest()([{ ...PATIENT, deceased: true }]);
    const dialog = medication.openForm();
    dialog.form.times.reset(hours('13 21'));
    await medication.save(dialog);
    beginRequest()([{ ...PATIENT, deceased: false }]);
    // The same outcome as for a living animal: the overdue 08:00 keeps its place, 21 replaces 20,
    // and 13 would be one dose too many.
    expect(dosesOn(medication, '2027-01-12')).toBe('08 overdue, 21 open');
  });

  // The text follows the current values of the form. Going back to the old amount clears it, and
  // so does recording the dose that was still due.
  it('says that a due dose keeps its amount', async () => {
    at('2027-01-12T06:00');
    const medication = await setUp(hours('08 20'));
    at('2027-01-12T09:00');
    const dialog = medication.openForm();
    const { group } = dialog.form;
    group.patchValue({ amountPerAdministration: '0.5' });
    expect(dialog.schedule.changesToday()).toBe(
      'The new amount applies from the next dose. Still due with the previous amount: 08:00.',
    );
    group.patchValue({ amountPerAdministration: '1' });
    expect(dialog.schedule.changesToday()).toBe('');
    medication.recordAllDue();
    const later = medication.openForm();
    later.form.group.patchValue({ amountPerAdministration: '0.5' });
    expect(later.schedule.changesToday()).toBe('');
  });

  // Both doses of the 14th are given, so the gap begins on the 15th and ends the day before the
  // new start. A gap of one day is written as a single date, not as a range.
  it.each([
    ['18', 'Days without a dose: 15/01/2027 – 17/01/2027.'],
    ['16', 'Days without a dose: 15/01/2027.'],
    ['15', ''],
  ])('names the days that have no dose when it goes on from the %sth', async (day, expected) => {
    at('2027-01-12T06:00');
    const medication = await setUp(hours('08 20'));
    at('2027-01-14T20:30');
    medication.recordAllDue();
    const dialog = medication.openForm();
    dialog.form.group.patchValue({ startDate: new Date(`2027-01-${day}T00:00`) });
    dialog.form.times.reset(hours('08'));
    expect(dialog.schedule.changesToday()).toBe(expected);
  });

  it('saves a time that was added after a save without an answer', async () => {
    at('2027-01-12T06:00');
    const medication = await setUp(hours('08'));
    // Without a plan in the backend, the next save from the form creates one.
    medication.delete();
    at('2027-01-12T07:00');
    const dialog = medication.openForm();
    dialog.form.group.patchValue(fromToday());
    const { backend } = medication;
    // Taken before the spy is put in place, so that the mock can call the real method.
    const replacePlan = backend.replacePlan.bind(backend);
    // The plan is stored and then the answer is lost. The backend has a plan with 08 alone, while
    // the form has seen nothing but an error.
    vi.spyOn(backend, 'replacePlan').mockImplementationOnce((plan) => {
      replacePlan(plan);
      throw new Error('no answer');
    });
    const goOnline = goOffline();
    await expect(medication.press(dialog)).rejects.toThrow();
    goOnline();
    // The retry must not take the stored plan for the finished result, since the form now holds
    // one time more.
    dialog.form.times.reset(hours('08 20'));
    await medication.press(dialog);
    expect(medication.openOn('2027-01-12')).toBe('08 20');
  });

  // Both forms start from the same plan. The other phone saves first, which makes this form's idea
  // of the plan out of date.
  it('replaces the plan of another phone only once the owner has seen it', async () => {
    at('2027-01-12T06:00');
    const medication = await setUp(hours('08'));
    const dialog = medication.openForm();
    dialog.form.times.reset(hours('09'));
    const otherPhone = medication.onPhone('other ');
    const otherDialog = otherPhone.openForm();
    otherDialog.form.times.reset(hours('21'));
    await otherPhone.save(otherDialog);

    // The notice is still loading.
    await expect(medication.press(dialog)).rejects.toThrow();
    await expect(medication.press(dialog)).rejects.toThrow();
    // The refused presses must leave the plan of the other phone as it is.
    expect(medication.openOn('2027-01-12')).toBe('21');
    await medication.save(dialog);
    expect(medication.openOn('2027-01-12')).toBe('09');
  });

  // Doses keep their moment when the zone changes: 08 and 20 in Berlin are 07 and 19 in London.
  // The last day must stay the 14th after the save and not slip by a day through the conversion.
  it('keeps the last day of a plan that is changed one zone to the west', async () => {
    await travelTo('Europe/Berlin');
    at('2027-01-10T06:00');
    const medication = await setUp(hours('08 20'), until('2027-01-14'));
    await travelTo('Europe/London');
    at('2027-01-12T11:00');
    medication.recordAllDue();
    expect(medication.openOn('2027-01-12')).toBe('19');
    const dialog = medication.openForm();
    expect(dialog.form.times.times()).toEqual(hours('07 19'));
    dialog.form.times.reset(hours('07 20'));
    expect(await medication.save(dialog)).not.toBeNull();
    const days = ['2027-01-12', '2027-01-13', '2027-01-14', '2027-01-15'];
    expect(days.map((day) => medication.openOn(day))).toEqual(['20', '07 20', '07 20', '']);
  });

  // 23:00 on the 12th in New York is 05:00 on the 13th in Berlin. The dose now lies after the last
  // day as a date, yet saving without a change must neither be refused nor lose it.
  it('accepts an unchanged plan whose only dose has moved past its last day on a trip', async () => {
    await travelTo('America/New_York');
    at('2027-01-12T20:00');
    const medication = await setUp(hours('23'), until('2027-01-12'));
    await travelTo('Europe/Berlin');
    at('2027-01-13T04:00');
    expect(medication.openOn('2027-01-13')).toBe('05');
    expect(await medication.save(medication.openForm())).not.toBeNull();
    expect(medication.openOn('2027-01-13')).toBe('05');
  });

  describe('set up on the fifth day, when 8 of 42 tablets had been given', () => {
    // Brings the course to 12:20 on the 16th. The medicine came at 10:00 on the 11th, so one dose
    // of that day, six of the next three days and one on the morning of the 15th make 8 before the
    // reminder. Two more are recorded since, which leaves 42 - 10 = 32. Values in changes override
    // those of the course.
    const start = async (
      changes: object = {},
      keeps: SimulatedMedication['backend']['keeps'] = 'nothing',
    ) => {
      at('2027-01-15T09:30');
      const received = { treatmentDateUtc: new Date('2027-01-11T10:00').toJSON(), keeps };
      const course = { remainingMedicationAmount: '42', startDate: new Date('2027-01-11T00:00') };
      const medication = await setUp(hours('08 20'), { ...course, ...changes }, received);
      at('2027-01-16T12:20');
      medication.recordAllDue();
      return medication;
    };

    it('counts them also for a medicine that has been given for years', async () => {
      // With a start in 2020, the count still begins at the visit, as the package did not exist
      // before it.
      const medication = await start({ startDate: new Date('2020-01-01T00:00') });
      expect(medication.open()).toHaveLength(32);
    });

    // Doses given are charged at their old amount, and the rest is divided by the new one. From 1
    // to 2 this is 32 / 2 = 16; from 2 to 1 it is 42 - 10 × 2 = 22.
    it.each([
      ['1', '2', '08 20', {}, 16],
      ['2', '1', '08 20', {}, 22],
      ['1', '1', '08', {}, 32],
      ['1', '1', '08 20', { userFrequency: '2' }, 32],
    ])(
      'goes on with what is left after it changes from %s to %s at %s %j',
      async (before, after, times, changes, expected) => {
        const medication = await start({ amountPerAdministration: before });
        const dialog = medication.openForm();
        dialog.form.group.patchValue({ amountPerAdministration: after, ...changes });
        dialog.form.times.reset(hours(times));
        await medication.save(dialog);
        expect(medication.open()).toHaveLength(expected);
      },
    );

    // After the first change, 32 tablets make 16 doses of 2. Two of these are given by noon on the
    // 17th, so 32 - 4 = 28 single doses remain. The result must not depend on what the backend
    // keeps of a replaced plan.
    it.each(['nothing', 'doses'] as const)(
      'keeps the amount of each day through two changes, where a changed plan keeps its %s',
      async (keeps) => {
        const medication = await start({}, keeps);
        for (const [day, amountPerAdministration, expected] of [
          ['16', '2', 16],
          ['17', '1', 28],
        ] as const) {
          at(`2027-01-${day}T12:20`);
          medication.recordAllDue();
          const dialog = medication.openForm();
          dialog.form.group.patchValue({ amountPerAdministration });
          await medication.save(dialog);
          expect(medication.open()).toHaveLength(expected);
        }
      },
    );

    it('counts a new package once, also in a course until a last day', async () => {
      const medication = await start({ ...until('2027-01-24'), remainingMedicationAmount: '28' });
      // Opens a fresh form for each change, so values from a refused save do not carry over to the
      // next.
      const change = async (changes: object) => {
        const dialog = medication.openForm();
        dialog.form.group.patchValue(changes);
        return medication.save(dialog);
      };
      at('2027-01-17T12:20');
      medication.recordAllDue();
      // A content of 10 is below the 28 of before and the 12 already given, so it is a new
      // package. Until the 21st it has to supply 1 + 4 × 2 = 9 doses.
      await change({ ...until('2027-01-21'), remainingMedicationAmount: '10' });
      expect(medication.open()).toHaveLength(9);
      at('2027-01-19T12:20');
      medication.recordAllDue();
      // Four of the 10 tablets are used by now. The five doses left until the 21st would need 10
      // at twice the amount, and only 6 are there.
      expect(await change({ amountPerAdministration: '2' })).toBeNull();
      // Without the last day, the 6 remaining tablets are given one by one, which also shows that
      // the refused amount was not stored.
      await change({ planDurationType: 'ENTIRE_PACKAGE' });
      expect(medication.open()).toHaveLength(6);
    });

    // Fourteen days have 28 doses. Ten were given with one tablet, and the other 18 need two: 10 +
    // 36 = 46.
    it.each([
      ['46', true],
      ['45', false],
    ])('needs 46 for 14 days with twice the amount, and has %s', async (content, isEnough) => {
      const course = { ...lasting(14, TimeUnit.Day), remainingMedicationAmount: content };
      const medication = await start(course);
      const dialog = medication.openForm();
      dialog.form.group.patchValue({ amountPerAdministration: '2' });
      expect((await medication.save(dialog)) !== null).toBe(isEnough);
    });
  });

  // Six doses are given by noon on the 15th. With 20:00 added, one more follows that day and two
  // on each of the four days until the 19th: 6 + 9 = 15, so 14 is refused.
  it.each([
    ['15', true],
    ['14', false],
  ])(
    'counts what was given when a package of %s has to last for more times',
    async (content, isEnough) => {
      at('2027-01-10T06:00');
      const medication = await setUp(hours('08'), until('2027-01-19'));
      at('2027-01-15T12:00');
      medication.recordAllDue();
      const dialog = medication.openForm();
      dialog.form.group.patchValue({ remainingMedicationAmount: content });
      dialog.form.times.reset(hours('08 20'));
      expect((await medication.save(dialog)) !== null).toBe(isEnough);
    },
  );
});
