import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AssignmentBackendService, AssignmentGroupBackendService } from './assignment';
import type { AssignmentDto, AssignmentGroupDto } from './assignment-records';
import { PlanBackendService } from './plan';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';

const isOpen = ({ handled }: AssignmentDto): boolean => !handled;

describe('assignment operations', () => {
  let token: SessionToken;
  const assignments = () => TestBed.inject(AssignmentBackendService);
  const groups = () => TestBed.inject(AssignmentGroupBackendService);
  const readGroups = () => firstValueFrom(groups().getAssignmentGroups(API, token));

  /** Reads the same task from the task list, from its group and from its plan. */
  async function readEverywhere(wanted: string): Promise<(AssignmentDto | undefined)[]> {
    const list = await firstValueFrom(assignments().getAssignmentList(API, token));
    const plans = await firstValueFrom(TestBed.inject(PlanBackendService).getPlans(API, token));
    const places = [
      list.flatMap((item) => (item.typeIdentifier === 'Multiple' ? item.assignments : [])),
      (await readGroups()).flatMap((group) => group.assignments),
      plans.flatMap((plan) => plan.assignments),
    ];
    return places.map((place) => place.find(({ id }) => id === wanted));
  }

  async function openGroup(): Promise<AssignmentGroupDto> {
    const group = (await readGroups()).find((one) => one.assignments.some(isOpen));
    return group ?? expect.fail('every group is done');
  }

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it.each([
    ['done', new Date(Date.UTC(2024, 4, 1, 8, 30)), '2024-05-01T08:30:00.000Z'],
    ['not done', null, null],
  ])('shows a task that is marked as %s the same everywhere', async (_, date, performedDateUtc) => {
    const { id } = (await openGroup()).assignments[0];
    await firstValueFrom(assignments().performAssignment(id, API, token, date));
    const marked = expect.objectContaining({ handled: true, performedDateUtc });
    expect(await readEverywhere(id)).toEqual([marked, marked, marked]);
  });

  it('changes the lead time of a whole group', async () => {
    const { id: assignmentGroupId, assignments: members } = await openGroup();
    const none = { minutes: null, hours: null, weeks: null, months: null, years: null };
    const change = {
      assignmentGroupId,
      customUserReminderTimeSettings: { ...none, days: 2 },
      isCustomUserDateUtcUpdated: false,
      isCustomUserReminderTimeSettingsUpdated: true,
    } as const;
    await firstValueFrom(groups().updateAssignmentsInGroup([change], API, token));

    expect(members.length).toBeGreaterThan(1);
    for (const { id } of members) {
      const [changed] = await readEverywhere(id);
      expect(changed?.customUserReminderTimeSettings).toMatchObject({ days: 2, hours: null });
    }
  });

  it("keeps one owner's tasks from another", async () => {
    const { id } = (await openGroup()).assignments[0];
    const stranger = await logIn('jonas@example.org');
    await expect(
      firstValueFrom(assignments().performAssignment(id, API, stranger)),
    ).rejects.toMatchObject({ status: 404 });
  });
});
