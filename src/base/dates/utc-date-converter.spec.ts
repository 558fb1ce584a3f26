import { UtcDateConverter } from './utc-date-converter';

describe('UtcDateConverter', () => {
  it('keeps a birth date on its calendar day, whatever the device’s zone', () => {
    const stored = new Date('2020-03-05T00:00:00.000Z');
    expect(UtcDateConverter.convertBirthDate2UTC(new Date(2020, 2, 5, 23, 30))).toEqual(stored);
    expect(UtcDateConverter.convertUTC2LocalBirthDate(stored.toISOString())).toEqual(
      new Date(2020, 2, 5),
    );
  });

  it('carries a time of day over between UTC and the device’s clock, without milliseconds', () => {
    const local = new Date(2020, 2, 5, 14, 30, 15, 250);
    const utc = UtcDateConverter.convertLocalDate2UTC(local);
    expect(utc).toEqual(new Date('2020-03-05T14:30:15.000Z'));
    expect(UtcDateConverter.convertUTCString2LocalDate('2020-03-05T14:30:15.250Z')).toEqual(
      new Date(2020, 2, 5, 14, 30, 15),
    );
  });

  it('answers null for a missing date', () => {
    expect(UtcDateConverter.convertBirthDate2UTC('')).toBeNull();
    expect(UtcDateConverter.convertUTC2LocalBirthDate(null)).toBeNull();
    expect(UtcDateConverter.convertUTCString2LocalDate(undefined)).toBeNull();
    expect(UtcDateConverter.convertLocalDate2UTC('2020-03-05')).toBeNull();
  });
});
