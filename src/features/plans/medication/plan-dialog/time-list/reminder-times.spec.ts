import { normalizeTimesOfDay, ReminderTimes } from './reminder-times';

function listOf(...dates: string[]) {
  const list = new ReminderTimes();
  list.reset(normalizeTimesOfDay(dates.map((date) => new Date(date))));
  const fields = () => list.items().map(({ field }) => field);
  return { list, fields, texts: () => fields().map(({ value }) => value) };
}

describe('reminder times', () => {
  it.each([
    ['no doses', [], ['08:00']],
    ['doses', ['2027-01-01T20:00', '2027-01-02T08:00', '2027-01-02T20:00'], ['08:00', '20:00']],
    ['a dose that the clocks moved', ['2027-03-13T02:30', '2027-03-14T02:30'], ['02:30']],
    ['doses an hour apart', ['2027-01-01T02:30', '2027-01-01T03:30'], ['02:30', '03:30']],
  ])('starts from %s', (_, dates, expected) => {
    expect(listOf(...dates).texts()).toEqual(expected);
  });

  it('adds an hour after the last time, also across midnight', () => {
    const { list, texts } = listOf('2027-01-01T08:00', '2027-01-01T23:30');
    list.addReminder();
    expect(texts()).toEqual(['08:00', '23:30', '00:30']);
    expect(list.times()).toEqual([480, 1410, 30]);
  });

  it('is invalid while an added time is there twice', () => {
    const { list, fields, texts } = listOf('2027-01-01T08:00', '2027-01-01T09:00');
    fields()[1].setValue('07:00');
    list.addReminder();
    expect(texts()).toEqual(['07:00', '08:00', '08:00']);
    expect(fields().map((field) => field.hasError('isNotUnique'))).toEqual([false, true, true]);
    expect(list.isValid()).toBe(false);

    list.removeReminder(1);
    expect([list.isValid(), fields()[1].valid]).toEqual([true, true]);
  });

  it('forgets the time of an emptied field', () => {
    const { list, fields } = listOf('2027-01-01T08:00', '2027-01-01T09:00');
    fields()[0].setValue(null);
    expect([list.times(), list.isValid()]).toEqual([[540], false]);
    fields()[1].setValue('08:00');
    expect(fields()[1].valid).toBe(true);
  });
});
