import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import type { PatientDto } from '#api/patient-records';
import {
  ActivityStreamItemViewModel,
  type ActivityStreamPage,
  ActivityStreamViewModel,
} from './activity-stream-view-model';
import { mergeActivityStream } from './merge-activity-stream';

const item = (id: string, createdUtc: string, text = '') =>
  new ActivityStreamItemViewModel({ id, createdUtc } as ActivityStreamItemModel, text, null);
const page = (patients: Record<string, string>, vet: string) =>
  ({
    referencedPatients: Object.fromEntries(
      Object.entries(patients).map(([id, name]) => [id, { name } as PatientDto]),
    ),
    effectiveFeatures: { featuresPerVet: { [vet]: [] } },
  }) as unknown as ActivityStreamPage;

it('adds a page without repeating what is shown', () => {
  const shown = [item('a', '1', 'shown'), item('b', '1')];
  const timeline = new ActivityStreamViewModel(page({ x: 'old', y: 'kept' }, 'v'), shown);
  const next = page({ x: 'new' }, 'w');
  mergeActivityStream(timeline, next, [item('a', '1', 'again'), item('a', '2'), item('c', '1')]);

  const keys = timeline.activityStreamViewItems.map(({ activityStreamItem, formattedDateTime }) =>
    [activityStreamItem.id, activityStreamItem.createdUtc, formattedDateTime].join(''),
  );
  expect(keys).toEqual(['a1shown', 'b1', 'a2', 'c1']);
  expect(timeline.activityStreamDataModel).toMatchObject({
    referencedPatients: { x: { name: 'new' }, y: { name: 'kept' } },
    effectiveFeatures: { featuresPerVet: { w: [] } },
  });
});

it('keeps generated entries of the same day, which share the empty id', () => {
  const generated = [item('', '1', 'birthday'), item('', '1', 'Christmas')];
  const timeline = new ActivityStreamViewModel(page({}, 'v'), generated);
  mergeActivityStream(timeline, page({}, 'v'), []);
  expect(timeline.activityStreamViewItems).toEqual(generated);
});
