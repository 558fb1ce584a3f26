import { startApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import {
  at,
  dayOf,
  hourOf,
  hours,
  setUp,
  type SimulatedMedication,
  until,
} from '../../testing/simulated-medication';

/** The hours that the form names as changes of today. */
const namedIn = ({ schedule }: ReturnType<SimulatedMedication['openForm']>): string[] =>
  (schedule.changesToday().match(/\d\d(?=:)/g) ?? []).map(String);

describe('changes to a medication plan', () => {
  beforeEach(async () => {
    await startApp(null);
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  afterEach(() => vi.useRealTimers());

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

  it('accepts an unchanged plan whose only dose has moved past its last day on a trip', async () => {
    await travelTo('America/New_York');
    at('2027-01-12T20:00');
    const medication = setUp(hours('23'), until('2027-01-12'));
    await travelTo('Europe/Berlin');
    at('2027-01-13T04:00');
    expect(medication.openOn('2027-01-13')).toBe('05');
    expect(medication.save(medication.openForm())).toBe(true);
    expect(medication.openOn('2027-01-13')).toBe('05');
  });

  it.each([
    ['15', true],
    ['14', false],
  ])(
    'counts what was given when a package of %s has to last for more times',
    (content, isEnough) => {
      at('2027-01-10T06:00');
      const medication = setUp(hours('08'), until('2027-01-19'));
      at('2027-01-15T12:00');
      medication.recordAllDue();
      const dialog = medication.openForm();
      dialog.form.group.patchValue({ remainingMedicationAmount: content });
      dialog.form.times.reset(hours('08 20'));
      expect(medication.save(dialog)).toBe(isEnough);
    },
  );
});
