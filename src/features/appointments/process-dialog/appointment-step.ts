/** The steps of a booking, in their order. */
export const AppointmentStep = {
  PatientSelection: 'PatientSelection',
  VeterinarianSelect: 'VeterinarianSelect',
  Reason: 'Reason',
  Timeslot: 'Timeslot',
  UpdateData: 'UpdateData',
  Submit: 'Submit',
  Booking: 'Booking',
} as const;
export type AppointmentStep = keyof typeof AppointmentStep;
