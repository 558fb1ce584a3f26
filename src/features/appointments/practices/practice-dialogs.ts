/**
 * Defers loading each dialog's code until its loader is called.
 */
export const loadPracticeProfileDialog = () => import('./profile/practice-profile-dialog');

export const loadVetSearchDialog = () => import('./search/vet-search-dialog');
