/*
 * Checks the medication cards against the demo stream, mostly through the text they render. The
 * tests either alter the stream's records before a card is shown, since the entry reads them at
 * that point, or change shared model state afterwards and expect the same card to follow. In the
 * rendered text the parts of a card are separated by `¦`.
 */
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AssignmentModel } from '#core/models/assignments/assignment-model';
import { PlanModel } from '#core/models/plans/plan-model';
import { beginRequest } from '#core/models/shared-state';
import { type DemoStream, startDemoStream } from '../../testing/demo-stream';

describe('medication entries', () => {
  /** As another screen does, which has models of its own. */
  function deletePlans(ids: readonly string[]): void {
    // A fresh model that knows only its id is enough: models with the same id share their state,
    // so the date also reaches the models that the card holds.
    for (const id of ids) new PlanModel({ id }).archived = new Date();
    // Runs change detection, so that the text read next shows the change.
    TestBed.tick();
  }
  function changeDose(id: string | null | undefined, changes: Partial<AssignmentModel>): void {
    Object.assign(new AssignmentModel({ id: id ?? '' }), changes);
    TestBed.tick();
  }
  /** Bello's medication of that name. */
  function newMedication({ data, item }: DemoStream, name: string) {
    // Other animals may have a medication of the same name, so the search also compares the
    // patient, taken from the item that announced Bello.
    const medications = Object.values(data.referencedMedications);
    const patientId = item('NewPatientAddedFromVet').patientId;
    const medication = medications.find(
      (one) => one.text.startsWith(name) && one.patientId === patientId,
    );
    return item('MedicationNew', { medicationId: medication?.id });
  }

  // An undefined button means that the card offers neither way to set nor to edit a reminder.
  it.each([
    ['Amoxicillin', 'Set reminder'],
    ['Metamizole 500 mg', 'Edit reminder'],
    ['Prednisolone', undefined],
    ['Maropitant', undefined],
  ])('offer for %s: %s', async (name, button) => {
    const stream = await startDemoStream();
    const text = stream.show(newMedication(stream, name)).text();
    // The optional access turns a failed match into undefined, which is what the last two rows
    // expect.
    expect(/(Set|Edit) reminder/.exec(text)?.[0]).toBe(button);
  });

  // Midnight stands for a day without a time, so the first row ends right after the date, while
  // 17:45 is shown with its time. The expected texts begin with a space, which is why the test
  // name has none before its last placeholder.
  it.each([
    ['2026-01-15T00:00:00.000Z', ' ¦ 15/01/2026 ¦ '],
    ['2026-01-15T17:45:00.000Z', ' ¦ 15/01/2026 | 17:45 ¦ '],
  ])('show the treatment of %s as%s', async (treatmentDateUtc, expected) => {
    const stream = await startDemoStream();
    const found = newMedication(stream, 'Amoxicillin');
    // This has to precede show(), which builds the entry from these records.
    stream.data.referencedMedications[found.medicationId ?? ''].treatmentDateUtc = treatmentDateUtc;
    expect(stream.show(found).text()).toContain(expected);
  });

  // A completed plan in the group must not hide the one that is still running.
  it('offer to change a plan that runs after a completed one', async () => {
    const stream = await startDemoStream();
    const found = newMedication(stream, 'Metamizole 500 mg');
    const { referencedPlans, referencedMedicationPlans } = stream.data;
    const planIds = referencedMedicationPlans[found.medicationId ?? ''];
    const [createdUtc, archivedUtc] = ['2026-01-05T12:00:00Z', '2026-01-09T12:00:00Z'];
    // Copies the running plan and overrides its id and dates, giving a plan that was created on 5
    // January and both completed and archived on 9 January.
    referencedPlans['earlier'] = {
      ...referencedPlans[planIds[0]],
      id: 'earlier',
      createdUtc,
      archivedUtc,
      completedUtc: archivedUtc,
    };
    // The group is built from this list of ids, so the record alone would not be noticed.
    planIds.push('earlier');
    expect(stream.show(found).text()).toContain('Edit reminder');
  });

  it('say where a medication was found: the first id of the item decides', async () => {
    const { data, item, show } = await startDemoStream();
    const found = item('MedicationNew');
    const { invoiceId } = item('InvoiceNew');
    const { healthRecordPackageId } = item('HealthRecordNew');
    const sent = data.referencedHealthRecordPackages[healthRecordPackageId ?? ''];
    // The later record comes first on purpose: taking simply the first one would give 02/05/2026
    // instead of the expected 30/04/2026.
    sent.healthRecordModels = ['2026-05-02T12:00:00Z', '2026-04-30T12:00:00Z'].map(
      (createdDateTimeUtc) => ({ ...sent.healthRecordModels[0], createdDateTimeUtc }),
    );

    expect(show(found).text()).toContain('from your veterinary practice: Prescription, dated');
    // Ids are added one at a time while the earlier ones stay, so each new id has to win over
    // those already there.
    expect(show({ ...found, invoiceId }).text()).toMatch(/on invoice \d+-\d+ from/);
    expect(show({ ...found, invoiceId, healthRecordPackageId }).text()).toContain(
      'in the treatment at your veterinary practice on 30/04/2026',
    );
    // The invoice is known here, yet the unknown package must leave the text empty and not fall
    // back to it.
    const unknownPackage = { ...found, invoiceId, healthRecordPackageId: 'unknown' };
    expect(show(unknownPackage).text()).not.toContain('We found');
  });

  it('follow a plan that is deleted elsewhere', async () => {
    const stream = await startDemoStream();
    const found = newMedication(stream, 'Metamizole 500 mg');
    const card = stream.show(found);
    const medicationId = found.medicationId ?? '';
    // The card is already on show, so this tests that it updates, not how it is first drawn.
    deletePlans(stream.data.referencedMedicationPlans[medicationId]);
    expect(card.text()).toContain('Set reminder');
  });

  it('ask for no dose of a plan that was deleted', async () => {
    const { data, item, show } = await startDemoStream();
    const reminder = item('MedicationAssignmentReminder');
    const card = show(reminder);
    expect(card.text()).toContain('Confirm dose');
    const plansByMedication = Object.values(data.referencedMedicationPlans);
    // Deletes all plans of the medication whose list contains the reminder's plan. If none were
    // found, nothing would be deleted and the last expectation would fail.
    deletePlans(plansByMedication.find((ids) => ids.includes(reminder.planId ?? '')) ?? []);
    expect(card.text()).toBe('');
  });

  it('do not ask whether to continue for an animal that has died', async () => {
    const { item, show } = await startDemoStream();
    const concluded = item('MedicationPlanConcluded');
    const card = show(concluded);
    expect(card.text()).toContain('Should the medication be continued?');
    // Reports the death through the shared state after the card was drawn, without touching the
    // stream's own records.
    beginRequest()([{ patientId: concluded.patientId, deceased: true }]);
    TestBed.tick();
    // The card itself stays, and only the question goes.
    expect(card.text()).toMatch(/Prednisolone/);
    expect(card.text()).not.toContain('continued');
  });

  it('follow a dose to its new time at the practice, without taking it for given', async () => {
    const { item, show } = await startDemoStream();
    const reminder = item('MedicationAssignmentReminder');
    const card = show(reminder);
    // Only the planned time changes. Since `handled` is not set, the button must still ask for
    // confirmation.
    changeDose(reminder.assignmentId, { customUserDateUtc: '2026-01-15T17:45:00.000Z' });
    expect(card.text()).toMatch(/15\/01\/2026 \| 17:45 ¦ .* ¦ Confirm dose/);
  });

  it('say whether and when a dose was given, also on a later day', async () => {
    const { item, show } = await startDemoStream();
    const reminder = item('MedicationAssignmentReminder');
    const card = show(reminder);
    // Each call marks the dose as handled and keeps it planned for 17:45 on 15 January, so the
    // results differ only by when it was given.
    const record = (performedDateUtc: string | null) => {
      const customUserDateUtc = '2026-01-15T17:45:00.000Z';
      changeDose(reminder.assignmentId, { handled: true, customUserDateUtc, performedDateUtc });
      return card.text();
    };
    // Given at 17:50 on the planned day, the dose shows just a time. Given the next morning at
    // 07:00 it shows the date as well, and handled without a time it counts as not given.
    expect(record('2026-01-15T17:50:00.000Z')).toMatch(/^.*Dose on ¦ .* ¦ Given at 17:50 ¦/);
    expect(record('2026-01-16T07:00:00.000Z')).toContain('Given on 16/01/2026 | 07:00');
    expect(record(null)).toContain('Not given');
  });

  it('open the reminder check with the plans that the medication has', async () => {
    const { item, show } = await startDemoStream();
    // The edit button appears only if the dialog received the medication's existing plans.
    await show(item('MedicationReminderCheck')).button('Document').click();
    await expect.element(page.getByRole('button', { name: 'Edit reminder' })).toBeVisible();
  });
});
