/** The dialog that creates an animal, which the animals list, the booking and the check-in open. */
export const loadAddPatientDialog = () =>
  import('./add-patient-dialog/add-patient-dialog').then((file) => file.AddPatientDialogComponent);
