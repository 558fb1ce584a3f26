/*
 * Holds the translation keys with which the reservation dialog words shared newcomer steps and
 * outcomes; the type annotations make the compiler report a key that is absent or misnamed.
 */
import type { NumberOfPatientsTexts } from '../../newcomer-steps/pick-number-of-patients';
import type { RegistrationStartedTexts } from '../../outcome/registration-started';

/**
 * The labels stand in ascending order, so index 0 belongs to one patient and index 2 to three.
 * Reordering them would still compile, as the entries are plain strings.
 */
export const NUMBER_TEXTS: NumberOfPatientsTexts = {
  question:
    'kalmio.ui.account.appointment-registration-process.pick-number-of-patients.patient-select-message',
  hint: 'kalmio.ui.account.appointment-registration-process.pick-number-of-patients.patient-information-message',
  labels: [
    'kalmio.ui.account.appointment-registration-process.pick-number-of-patients.one',
    'kalmio.ui.account.appointment-registration-process.pick-number-of-patients.two',
    'kalmio.ui.account.appointment-registration-process.pick-number-of-patients.three',
  ],
};

export const COMPLETED_TEXTS: RegistrationStartedTexts = {
  headline:
    'kalmio.ui.account.appointment-registration-process.appointment-reservation-completed.headline',
  text: 'kalmio.ui.account.appointment-registration-process.appointment-reservation-completed.text',
  resendLink:
    'kalmio.ui.account.appointment-registration-process.appointment-reservation-completed.resend-email-verification-link',
  didResend:
    'kalmio.ui.account.appointment-registration-process.appointment-reservation-completed.notifications.did-resend-email',
};

/**
 * This key and the next are bare strings, each usable alone as an error message.
 */
export const EMAIL_IN_USE =
  'kalmio.ui.account.appointment-registration-process.error-message.email-already-in-use';
export const RESERVATION_EXPIRED =
  'kalmio.ui.account.appointment-registration-process.error-message.reservation-expired';
