/** All medications of an animal. */
export const loadMedicationOverview = () => import('./overview/medication-overview');

/** One medication with its doses. */
export const loadMedicationDetails = () => import('./details/medication-details');

/** The form that sets or changes a medication's reminder plan. */
export const loadMedicationPlanDialog = () => import('./plan-dialog/medication-plan');

/** Says that the reminder has changed while the form was open. */
export const loadChangedPlanNotice = () => import('./changed-plan-notice/changed-plan-notice');

/** One dose with those before it. */
export const loadMedicationAssignmentDetails = () =>
  import('./assignment-details/medication-assignment-details');
