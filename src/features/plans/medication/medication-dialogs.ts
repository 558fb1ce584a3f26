/** All medications of an animal. */
export const loadMedicationOverview = () =>
  import('./overview/medication-overview').then((file) => file.MedicationOverviewComponent);

/** One medication with its doses. */
export const loadMedicationDetails = () =>
  import('./details/medication-details').then((file) => file.MedicationDetailsComponent);

/** The form that sets or changes a medication's reminder plan. */
export const loadMedicationPlanDialog = () =>
  import('./plan-dialog/medication-plan').then((file) => file.MedicationPlanComponent);

/** One dose with those before it. */
export const loadMedicationAssignmentDetails = () =>
  import('./assignment-details/medication-assignment-details').then(
    (file) => file.MedicationAssignmentDetailsComponent,
  );
