/*
 * Checks that an event hands out the very object it was built with, and that its type name, a
 * static field, reads the same through the class and an instance.
 */
import { InvoiceStateChangedEvent, MedicationPlansUpdatedEvent } from './application-events';
import { KalEvent } from './kal-event';

it('names the same type for a class and its instances', () => {
  const change = { medicationId: 'm', plansCreated: [], archivedPlansIds: ['p'] };
  const event = new MedicationPlansUpdatedEvent(change);
  expect(event.eventArgs).toBe(change);
  expect(event.getType()).toBe('MedicationPlansUpdatedEvent');
  expect(MedicationPlansUpdatedEvent.getType()).toBe('MedicationPlansUpdatedEvent');
  expect(KalEvent.getType()).toBe('KalEvent');
  expect(new InvoiceStateChangedEvent().eventArgs).toBeUndefined();
});
