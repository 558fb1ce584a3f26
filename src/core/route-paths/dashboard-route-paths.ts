/** Below `dashboard`. Not every path has a page. */
export class DashboardRoutePaths {
  static readonly UserDashboard = 'user-dashboard';
  /**
   * Repeats the name of its parent, so the whole path is `dashboard/dashboard`; `user-dashboard`
   * is a different path beside it.
   */
  static readonly Dashboard = 'dashboard';
  static readonly Personalize = 'personalize';
  /**
   * The parent of the paths in `AppointmentRoutePaths`; a change here moves them all.
   */
  static readonly Appointment = 'appointment';
  static readonly Animals = 'animals';
  /**
   * A path of its own beside `animals`, not below it.
   */
  static readonly Patient = 'patient';
  static readonly Veterinarians = 'veterinarians';
  static readonly Insurance = 'insurance';
  static readonly PetHealthPlan = 'pet-health-plan';
  static readonly Account = 'account';
  static readonly Help = 'help';
  static readonly Merge = 'merge';
  static readonly Finances = 'finances';
  static readonly Medication = 'medication';
  static readonly SelfCheckIn = 'self-check-in';
  static readonly GoodToKnow = 'good-to-know';
  static readonly Emergency = 'emergency';
  static readonly Assignments = 'assignments';
  static readonly Logout = 'logout';
}
