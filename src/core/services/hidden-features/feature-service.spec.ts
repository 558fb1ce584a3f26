import { TestBed } from '@angular/core/testing';
import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import { CONFIG } from '#base/app-environment';
import { ActivityStreamItemType } from '../../models/type-identifiers/activity-stream-item-type';
import { FeatureService } from './feature-service';

const item = (id: string, type: string) =>
  ({ id, activityStreamItemTypeId: type, veterinarianId: 'v' }) as ActivityStreamItemModel;
const reminder = item('a', ActivityStreamItemType.VaccinationReminder);
const weight = item('b', ActivityStreamItemType.WeightNew);

const withHidden = (...hiddenFeatures: string[]) => {
  TestBed.configureTestingModule({
    providers: [{ provide: CONFIG, useValue: { hiddenFeatures } }],
  });
  return TestBed.inject(FeatureService);
};

it('masks the timeline entries of a hidden feature', () => {
  const features = withHidden('plans', 'unknown');
  const [masked, other] = features.replaceHiddenEntriesWithDummy([reminder, weight]);
  expect(masked).toEqual({
    ...reminder,
    activityStreamItemTypeId: 'disabled-feature',
    veterinarianId: null,
  });
  expect(other).toBe(weight);
  expect(features.filterTimelineEntriesByHiddenFeatures([reminder, weight])).toEqual([weight]);
});

it('leaves the timeline alone when no feature with entries is hidden', () => {
  const features = withHidden('emergency');
  expect(features.isFeatureHidden('emergency')).toBe(true);
  expect(features.isFeatureHidden('plans')).toBe(false);
  expect(features.replaceHiddenEntriesWithDummy([reminder])[0]).toBe(reminder);
});
