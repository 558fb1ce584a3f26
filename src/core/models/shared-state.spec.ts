/*
 * Feeds answers through `beginRequest` and reads them back through task, plan and patient models:
 * models of one id must agree, computed signals must follow, and late answers must not undo newer
 * ones. The state lives in maps of the module, so `forgetAll` runs before each test. The order of
 * the `beginRequest` calls, not that of the answers, decides which record is newer.
 */
import { computed } from '@angular/core';
import type { AssignmentDto } from '#api/assignment-records';
import type { PatientDto } from '#api/patient-records';
import type { PlanDto } from '#api/plan';
import { AssignmentModel } from './assignments/assignment-model';
import { PatientModel } from './patients/patient-model';
import { PlanModel } from './plans/plan-model';
import { beginRequest, forgetAll } from './shared-state';

/**
 * The key `handled` must be present, even if false: by it a task is recognised in an answer.
 */
const task = (changes: Partial<AssignmentDto> = {}) => ({
  id: 'task',
  handled: false,
  performedDateUtc: null,
  ...changes,
});
const done = task({ handled: true, performedDateUtc: '2025-03-10T09:00:00.000Z' });
/**
 * `typeId` together with `assignments` marks a plan; without it, the object would pass for a mere
 * group of tasks.
 */
const plan = (...assignments: ReturnType<typeof task>[]) =>
  ({ id: 'plan', typeId: 'therapy', assignments }) as unknown as PlanDto;

describe('shared state', () => {
  beforeEach(forgetAll);

  it.each([
    ['a list', [done]],
    ['a group', [{ assignments: [done] }]],
    ['a plan', plan(done)],
    ['a timeline page', { referencedPlans: { plan: plan(done) }, items: [null, 'text', 1] }],
  ])('takes a task out of %s, for all its models', (_, answer) => {
    // Makes the id known before the models are built. `SharedState.of` does not register a state,
    // so a model built earlier would keep one that later answers do not reach.
    beginRequest()([task()]);
    const [shown, clone] = [new AssignmentModel(task()), new AssignmentModel(task()).clone()];
    const isDone = computed(() => shown.isPerformedAndHandled());
    // This first read caches the value, so the later `true` proves that the signal was notified.
    expect(isDone()).toBe(false);
    beginRequest()(answer);
    expect(isDone()).toBe(true);
    expect(clone.isPerformedAndHandled()).toBe(true);
  });

  it('shows an old record as the task stands now', () => {
    beginRequest()([done]);
    expect(new AssignmentModel(task()).handled).toBe(true);
    expect(new PlanModel(plan(task())).assignments[0].performedDateUtc).toBe(done.performedDateUtc);
  });

  it('drops what is open for an animal that has died, until that is taken back', () => {
    const patient = (deceased: boolean) => ({ patientId: 'bruno', deceased }) as PatientDto;
    beginRequest()([patient(false)]);
    const additionalDetails = [
      { typeIdentifier: 'AssignmentPatientDetails', patientId: 'bruno' } as const,
    ];
    const patients = [new PatientModel(patient(false))];
    const [open, given] = [task(), { ...done, id: 'given' }].map(
      (record) => new AssignmentModel({ ...record, additionalDetails }, { patients }),
    );
    const lapsed = computed(() => [open.isLapsed(), given.isLapsed()]);
    expect(lapsed()).toEqual([false, false]);
    beginRequest()({ referencedPatients: { bruno: patient(true) } });
    expect(lapsed()).toEqual([true, false]);
    // A backend may leave out what is false or null.
    for (const species of [{ speciesId: 'dog' }, { speciesText: 'Quokka' }]) {
      // Each round starts from a dead animal. The next record lacks `deceased`, is recognised by
      // its species, and replaces the whole record, so the animal counts as alive.
      beginRequest()([patient(true)]);
      beginRequest()([{ patientId: 'bruno', ...species }]);
      expect(lapsed()).toEqual([false, false]);
    }
  });

  it('ignores an answer that was asked for before the last change', () => {
    // Say these are asked for at 1, 2 and 3. The second answer sets the state to 2, so the first,
    // with 1 < 2, is refused.
    const [first, second, third] = [beginRequest(), beginRequest(), beginRequest()];
    second([done]);
    first([task()]);
    const shown = new AssignmentModel(task());
    expect(shown.handled).toBe(true);
    shown.performedDateUtc = null;
    // Setting the date counted as a change at 4, so this answer, asked for at 3, is dropped too.
    // The request below starts later and wins.
    third([done]);
    expect(shown.isNotPerformedAndHandled()).toBe(true);
    beginRequest()([done]);
    expect(shown.isPerformed()).toBe(true);
  });

  it('tells all models of a plan that it was archived', () => {
    beginRequest()(plan());
    const shown = new PlanModel(plan());
    new PlanModel(plan()).archived = new Date();
    expect(shown.isActive()).toBe(false);
    // Until then, the backend has left out the field.
    beginRequest()(plan());
    // An answer replaces the record instead of being merged into it, so a missing `archivedUtc`
    // clears the date set above.
    expect(shown.isActive()).toBe(true);
    beginRequest()({ ...plan(), archivedUtc: '2025-03-10T09:00:00.000Z' });
    expect(shown.isActive()).toBe(false);
  });

  it('runs nothing again when an answer brings no news, but leaves out what is empty', () => {
    const inDays = { id: 'lead', days: 2 };
    const open = { id: 'task', handled: false, customUserReminderTimeSettings: inDays };
    // Zero and null are left out when the settings are compared as JSON, so this equals `inDays`.
    const withEmpty = { ...inDays, minutes: 0, hours: null };
    beginRequest()([open]);
    const read = vi.fn(() => new AssignmentModel(task()).handled);
    const shown = computed(read);
    shown();
    beginRequest()([
      { ...open, customUserDateUtc: null, customUserReminderTimeSettings: withEmpty },
    ]);
    shown();
    expect(read).toHaveBeenCalledOnce();
  });

  it('knows nothing of the owner before', () => {
    beginRequest()([done]);
    forgetAll();
    expect(new AssignmentModel(task()).handled).toBe(false);
  });
});
