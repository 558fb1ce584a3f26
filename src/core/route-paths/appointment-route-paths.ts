/** Below `dashboard/appointment`. */
export class AppointmentRoutePaths {
  /**
   * With its parents, this gives `dashboard/appointment/make`.
   */
  static readonly MakeAppointment = 'make';
  static readonly ForVet = 'vet';
  /**
   * The name of a parameter, not a segment.
   */
  static readonly VetIdParam = 'vetId';
  static readonly ForExternalVetId = 'eVet';
  static readonly Process = 'process';
  static readonly AppointmentProcessOutlet = 'outlet-appointment-process';
  /**
   * Steps for the outlet named above, separate from the appointment steps in `AccountRoutePaths`,
   * which run below `signin`.
   */
  static readonly ProcessRoutes = {
    AnimalSelection: 'animal-selection',
    VetSelection: 'vet-selection',
    VetVicinity: 'vet-vicinity',
    DateSelection: 'date-selection',
    DataOverview: 'data-overview',
    Summary: 'summary',
    AppointmentBookRequest: 'appointment-book-request',
    Success: 'success',
  } as const;
}
