export const loadHealthPlanOverviewDialog = () =>
  import('./health-plans/overview-dialog/health-plan-overview-dialog').then(
    (file) => file.HealthPlanOverviewDialogComponent,
  );

export const loadHealthPlanDetailDialog = () =>
  import('./health-plans/detail-dialog/health-plan-detail-dialog').then(
    (file) => file.HealthPlanDetailDialogComponent,
  );

export const loadHealthPlanAssignmentDetailDialog = () =>
  import('./health-plans/assignment-dialog/health-plan-assignment-detail-dialog').then(
    (file) => file.HealthPlanAssignmentDetailDialogComponent,
  );

export const loadVaccinationGroupOverviewDialog = () =>
  import('./vaccinations/overview-dialog/vaccination-group-overview-dialog').then(
    (file) => file.VaccinationGroupOverviewDialogComponent,
  );

export const loadVaccinationGroupDetailDialog = () =>
  import('./vaccinations/detail-dialog/vaccination-group-detail-dialog').then(
    (file) => file.VaccinationGroupDetailDialogComponent,
  );

export const loadMedicationSourceDetailDialog = () =>
  import('./medication-sources/medication-source-detail-dialog').then(
    (file) => file.MedicationSourceDetailDialogComponent,
  );
