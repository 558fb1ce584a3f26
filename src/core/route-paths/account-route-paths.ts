/** Below `signin`. */
export class AccountRoutePaths {
  static readonly Login = 'login';
  static readonly SignUpRegistration = 'sign-up-registration';
  static readonly SignUpInvitation = 'sign-up-invitation';
  static readonly SignUpEmailConfirmation = 'sign-up-email-confirmation';
  static readonly PmsRegistrationSetInitialPassword = 'pms-registration-set-initial-password';
  static readonly RegistrationEmailConfirmationPending = 'registration-email-confirmation-pending';
  /**
   * The name of a parameter, not a segment of a path.
   */
  static readonly RegistrationEmailConfirmationPendingParamId = 'email';
  static readonly TermsOfUse = 'terms-of-use';
  static readonly RegistrationConfirmationSuccess = 'registration-confirmation-success';
  /**
   * Two segments. The links for the password and the e-mail address share the first one,
   * `verify-link`, and differ in the second.
   */
  static readonly RegistrationConfirmationVerifyLink = 'verify-link/registration';
  static readonly ResetPassword = 'reset-password';
  /**
   * Does not clash with `reset-password`, as the router compares whole segments and not their
   * beginnings.
   */
  static readonly ResetPasswordSend = 'reset-password-send';
  static readonly ResetPasswordVerifyLink = 'verify-link/reset-password';
  static readonly ResetPasswordVerification = 'reset-password-verification';
  static readonly UpdateEmailLinkVerify = 'verify-link/email-update';
  static readonly UpdateEmailVerification = 'update-email-verification';
  static readonly DeleteAccount = 'delete-account';
  static readonly AppointmentRegistrationStart = 'appointment-registration-start';
  /**
   * This and the next are names of parameters, not paths.
   */
  static readonly externalVeterinarianIdParam = 'externalVetId';
  static readonly veterinarianBranchParam = 'branch';
  static readonly AppointmentRegistrationSuccess = 'appointment-registration-success';
  /**
   * The name of an outlet. In Angular's notation it stands before the step, as in
   * `(outlet-appointment-reservation-process:pick-appointment-slot)`.
   */
  static readonly AppointmentReservationProcessOutlet = 'outlet-appointment-reservation-process';
  /**
   * The steps shown in the outlet above. Their order here says nothing about the order in which
   * they are visited. `readonly` protects only the reference, so `as const` is needed to fix the
   * entries too.
   */
  static readonly AppointmentReservationProcessRoutes = {
    AgreeToEulaAndPrivacy: 'agree-to-eula-and-privacy',
    AppointmentReservationSuccess: 'appointment-reservation-success',
    AppointmentReservationSummary: 'appointment-reservation-summary',
    AppointmentReservationRequest: 'appointment-reservation-request',
    Completed: 'completed',
    EnterAddressData: 'enter-address-data',
    EnterEmailAndPassword: 'enter-email-and-password',
    EnterPatientData: 'enter-patient-data',
    EnterPersonalData: 'enter-personal-data',
    PickAppointmentSlot: 'pick-appointment-slot',
    PickNumberOfPatients: 'pick-number-of-patients',
  } as const;
  static readonly SelfCheckInRegistrationStart = 'self-check-in-start';
  static readonly SelfCheckInWithRegistrationSuccess = 'self-check-in-with-registration-success';
  static readonly SelfCheckInWithoutRegistrationSuccess =
    'self-check-in-without-registration-success';
  static readonly SelfCheckInRegistrationProcessOutlet = 'outlet-self-check-in-process';
  /**
   * Several segments repeat those of the appointment process, such as `enter-patient-data`; the
   * outlet's name tells them apart. `decide-to-register` and `error` exist only in this process.
   */
  static readonly SelfCheckInRegistrationProcessRoutes = {
    PickNumberOfPatients: 'pick-number-of-patients',
    EnterPersonalData: 'enter-personal-data',
    EnterAddressData: 'enter-address-data',
    EnterPatientData: 'enter-patient-data',
    DecideToRegister: 'decide-to-register',
    EnterEmailAndPassword: 'enter-email-and-password',
    AgreeToEulaAndPrivacy: 'agree-to-eula-and-privacy',
    Completed: 'completed',
    Error: 'error',
  } as const;
}
