import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { ActivityStreamItemModel } from '#api/activity-stream-records';
import dayjs from '#base/dates/dayjs';
import { LanguageService } from '#i18n/language-service';
import { ActivityStreamService } from '../../contracts/activity-stream-service';
import { provideDemoSession, startDemoSession } from '../../testing/demo-session';
import { DefaultActivityStreamService } from './default-activity-stream-service';

describe('DefaultActivityStreamService', () => {
  const service = () => TestBed.inject(ActivityStreamService);
  const navigate = vi.fn(async () => true);

  beforeEach(() => {
    dayjs.locale('en');
    const translate = (_: string, parameters: { text: string }[]) =>
      parameters.map(({ text }) => text).join(' | ');
    TestBed.configureTestingModule({
      providers: [
        provideDemoSession(),
        { provide: ActivityStreamService, useClass: DefaultActivityStreamService },
        { provide: LanguageService, useValue: { translate } },
        { provide: Router, useValue: { navigate } },
      ],
    });
  });

  it('reads the timeline page by page, of all animals or of one', async () => {
    await startDemoSession();
    const page = await service().getActivities();
    const last = page.activityStreamItems.at(-1);
    const next = await service().getActivities(null, last?.chronologicalId);
    const ids = (items: ActivityStreamItemModel[]) => items.map(({ id }) => id);
    expect(page.activityStreamItems).toHaveLength(page.itemsOnPage);
    expect(ids(next.activityStreamItems)).not.toContain(last?.id);

    const item = page.activityStreamItems.find(({ patientId }) => patientId);
    const ofOne = await service().getActivities(item?.patientId);
    expect(new Set(ofOne.activityStreamItems.map(({ patientId }) => patientId)).size).toBe(1);
    const [again] = (await service().getSpecificItems([item?.id ?? ''])).activityStreamItems;
    expect(again).toEqual(item);
    const { patient } = service().mapToActivityStreamItemViewModelWithPatientOptional(page, again);
    expect(patient?.patientId).toBe(item?.patientId);
  });

  it('dates an item by the device’s clock', () => {
    const createdUtc = new Date(2025, 2, 10, 23, 30).toISOString();
    const view = service().mapToActivityStreamItemViewModel(null, {
      createdUtc,
    } as ActivityStreamItemModel);
    expect(view).toMatchObject({ formattedDateTime: '03/10/2025 | 11:30 PM', patient: null });
  });

  it('opens several items on one page', async () => {
    expect(await service().showActivityStreamItemDetails(['a', 'b'])).toBe(true);
    expect(navigate).toHaveBeenCalledWith([
      '/',
      'dashboard',
      'user-dashboard',
      'timeline-detail',
      'a,b',
    ]);
  });
});
