import type { ActivityStreamReferences } from '#api/activity-stream-records';
import { startDemoStream, type TypeName } from '../testing/demo-stream';
import { ENTRY_TYPES } from './entry-types';

describe('timeline entries', () => {
  it.each(['user', 'patient'] as const)(
    'have a card with finished texts for every type of the %s timeline',
    async (timelineType) => {
      const { data, show } = await startDemoStream();
      for (const activityStreamItemTypeId of Object.keys(ENTRY_TYPES[timelineType])) {
        const sent = data.activityStreamItems.find(
          (item) => item.activityStreamItemTypeId === activityStreamItemTypeId,
        );
        const item = sent ?? { ...data.activityStreamItems[0], activityStreamItemTypeId };
        const text = show(item, timelineType).text();
        expect(text, activityStreamItemTypeId).not.toBe('');
        expect(text).not.toMatch(/kalmio\.ui|\{\{|undefined|Invalid|chronologicalId/);
      }
    },
  );

  it.each<[TypeName, keyof ActivityStreamReferences]>([
    ['InvoiceNew', 'referencedInvoices'],
    ['InvoiceNew', 'referencedVeterinarians'],
    ['StatementNew', 'referencedStatements'],
    ['TreatmentPlanNew', 'referencedPlans'],
    ['TherapyReminder', 'referencedAssignments'],
    ['VaccinationReminder', 'referencedAssignmentGroups'],
    ['VaccinationPlanNew', 'referencedPlans'],
    ['MedicationAssignmentReminder', 'referencedPlans'],
  ])('show nothing for %s without %s', async (type, missing) => {
    const { data, item, show } = await startDemoStream();
    data[missing] = {};
    expect(show(item(type)).text()).toBe('');
  });

  it('lose only their own card over a record that makes no sense', async () => {
    const { data, item, show } = await startDemoStream();
    for (const source of Object.values(data.referencedMedicationSources)) {
      source.medicationSourceTypeId = 'from a newer backend';
    }
    expect(show(item('MedicationSourceNew')).text()).toBe('');
    expect(show(item('WeightNew')).text()).toContain('New weight');
  });

  it.each<[TypeName, string]>([
    ['WeightNew', 'kal-patient-weight-dialog'],
    ['HealthRecordNew', 'kal-health-record-overview-dialog'],
    ['TherapyPlanNew', 'kal-health-plan-detail-dialog'],
    ['TreatmentPlanStatusUpdated', 'kal-health-plan-assignment-detail-dialog'],
    ['TreatmentReminder', 'kal-health-plan-assignment-detail-dialog'],
    ['VaccinationPlanNew', 'kal-vaccination-group-overview-dialog'],
    ['VaccinationReminder', 'kal-vaccination-group-detail-dialog'],
    ['MedicationNew', 'kal-medication-details'],
    ['MedicationAssignmentReminder', 'kal-medication-assignment-details'],
    ['MedicationReminderCheck', 'kal-medication-source-detail-dialog'],
    ['MedicationSourceNew', 'kal-medication-source-detail-dialog'],
    ['AppointmentNew', 'kal-appointment-details-dialog'],
    ['InvoiceNew', 'kal-invoice-details-dialog'],
    ['StatementNew', 'kal-statement-details-dialog'],
  ])('open the dialog of %s', async (type, dialog) => {
    const { item, show } = await startDemoStream();
    await show(item(type)).press();
    await expect.poll(() => document.querySelector(`${dialog} [role="dialog"]`)).not.toBeNull();
  });

  it('name the pet on home, but not on its own page', async () => {
    const { item, show } = await startDemoStream();
    expect(show(item('HealthRecordNew')).text()).toContain('¦ Bello ¦');
    expect(show(item('HealthRecordNew'), 'patient').text()).not.toContain('¦ Bello ¦');
  });

  it('show markup from the practice as it was written', async () => {
    const { data, item, show } = await startDemoStream();
    const markup = '<b>2 < 3</b> & <img src=x>';
    data.referencedAttachedMessages['message'] = { subject: 'Note', body: markup };
    const checkIn = { ...item('SelfCheckInProcessed'), attachedMessageId: 'message' };
    data.referencedPatients[checkIn.patientId ?? ''].name = '<i>Mimi</i>';
    const text = show(checkIn).text();
    expect(text).toContain(markup);
    expect(text).toContain('you and <i>Mimi</i> are here');
  });
});
