// The appointments feature stands above the plans, so its dialogs can only be loaded on demand.

export const loadAppointmentProcessDialog = () =>
  import('#features/appointments/process-dialog/appointment-process-dialog').then(
    (file) => file.AppointmentProcessDialogComponent,
  );

export const loadAppointmentDetailsDialog = () =>
  import('#features/appointments/details-dialog/appointment-details-dialog').then(
    (file) => file.AppointmentDetailsDialogComponent,
  );
