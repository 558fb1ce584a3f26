/*
 * Checks how plans are replaced, changed in part and refused, using the demo backend's own plans
 * as material. Each test logs in afresh, picks a plan from the list, sends a change and reads the
 * plans or tasks again. The tests depend on the demo data holding an active medication plan and
 * one that is not for medication.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AssignmentBackendService } from './assignment';
import { PlanBackendService, type PlanCreateModel, type PlanDto } from './plan';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';

/**
 * Computed once when the module loads, so that the text sent and the text expected are equal to
 * the millisecond.
 */
const tomorrow = new Date(Date.now() + 24 * 60 * 60 * 1000).toISOString();

/**
 * The details are a mixed list told apart by `typeIdentifier`; one medication entry among them is
 * enough.
 */
const isMedicationPlan = ({ additionalDetails }: PlanDto): boolean =>
  additionalDetails.some(({ typeIdentifier }) => typeIdentifier === 'PlanMedicationDetails');

describe('plan operations', () => {
  let token: SessionToken;
  const plans = () => TestBed.inject(PlanBackendService);
  // The two undefined arguments leave the plan types and the patients unfiltered.
  const getPlans = (includeArchived: boolean) =>
    firstValueFrom(plans().getPlans(API, token, undefined, undefined, includeArchived));
  const medicationPlans = async (includeArchived: boolean) =>
    (await getPlans(includeArchived)).filter(isMedicationPlan);
  const idsOf = (list: readonly PlanDto[]) => list.map(({ id }) => id);

  /** A copy of the plan with a single dose tomorrow. */
  const shortened = (plan: PlanDto): PlanCreateModel => ({
    appointmentAfterEnd: true,
    name: plan.name,
    typeId: plan.typeId,
    assignments: [{ dateUtc: tomorrow, name: plan.name, typeId: plan.assignments[0].typeId }],
    details: plan.additionalDetails,
  });

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('puts a new plan in the place of a changed one, with its tasks', async () => {
    const old = (await medicationPlans(false))[0];
    const changed = await firstValueFrom(plans().updatePlan(shortened(old), API, token, old.id));

    // The tasks of the old plan are not carried over: the new one has just the single dose that
    // was sent.
    expect(changed.assignments.map(({ dateUtc }) => dateUtc)).toEqual([tomorrow]);
    expect(idsOf(await medicationPlans(false))).not.toContain(old.id);
    expect(idsOf(await medicationPlans(false))).toContain(changed.id);
    // The old plan is archived and not deleted, so it is found only when archived plans are
    // included.
    expect(idsOf(await medicationPlans(true))).toContain(old.id);

    const assignments = TestBed.inject(AssignmentBackendService);
    const list = await firstValueFrom(assignments.getAssignments(API, token));
    // Only some kinds of detail have a `planId`. The `in` check narrows the type, and the empty
    // array makes the others vanish: a detail with plan "a" and one without give ["a"].
    const planIds = list.flatMap(({ additionalDetails }) =>
      additionalDetails.flatMap((detail) => ('planId' in detail ? detail.planId : [])),
    );
    expect(planIds).toContain(changed.id);
    expect(planIds).not.toContain(old.id);
  });

  it('moves one task of a plan', async () => {
    const [plan] = await getPlans(false);
    const [{ id: assignmentId }] = plan.assignments;
    // Only the date is marked as updated; the reminder settings are marked as left alone.
    const change = {
      assignmentId,
      customUserDateUtc: tomorrow,
      isCustomUserDateUtcUpdated: true,
      isCustomUserReminderTimeSettingsUpdated: false,
    } as const;
    await firstValueFrom(plans().updateAssignmentsInPlan([change], API, token, plan.id));

    const [{ assignments }] = await firstValueFrom(plans().getPlansByIds([plan.id], API, token));
    // Filtering all tasks of the plan, and not looking up the one, also proves that no other task
    // was given a date.
    const moved = assignments.filter(({ customUserDateUtc }) => customUserDateUtc);
    expect(moved).toEqual([
      expect.objectContaining({ id: assignmentId, customUserDateUtc: tomorrow }),
    ]);
  });

  it('says what is wrong with a plan that only a practice may send', async () => {
    const fromPractice = (await getPlans(false)).find((plan) => !isMedicationPlan(plan));
    // `expect.fail` throws, so a lack of such a plan ends the test here with a clear message, and
    // `shortened` never gets undefined.
    const body = shortened(fromPractice ?? expect.fail('no practice has sent a plan'));
    // The copy keeps the practice plan's `typeId`, and the error text must name that field.
    await expect(firstValueFrom(plans().createPlan(body, API, token))).rejects.toMatchObject({
      status: 400,
      error: expect.stringContaining('typeId'),
    });
  });
});
