import { startApp } from '#app/testing/start-app';
import { travelTo } from '#app/testing/travel-to';
import {
  at,
  dayOf,
  fromToday,
  hours,
  setUp,
  type SimulatedMedication,
  until,
} from '../../testing/simulated-medication';

interface Row {
  readonly course: string;
  readonly setUpAt: string;
  readonly times: string;
  readonly lastDay?: string;
  readonly keeps?: SimulatedMedication['backend']['keeps'];
  readonly afterwards?: (medication: SimulatedMedication) => Promise<unknown>;
  readonly shown: string;
  /** Whether the form can rely on them, and needn't ask the owner to check. */
  readonly areComplete: boolean;
}

async function change(medication: SimulatedMedication, when: string, times: string) {
  at(when);
  const dialog = medication.openForm();
  dialog.form.times.reset(hours(times));
  dialog.form.group.patchValue({ amountPerAdministration: '0.5' });
  expect(await medication.save(dialog)).not.toBeNull();
}

describe('the times with which a reminder opens', () => {
  beforeEach(async () => {
    await startApp(null);
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it.each<Row>([
    {
      course: 'that began between two of them',
      setUpAt: '2027-01-12T10:20',
      times: '08 20',
      shown: '08 20',
      areComplete: true,
    },
    {
      course: 'whose package ends with a morning',
      setUpAt: '2027-01-12T06:00',
      times: '08 20',
      shown: '08 20',
      areComplete: true,
    },
    {
      course: 'that was changed after a dose of tomorrow was given ahead',
      setUpAt: '2027-01-12T06:00',
      times: '08 20',
      afterwards: async (medication) => {
        const ahead = medication.doses().find(({ date }) => dayOf(date) === '2027-01-13');
        medication.record(ahead?.id ?? '');
        await change(medication, '2027-01-12T07:00', '08 20');
      },
      shown: '08 20',
      areComplete: true,
    },
    {
      course: 'in which the clocks skip one of them',
      setUpAt: '2027-03-12T06:00',
      times: '02 03',
      shown: '02 03',
      areComplete: true,
    },
    {
      course: 'that ends on the day on which the clocks skip one of them',
      setUpAt: '2027-03-10T00:30',
      times: '01 02',
      lastDay: '2027-03-14',
      afterwards: async () => at('2027-03-13T12:00'),
      shown: '01 02',
      areComplete: true,
    },
    {
      course: 'seen abroad, where the clocks change later',
      setUpAt: '2027-03-10T06:00',
      times: '15',
      afterwards: () => travelTo('Europe/Berlin'),
      shown: '00 23',
      areComplete: false,
    },
    {
      course: 'seen abroad, which ends as the clocks change',
      setUpAt: '2027-03-12T06:00',
      times: '15',
      lastDay: '2027-03-14',
      afterwards: () => travelTo('Europe/Berlin'),
      shown: '00',
      areComplete: false,
    },
    {
      course: 'of which only an evening was left',
      setUpAt: '2027-01-12T10:20',
      times: '08 20',
      lastDay: '2027-01-12',
      shown: '08 20',
      areComplete: false,
    },
    {
      course: 'of which only the amount changed on the last day',
      setUpAt: '2027-01-10T06:00',
      times: '08 20',
      lastDay: '2027-01-12',
      afterwards: (medication) => change(medication, '2027-01-12T07:00', '08 20'),
      shown: '08 20',
      areComplete: false,
    },
    {
      course: 'whose last evening kept its time when it moved to the morning',
      setUpAt: '2027-01-10T06:00',
      times: '20',
      lastDay: '2027-01-12',
      afterwards: (medication) => change(medication, '2027-01-12T19:10', '08'),
      shown: '08',
      areComplete: false,
    },
    {
      course: 'whose evening kept its time when both moved on the last day',
      setUpAt: '2027-01-10T06:00',
      times: '14 20',
      lastDay: '2027-01-12',
      afterwards: (medication) => change(medication, '2027-01-12T10:00', '08 12'),
      shown: '08 12',
      areComplete: false,
    },
    {
      course: 'whose evening moved to the morning on the day before its last',
      setUpAt: '2027-01-10T06:00',
      times: '14 20',
      lastDay: '2027-01-13',
      afterwards: (medication) => change(medication, '2027-01-12T10:00', '08 14'),
      shown: '08 14',
      areComplete: false,
    },
    {
      course: 'that was deleted and set up anew with more of them',
      setUpAt: '2027-01-12T06:00',
      times: '20',
      lastDay: '2027-01-12',
      afterwards: async (medication) => {
        medication.delete();
        at('2027-01-12T06:30');
        const dialog = medication.openForm();
        const course: object = { ...fromToday(), ...until('2027-01-12') };
        dialog.form.group.patchValue(course);
        dialog.form.times.reset(hours('14 20'));
        await medication.save(dialog);
      },
      shown: '14 20',
      areComplete: false,
    },
    {
      course: 'whose plan keeps the former doses',
      setUpAt: '2027-01-10T06:00',
      times: '08 20',
      keeps: 'doses',
      afterwards: (medication) => change(medication, '2027-01-14T07:00', '09'),
      shown: '09',
      areComplete: true,
    },
    {
      course: 'whose plan keeps its identifier',
      setUpAt: '2027-01-10T06:00',
      times: '08 20',
      keeps: 'identifier',
      afterwards: (medication) => change(medication, '2027-01-14T07:00', '09'),
      shown: '09',
      areComplete: true,
    },
    {
      course: 'whose plan keeps its identifier, on the last day but one',
      setUpAt: '2027-01-10T06:00',
      times: '20',
      lastDay: '2027-01-15',
      keeps: 'identifier',
      afterwards: (medication) => change(medication, '2027-01-14T07:00', '21'),
      shown: '21',
      areComplete: false,
    },
    {
      course: 'whose plan keeps the former doses, on the day of its change',
      setUpAt: '2027-01-12T17:00',
      times: '18',
      keeps: 'doses',
      afterwards: (medication) => change(medication, '2027-01-13T12:00', '09'),
      shown: '09',
      areComplete: true,
    },
    {
      course: 'whose plan keeps its identifier, on the day of its change',
      setUpAt: '2027-01-10T06:00',
      times: '08 20',
      keeps: 'identifier',
      afterwards: (medication) => change(medication, '2027-01-12T12:00', '08 11'),
      shown: '08 11',
      areComplete: true,
    },
    {
      course: 'whose plan keeps a dose that was given ahead',
      setUpAt: '2027-01-12T06:00',
      times: '08 21',
      keeps: 'doses',
      afterwards: async (medication) => {
        at('2027-01-13T20:40');
        const ahead = medication
          .doses()
          .find(({ date }) => +date === +new Date('2027-01-13T21:00'));
        medication.record(ahead?.id ?? '');
        await change(medication, '2027-01-13T20:45', '08 22');
      },
      shown: '08 22',
      areComplete: true,
    },
  ])('are those of a course $course', async (row) => {
    at(row.setUpAt);
    const end = row.lastDay ? until(row.lastDay) : {};
    const medication = await setUp(hours(row.times), end, { keeps: row.keeps ?? 'nothing' });
    await row.afterwards?.(medication);
    const { form } = medication.openForm();
    expect(form.times.times()).toEqual(hours(row.shown));
    expect(form.areTimesComplete()).toBe(row.areComplete);
  });
});
