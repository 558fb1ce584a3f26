/** All medications of an animal. */
export const loadMedicationOverview = () =>
  import('./overview/medication-overview').then((file) => file.MedicationOverviewComponent);

/** One medication with its doses. */
export const loadMedicationDetails = () =>
  import('./details/medication-details').then((file) => file.MedicationDetailsComponent);

/** The form that sets or changes a medication's reminder plan. */
export const loadMedicationPlanDialog = () =>
  import('./plan-dialog/medication-plan').then((file) => file.MedicationPlanComponent);

/** Says that the reminder has changed while the form was open. */
export const loadChangedPlanNotice = () =>
  import('./changed-plan-notice/changed-plan-notice').then(
    (file) => file.ChangedPlanNoticeComponent,
  );

/** One dose with those before it. */
export const loadMedicationAssignmentDetails = () =>
  import('./assignment-details/medication-assignment-details').then(
    (file) => file.MedicationAssignmentDetailsComponent,
  );
