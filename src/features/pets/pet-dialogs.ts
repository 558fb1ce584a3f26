/**
 * Defers each dialog's code behind a dynamic import, so its module loads when the function is
 * called.
 */
export const loadAddPatientDialog = () =>
  import('./core-data/add-patient-dialog/add-patient-dialog');

export const loadHealthRecordOverviewDialog = () =>
  import('./health-records/overview-dialog/health-record-overview-dialog');

export const loadPatientWeightDialog = () =>
  import('./weights/weight-dialog/patient-weight-dialog');
