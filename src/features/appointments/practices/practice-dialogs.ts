export const loadPracticeProfileDialog = () =>
  import('./profile/practice-profile-dialog').then((file) => file.PracticeProfileDialogComponent);

export const loadVetSearchDialog = () =>
  import('./search/vet-search-dialog').then((file) => file.VetSearchDialogComponent);
