/*
 * Drives the real opener inside the started application and judges it by what appears: a dialog, a
 * page of the timeline or a changed address. The payloads are flat records of strings, as a push
 * notification carries them. The cases follow the opener's branches: a dose, a concluded plan, a
 * patient that has died, a plan that cannot be found, and the entries that all other types lead
 * to. Each test starts the application first, because the helpers below look up services and
 * elements only when they are called.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page, userEvent } from 'vitest/browser';
import { ActivityStreamService } from '#core/contracts/activity-stream-service';
import { DialogService } from '#core/contracts/dialog-service';
import { FormatService } from '#core/contracts/format-service';
import { PatientService } from '#core/contracts/patient-service';
import { PatientModel } from '#core/models/patients/patient-model';
import { ActivityStreamItemType as Type } from '#core/models/type-identifiers/activity-stream-item-type';
import { loadGroup, WITH_PLAN } from '#features/plans/medication/testing/medication-screens';
import { startDemoStream } from '#features/timeline/testing/demo-stream';
import { startApp } from '../testing/start-app';
import { NotificationOpener } from './notification-opener';

describe('opening a notification', () => {
  // The opener is injected anew at each call, so this may be defined before the application
  // exists, but called only after it has started.
  const open = (data: Record<string, string>) =>
    TestBed.inject(NotificationOpener).open({ id: '1', data });
  // A function rather than a value, so that polling reads the document again at each try.
  const cards = () =>
    [...document.querySelectorAll('kal-timeline-reduced kui-card')].map((card) => card.textContent);

  // Starts the application and returns the reminder as a function, so that a test can open
  // something else first or read the dose before its dialog appears.
  async function loadDose() {
    const dose = (await loadGroup(await startApp(), WITH_PLAN)).getAssignments()[5];
    const planId = dose.getPlanId() ?? '';
    const show = () =>
      open({
        activityStreamItemTypeId: Type.MedicationAssignmentReminder,
        'assignment.PlanId': planId,
        'assignment.Id': dose.id,
      });
    return { dose, planId, show };
  }

  it('shows the dose that a reminder is about', async () => {
    const { dose, show } = await loadDose();
    await show();
    await expect.element(page.getByText('This dose')).toBeVisible();
    expect(document.querySelector('kal-assignment-state')?.textContent).toContain(
      TestBed.inject(FormatService).formatAssignmentDate(dose),
    );
  });

  // The payload names only the plan; the medication in the prepared message has to come from the
  // plan that the opener finds by it.
  it('starts the booking for a medication that has ended', async () => {
    const { item } = await startDemoStream();
    const { activityStreamItemTypeId, planId } = item('MedicationPlanConcluded');
    await open({ activityStreamItemTypeId, 'plan.Id': planId ?? '' });
    await expect
      .element(page.getByRole('textbox', { name: /^Anything else/ }))
      .toHaveValue('Collecting medication: Prednisolone 5 mg');
  });

  // Two notifications in a row: the first opens the booking form, the second puts the dose on top.
  // Escape must close only the upper dialog and leave the form with its text.
  it('opens a dose above a form, which keeps what was typed', async () => {
    const { planId, show } = await loadDose();
    await open({ activityStreamItemTypeId: Type.MedicationPlanConcluded, 'plan.Id': planId });
    const message = page.getByRole('textbox', { name: /^Anything else/ });
    await message.fill('The box is empty');
    await show();
    await expect.element(page.getByText('This dose')).toBeVisible();
    await userEvent.keyboard('{Escape}');
    await expect.element(page.getByText('This dose')).not.toBeInTheDocument();
    await expect.element(message).toHaveValue('The box is empty');
  });

  it.each([Type.MedicationAssignmentReminder, Type.MedicationPlanConcluded])(
    'leads to the page of an animal that has died: %s',
    async (activityStreamItemTypeId) => {
      const { dose, planId } = await loadDose();
      const patient = PatientModel.copyFrom(dose.patient as PatientModel);
      await TestBed.inject(PatientService).update(Object.assign(patient, { deceased: true }));
      // The opener reads the plan under a different key for each type, so one payload with both
      // keys serves both runs.
      const ids = { 'assignment.Id': dose.id, 'assignment.PlanId': planId, 'plan.Id': planId };
      await open({ activityStreamItemTypeId, ...ids });
      // The death of the patient takes precedence over the type: both runs end on the patient's
      // page, without a dialog.
      expect(TestBed.inject(Router).url).toBe(`/dashboard/patient/${patient.patientId}`);
      await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    },
  );

  it.each([Type.MedicationAssignmentReminder, Type.MedicationPlanConcluded])(
    'opens nothing when the plan is gone: %s',
    async (activityStreamItemTypeId) => {
      await startApp();
      // The spy is set after the start, so dialogs opened while starting would not count. It still
      // calls the real method.
      const openDialog = vi.spyOn(TestBed.inject(DialogService), 'open');
      // A fresh random identifier matches no plan, so the opener finds none and has nothing to
      // show.
      const gone = crypto.randomUUID();
      const ids = { 'assignment.Id': gone, 'assignment.PlanId': gone, 'plan.Id': gone };
      await open({ activityStreamItemTypeId, ...ids });
      expect(openDialog).not.toHaveBeenCalled();
      expect(TestBed.inject(Router).url).toBe('/stage');
    },
  );

  it('shows the one entry that any other notification names', async () => {
    const { item } = await startDemoStream();
    await open({ activityStreamItemId: item('StatementNew').id });
    // The comparison covers the whole list, so a second card would fail the test as well.
    await expect.poll(cards).toEqual([expect.stringContaining('New statement')]);
  });

  it('prefers the entries of its group', async () => {
    const { data, item } = await startDemoStream();
    // Two entries that differ from the single one named below, so the cards reveal which
    // identifier the opener followed.
    const group = { ...data, activityStreamItems: [item('WeightNew'), item('InvoiceCredit')] };
    const getActivities = vi.spyOn(TestBed.inject(ActivityStreamService), 'getActivities');
    // Only the next call receives this group; later calls reach the real method again.
    getActivities.mockResolvedValueOnce(group);
    await open({
      activityStreamItemGroupId: 'group',
      activityStreamItemId: item('StatementNew').id,
    });
    // The two nulls leave the other arguments open; the group alone selects the entries.
    expect(getActivities).toHaveBeenCalledWith(null, null, 'group');
    await expect
      .poll(cards)
      .toEqual([expect.stringContaining('New weight'), expect.stringContaining('Credit note')]);
  });

  it('shows an empty page when it names no entry', async () => {
    await startApp();
    // Without any identifier the opener passes an empty list on, which is a page of its own and
    // not an error.
    await open({});
    await expect.element(page.getByText(/nothing to show/)).toBeVisible();
  });
});
