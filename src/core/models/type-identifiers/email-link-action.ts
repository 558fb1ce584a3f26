/** The action of a link from an e-mail or a web site. `ActionTypeName` is the name of its query parameter. */
export const EmailLinkAction = {
  ActionTypeName: 'action',
  UpdateEmail: 'update-email',
  SignUpInvitation: 'register-account-pms',
  ResetPassword: 'reset-password',
  ShowDashboard: 'show-dashboard',
  SignUpEmailConfirmation: 'register-account',
  ShowError: 'show-error',
  RegisterAccountReservation: 'register-account-reservation',
  RegisterAccountSelfCheckIn: 'register-account-self-check-in',
  MedicationReminderConcludedMakeAppointment: 'medication-reminder-concluded-make-appointment',
  MakeAppointment: 'make-appointment',
  MedicationCollection: 'reminder',
  AppointmentStartFromVetWebsite: '29eb6ea9-7116-4241-8cda-359f5af480c4',
  SelfCheckInStart: 'c8571469-1bdd-498f-bb52-ffcb8e14f047',
  DeleteAccount: 'delete-account',
  Appointments: { MedicationCollection: 'medication-collection-appointment' },
} as const;
