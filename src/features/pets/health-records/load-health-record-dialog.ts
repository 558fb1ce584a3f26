/** The dialog with the health records of an animal, which its page and the timeline open. */
export const loadHealthRecordOverviewDialog = () =>
  import('./overview-dialog/health-record-overview-dialog').then(
    (file) => file.HealthRecordOverviewDialogComponent,
  );
