export const loadAddPatientDialog = () =>
  import('./core-data/add-patient-dialog/add-patient-dialog').then(
    (file) => file.AddPatientDialogComponent,
  );

export const loadHealthRecordOverviewDialog = () =>
  import('./health-records/overview-dialog/health-record-overview-dialog').then(
    (file) => file.HealthRecordOverviewDialogComponent,
  );

export const loadPatientWeightDialog = () =>
  import('./weights/weight-dialog/patient-weight-dialog').then(
    (file) => file.PatientWeightDialogComponent,
  );
