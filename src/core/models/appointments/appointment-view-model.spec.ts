import type { AppointmentModel, AppointmentReferencesModel } from '#api/appointment-records';
import { AppointmentLinkageType } from '#api/enumerations';
import type { VeterinarianDto } from '#api/veterinarian';
import { PatientModel } from '../patients/patient-model';
import { createAppointmentViewModel } from './appointment-view-model';

const NOW = new Date('2025-03-10T10:00:00.400Z');
const view = (appointment: Partial<AppointmentModel>, references?: object) =>
  createAppointmentViewModel(
    appointment as AppointmentModel,
    new PatientModel(),
    {} as VeterinarianDto,
    NOW,
    references as AppointmentReferencesModel,
  );

describe('AppointmentViewModel', () => {
  it.each([
    ['has just begun', '2025-03-10T10:00:00.000Z', false, 'calendar', 'medium'],
    ['began a second ago', '2025-03-10T09:59:59.900Z', false, 'calendar-done', 'info'],
    ['was cancelled', '2025-03-11T10:00:00.000Z', true, 'calendar-cancelled', 'urgent'],
  ])('shows by its icon that it %s', (_, startUtc, hasBeenCanceled, iconName, attentionLevel) => {
    expect(view({ startUtc, hasBeenCanceled })).toMatchObject({ iconName, attentionLevel });
  });

  it.each([
    ['Limps', 'Limps'],
    ['Vaccination', ''],
    [null, ''],
  ])('has for the reason %s the message "%s"', (reason, message) => {
    expect(view({ category: 'Vaccination', reason }).message).toBe(message);
  });

  it('links to what it was booked for', () => {
    const references = {
      referencedPlans: { p: {} },
      referencedAssignments: { a: {}, b: {} },
      referencedAssignmentGroups: { g: {} },
    };
    const { Assignment, AssignmentGroup, Plan } = AppointmentLinkageType;
    expect(view({}, references).linkageModels).toEqual([
      { id: 'g', typeIdentifier: AssignmentGroup },
      { id: 'a', typeIdentifier: Assignment },
      { id: 'b', typeIdentifier: Assignment },
      { id: 'p', typeIdentifier: Plan },
    ]);
    expect(view({}).linkageModels).toEqual([]);
  });
});
