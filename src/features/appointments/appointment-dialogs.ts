export const loadAppointmentProcessDialog = () =>
  import('./process-dialog/appointment-process-dialog').then(
    (file) => file.AppointmentProcessDialogComponent,
  );

export const loadAppointmentDetailsDialog = () =>
  import('./details-dialog/appointment-details-dialog').then(
    (file) => file.AppointmentDetailsDialogComponent,
  );
