/**
 * Defers the dialog's code until the first call, through dynamic import.
 */
export const loadPracticeProfileDialog = () =>
  import('./practice-profile-dialog').then((file) => file.PracticeProfileDialogComponent);
