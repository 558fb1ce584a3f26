/** Below `dashboard/self-check-in`. */
export class SelfCheckInRoutePaths {
  static readonly Process = 'process';
  static readonly SelfCheckInProcessOutlet = 'outlet-self-check-in-process';
  static readonly ProcessRoutes = {
    PatientSelection: 'patient-selection',
    DataOverview: 'data-overview',
    Success: 'self-check-in-success',
    Error: 'self-check-in-error',
  } as const;
}
