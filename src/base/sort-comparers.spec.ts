import { compareByDistance } from './distance';
import { SortComparers } from './sort-comparers';

describe('comparers', () => {
  it('puts the newest first', () => {
    const [yesterday, today] = ['2025-03-09T10:00:00Z', '2025-03-10T10:00:00Z'];
    const sorted = [{ timeStampUtc: yesterday }, { timeStampUtc: today }].sort(
      SortComparers.byDate,
    );
    expect(sorted[0].timeStampUtc).toBe(today);
  });

  it('orders treatments by local day, then by text', () => {
    const treatment = (day: number, hours: number, text: string) => ({
      treatmentDateUtc: new Date(2025, 2, day, hours).toISOString(),
      text,
    });
    const treatments = [treatment(9, 12, 'a'), treatment(10, 1, 'c'), treatment(10, 23, 'ä')];
    const sorted = treatments.sort(SortComparers.byTreatmentDateThenText);
    expect(sorted.map(({ text }) => text)).toEqual(['ä', 'c', 'a']);
  });

  it('leaves elements without a sort order alone', () => {
    expect(SortComparers.bySortOrder({ sortOrder: 0 }, { sortOrder: 5 })).toBe(0);
    expect(SortComparers.bySortOrder({ sortOrder: 7 }, { sortOrder: 5 })).toBeGreaterThan(0);
  });

  it('puts the nearer practice first', () => {
    const here = { latitude: 52.5, longitude: 13.4 };
    const near = { latitude: 52.51, longitude: 13.42 };
    const far = { latitude: 52.5, longitude: 13.55 };
    expect(compareByDistance(near, far, here)).toBe(-1);
    expect(compareByDistance(near, far, here, 'DESC')).toBe(1);
  });
});
