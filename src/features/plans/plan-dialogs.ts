/**
 * Wraps the dynamic import of each dialog in a function, so that a dialog's code is requested when
 * its function is called and not when this module loads. The caller gets a promise of the whole
 * module.
 */
export const loadHealthPlanOverviewDialog = () =>
  import('./health-plans/overview-dialog/health-plan-overview-dialog');

export const loadHealthPlanDetailDialog = () =>
  import('./health-plans/detail-dialog/health-plan-detail-dialog');

export const loadHealthPlanAssignmentDetailDialog = () =>
  import('./health-plans/assignment-dialog/health-plan-assignment-detail-dialog');

export const loadVaccinationGroupOverviewDialog = () =>
  import('./vaccinations/overview-dialog/vaccination-group-overview-dialog');

export const loadVaccinationGroupDetailDialog = () =>
  import('./vaccinations/detail-dialog/vaccination-group-detail-dialog');

export const loadMedicationSourceDetailDialog = () =>
  import('./medication-sources/medication-source-detail-dialog');
