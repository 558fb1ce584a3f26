/**
 * Gives each appointment dialog a loader whose dynamic import runs only when it is called.
 */
export const loadAppointmentProcessDialog = () =>
  import('./process-dialog/appointment-process-dialog');

export const loadAppointmentCancelDialog = () =>
  import('./cancel-dialog/appointment-cancel-dialog');

export const loadAppointmentDetailsDialog = () =>
  import('./details-dialog/appointment-details-dialog');
