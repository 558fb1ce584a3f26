import { TestBed } from '@angular/core/testing';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { DialogService } from '#core/contracts/dialog-service';
import { MedicationPlanService } from '#core/contracts/medication-plan-service';
import { PlanModel } from '#core/models/plans/plan-model';
import { ActivityStreamItemType } from '#core/models/type-identifiers/activity-stream-item-type';
import { NOTIFICATION_DIALOGS } from './notification-dialogs';
import { NotificationOpener } from './notification-opener';

class AdministrationDialog {}
class AppointmentDialog {}

describe('opening a notification', () => {
  const plan = new PlanModel({
    id: 'plan',
    createdUtc: '2026-05-01T08:00:00.000Z',
    assignments: [{ id: 'task', dateUtc: '2026-05-02T08:00:00.000Z' }],
  });
  const openDialog = vi.fn();
  const showTimeline = vi.fn();

  const open = async (data: Record<string, string>) => {
    vi.clearAllMocks();
    const opener = TestBed.configureTestingModule({
      providers: [
        NotificationOpener,
        { provide: DialogService, useValue: { open: openDialog } },
        {
          provide: MedicationPlanService,
          useValue: {
            getPlansByIds: async ([id]: string[]) => (id === plan.id ? [plan] : []),
            getMedicationPlansByMedicationIds: async () => [plan],
          },
        },
        {
          provide: ActivityStreamService,
          useValue: {
            getActivities: async (_patient: null, _last: null, groupId: string) => ({
              activityStreamItems: [{ id: `${groupId}-2` }, { id: `${groupId}-1` }],
            }),
            showActivityStreamItemDetails: showTimeline,
          },
        },
        {
          provide: NOTIFICATION_DIALOGS,
          useValue: {
            medicationAdministration: async () => AdministrationDialog,
            appointmentProcess: async () => AppointmentDialog,
          },
        },
      ],
    }).inject(NotificationOpener);
    await opener.open({ id: '1', data });
  };

  const reminder = {
    activityStreamItemTypeId: ActivityStreamItemType.MedicationAssignmentReminder,
    'assignment.Id': 'task',
  };
  const concluded = { activityStreamItemTypeId: ActivityStreamItemType.MedicationPlanConcluded };

  it('asks for the medication of a reminder', async () => {
    await open({ ...reminder, 'assignment.PlanId': 'plan' });
    const [dialog, inputs] = openDialog.mock.lastCall ?? [];
    expect(dialog).toBe(AdministrationDialog);
    expect(inputs).toMatchObject({ assignmentId: 'task', assignments: [{ id: 'task' }] });
  });

  it('offers an appointment when a medication ends', async () => {
    await open({ ...concluded, 'plan.Id': 'plan' });
    expect(openDialog).toHaveBeenCalledExactlyOnceWith(AppointmentDialog, { plan });
  });

  it.each([
    { ...reminder, 'assignment.PlanId': 'gone' },
    { ...concluded, 'plan.Id': 'gone' },
  ])('opens nothing when the plan is gone: %j', async (data) => {
    await open(data);
    expect(openDialog).not.toHaveBeenCalled();
    expect(showTimeline).not.toHaveBeenCalled();
  });

  it.each([
    { data: { activityStreamItemGroupId: 'g', activityStreamItemId: 'i' }, ids: ['g-2', 'g-1'] },
    { data: { activityStreamItemTypeId: 'unknown', activityStreamItemId: 'i' }, ids: ['i'] },
    { data: {}, ids: [] },
  ])('shows $ids in the timeline', async ({ data, ids }) => {
    await open(data as Record<string, string>);
    expect(showTimeline).toHaveBeenCalledExactlyOnceWith(ids);
  });
});
