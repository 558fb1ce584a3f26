/** The dialog with all weights of an animal, which many screens open. */
export const loadPatientWeightDialog = () =>
  import('./weight-dialog/patient-weight-dialog').then((file) => file.PatientWeightDialogComponent);
