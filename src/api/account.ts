/*
 * Sends the account requests to the backend and describes their bodies and answers. Each method
 * passes the verb and path, its own name and the options to `request` or `command` of the base
 * class, and keeps no state of its own. Calls made before login carry just the API version, the
 * others a `Session` of version and token. Longer procedures come in pairs: an `initiate` call
 * leads to an e-mail, and the matching `finish` call presents the id from its link. Expected
 * refusals arrive as flags in a normal answer, so callers must look at these as well as at failed
 * requests.
 */
import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session, type SessionToken } from './rest-backend-service';
import type { AddressDto, PatientUpdateModel, SelfCheckInPatientResult } from './shared-records';
import type { UserDto, UserUpdateModel } from './user';

export interface LoginRequestModel {
  email: string;
  password: string;
  clientId: string;
  whiteLabelId: string;
}

/**
 * A refused login is a normal answer with a null token, not an error. For a wrong password the
 * demo backend leaves the other two fields at false and 0, so no reason is given.
 */
export interface LoginResponseModel {
  /** Only after a successful login. */
  token: string | null;
  /** The account has not been confirmed by its e-mail link yet. */
  linkConfirmationPending: boolean;
  /**
   * Is 0 unless the account is locked; the locked account of the demo world gives 15.
   */
  lockedOutMinutes: number;
}

/** One session of the owner, that is one connected device. */
export interface AccountTokenModel {
  id: string;
  userAgent: string;
  lastSeenDayUtc: string;
  /**
   * Marks the session whose token sent the request, the one that `deleteToken` ends when it gets
   * no id.
   */
  tokenUsedForThisCall: boolean;
}

export interface RegisterAccountRequest {
  /**
   * Holds the version of the accepted terms, not their text; the same goes for `privacyPolicy`.
   */
  eula: string;
  privacyPolicy: string;
  email: string;
  password: string;
  culture: string;
  firstName: string;
  lastName: string;
  /**
   * An ISO timestamp such as "1990-12-31T00:00:00.000Z", or null if it is not given.
   */
  dateOfBirth: string | null;
  whiteLabelId: string;
}

export interface RegisterAccountResponseModel {
  succeeded: boolean;
  emailExists: boolean;
  emailIsInvalid: boolean;
  passwordInvalid: boolean;
}

/**
 * Shared by the three `finish` calls of registration: by form, from a reservation and from a self
 * check-in.
 */
export interface LinkVerificationRequestModel {
  linkId: string;
  clientId: string;
}

/**
 * A link works once: the first call returns a token, a repeated one a null token with
 * `linkInvalid` set.
 */
export interface RegistrationVerificationResponseModel {
  token: string | null;
  linkInvalid: boolean;
}

/** With only `emailLink` set, the request just reads the state of the invitation. */
export interface PmsRegistrationRequestModel {
  clientId: string | null;
  emailLink: string;
  eula: string | null;
  password: string | null;
  privacyPolicy: string | null;
  userAddressModel: AddressDto | null;
  userModel: UserUpdateModel | null;
}

/**
 * The flags decide where the owner goes next. An open invitation returns the prepared data without
 * a token; an owner who has an account gets a token and `successRedirectRequired`, and on
 * following the link again `dashboardRedirectRequired`. An unknown link sets `linkInvalid`.
 */
export interface PmsRegistrationResponseModel {
  error: boolean;
  linkInvalid: boolean;
  successRedirectRequired: boolean;
  dashboardRedirectRequired: boolean;
  token: string | null;
  userEmail: string | null;
  userAddressModel: AddressDto | null;
  userModel: UserDto | null;
}

/** The registration form of a newcomer who checks in through a practice's link. */
export interface SelfCheckInRegistrationRequestModel {
  userEmail: string;
  password: string;
  /**
   * A newcomer sends the same personal data as in a later update, except for `darkTheme`.
   */
  user: Omit<UserUpdateModel, 'darkTheme'>;
  userAddress: AddressDto;
  patients: PatientUpdateModel[];
  veterinarianId: string;
  eula: string;
  privacyPolicy: string;
  whiteLabelId: string;
}

export interface ReservationRegistrationRequestModel extends SelfCheckInRegistrationRequestModel {
  /**
   * Takes the `savedReservationsId` that the reservation call has returned.
   */
  savedAppointmentReservationId: string;
}

export interface ReservationRegistrationResponseModel {
  success: boolean;
  emailAlreadyInUse: boolean;
  /**
   * A reservation has a limited lifetime, which can run out while the form is being filled in.
   */
  reservationExpired: boolean;
}

export interface ReservationRegistrationVerificationResponseModel {
  token: string | null;
  linkInvalid: boolean;
  /**
   * Kept apart from `linkInvalid`, so that a bad link can be told from a reserved slot that did
   * not become an appointment.
   */
  convertingReservationFailed: boolean;
}

export interface SelfCheckInRegistrationResponseModel {
  success: boolean;
  emailAlreadyInUse: boolean;
}

export interface SelfCheckInRegistrationVerificationResponseModel {
  token: string | null;
  veterinarianId: string | null;
  selfCheckInResponseForPatients: SelfCheckInPatientResult[];
  linkInvalid: boolean;
}

/**
 * Used both for checking a link and for redeeming it when the e-mail address changes.
 */
export interface EmailLinkRequestModel {
  emailLinkId: string;
}

/**
 * Both flags can be false at once: the link exists but was made for another owner. A used link
 * sets `linkInvalid` when it is redeemed again.
 */
export interface EmailLinkResultModel {
  succeeded: boolean;
  linkInvalid: boolean;
}

export interface PasswordResetRequestModel {
  email: string;
  whiteLabelId: string;
}

export interface PasswordResetResponseModel {
  succeeded: boolean;
  emailUnknown: boolean;
  confirmationPending: boolean;
}

export interface PasswordResetVerificationRequestModel {
  linkId: string;
  newPassword: string;
  clientId: string;
}

/**
 * With `passwordInvalid` the link remains usable, so the owner can try another password. Success
 * brings a token, which makes a separate login unnecessary.
 */
export interface PasswordResetVerificationResponseModel {
  token: string | null;
  passwordInvalid: boolean;
  linkInvalid: boolean;
}

export interface PasswordUpdateRequestModel {
  /**
   * The current password, in contrast to `newPassword`.
   */
  password: string;
  newPassword: string;
}

/**
 * There is no field for success; it shows in both flags being false.
 */
export interface PasswordUpdateResponseModel {
  passwordInvalid: boolean;
  newPasswordInvalid: boolean;
}

export interface EmailUpdateRequestModel {
  email: string;
}

export interface EmailUpdateResponseModel {
  emailExists: boolean;
  emailInvalid: boolean;
}

/** The open items that block the deletion of the account. */
export interface PendingAccountActivitiesModel {
  /**
   * Null and an empty list both mean that nothing is open.
   */
  pendingAppointments: unknown[] | null;
  pendingInvoices: unknown[] | null;
}

export interface AccountDeletionRequestModel {
  linkId: string;
  /**
   * If false, open appointments prevent the deletion and the answer has `removeSuccessful` false.
   */
  forceAppointmentRemoval: boolean;
}

export interface AccountDeletionResponseModel {
  removeSuccessful: boolean;
}

/** Login, registration, the links of e-mails, password, e-mail address and account deletion. */
@Service()
export class AccountBackendService extends RestBackendService {
  login(body: LoginRequestModel, apiVersion: string): Observable<LoginResponseModel> {
    return this.request('POST /api/account/login', 'login', { body, apiVersion });
  }

  /**
   * The rest parameter lets callers write `getTokens(API, token)` and still hands the pair on as
   * one tuple.
   */
  getTokens(...session: Session): Observable<AccountTokenModel[]> {
    return this.request('GET /api/account/tokens', 'getTokens', { session });
  }

  /** Without `tokenId` it ends the session that sends the request. */
  deleteToken(apiVersion: string, authorization: SessionToken, tokenId?: string): Observable<void> {
    // The tuple is built by hand here because `tokenId` follows it, and a rest parameter would
    // have to come last.
    return this.command('DELETE /api/account/token', 'deleteToken', {
      session: [apiVersion, authorization],
      query: { tokenId },
    });
  }

  initiateRegistration(
    body: RegisterAccountRequest,
    apiVersion: string,
  ): Observable<RegisterAccountResponseModel> {
    return this.request('POST /api/account/register', 'initiateRegistration', { body, apiVersion });
  }

  /**
   * Uses `command`, as `deleteToken` does, because the answer has no content to hand on.
   */
  resendRegistrationMail(email: string, apiVersion: string): Observable<void> {
    return this.command('POST /api/account/register-resend-link', 'resendRegistrationMail', {
      apiVersion,
      query: { email },
    });
  }

  /**
   * Completes `initiateRegistration`; until then a login with the right password yields no token.
   */
  finishRegistration(
    body: LinkVerificationRequestModel,
    apiVersion: string,
  ): Observable<RegistrationVerificationResponseModel> {
    return this.request('POST /api/account/register-verification', 'finishRegistration', {
      body,
      apiVersion,
    });
  }

  registrationPmsVerificationNew(
    body: PmsRegistrationRequestModel,
    apiVersion: string,
  ): Observable<PmsRegistrationResponseModel> {
    return this.request(
      'POST /api/account/register-pms-verification',
      'registrationPmsVerificationNew',
      { body, apiVersion },
    );
  }

  /**
   * Expects a reservation made beforehand. The appointment itself is booked when the link of the
   * e-mail is followed.
   */
  initiateRegistrationFromAppointmentReservation(
    body: ReservationRegistrationRequestModel,
    apiVersion: string,
  ): Observable<ReservationRegistrationResponseModel> {
    return this.request(
      'POST /api/account/initiate-registration-from-appointment-reservation',
      'initiateRegistrationFromAppointmentReservation',
      { body, apiVersion },
    );
  }

  /**
   * Confirms the account and turns the reservation into an appointment in one request, so both
   * outcomes have to be checked.
   */
  finishRegistrationFromAppointmentReservation(
    body: LinkVerificationRequestModel,
    apiVersion: string,
  ): Observable<ReservationRegistrationVerificationResponseModel> {
    return this.request(
      'POST /api/account/finish-registration-from-appointment-reservation',
      'finishRegistrationFromAppointmentReservation',
      { body, apiVersion },
    );
  }

  initiateRegistrationFromSelfCheckIn(
    body: SelfCheckInRegistrationRequestModel,
    apiVersion: string,
  ): Observable<SelfCheckInRegistrationResponseModel> {
    return this.request(
      'POST /api/account/initiate-registration-from-self-check-in',
      'initiateRegistrationFromSelfCheckIn',
      { body, apiVersion },
    );
  }

  finishRegistrationFromSelfCheckIn(
    body: LinkVerificationRequestModel,
    apiVersion: string,
  ): Observable<SelfCheckInRegistrationVerificationResponseModel> {
    return this.request(
      'POST /api/account/finish-registration-from-self-check-in',
      'finishRegistrationFromSelfCheckIn',
      { body, apiVersion },
    );
  }

  /**
   * Only checks whether the link was made for the owner of this session; it can be called before
   * `finishEmailAddressUpdate` without spoiling the link.
   */
  matchEmailLinkAndUser(
    body: EmailLinkRequestModel,
    ...session: Session
  ): Observable<EmailLinkResultModel> {
    return this.request('POST /api/account/match-user-and-link', 'matchEmailLinkAndUser', {
      session,
      body,
    });
  }

  initiatePasswordReset(
    body: PasswordResetRequestModel,
    apiVersion: string,
  ): Observable<PasswordResetResponseModel> {
    return this.request('POST /api/account/reset-password', 'initiatePasswordReset', {
      body,
      apiVersion,
    });
  }

  /**
   * Ends the sessions that were open before the reset, so tokens stored on other devices stop
   * working.
   */
  finishPasswordReset(
    body: PasswordResetVerificationRequestModel,
    apiVersion: string,
  ): Observable<PasswordResetVerificationResponseModel> {
    return this.request('POST /api/account/reset-password-verification', 'finishPasswordReset', {
      body,
      apiVersion,
    });
  }

  updatePassword(
    body: PasswordUpdateRequestModel,
    ...session: Session
  ): Observable<PasswordUpdateResponseModel> {
    return this.request('PUT /api/account/update-password', 'updatePassword', { session, body });
  }

  /**
   * The link is sent to the new address, and the change takes effect with
   * `finishEmailAddressUpdate`.
   */
  initiateEmailAddressUpdate(
    body: EmailUpdateRequestModel,
    ...session: Session
  ): Observable<EmailUpdateResponseModel> {
    return this.request('PUT /api/account/update-email', 'initiateEmailAddressUpdate', {
      session,
      body,
    });
  }

  /**
   * Needs the session of the owner who asked for the change; with another session the link is
   * refused but not used up.
   */
  finishEmailAddressUpdate(
    body: EmailLinkRequestModel,
    ...session: Session
  ): Observable<EmailLinkResultModel> {
    return this.request('POST /api/account/verify-link', 'finishEmailAddressUpdate', {
      session,
      body,
    });
  }

  getPendingAccountActivities(...session: Session): Observable<PendingAccountActivitiesModel> {
    return this.request('GET /api/account/pending-activities', 'getPendingAccountActivities', {
      session,
    });
  }

  /**
   * Despite its verb this removes nothing yet: it causes the e-mail whose link
   * `finishAccountDeletion` needs.
   */
  initiateAccountDeletion(...session: Session): Observable<unknown> {
    return this.request('DELETE /api/account/initiate-delete-account', 'initiateAccountDeletion', {
      session,
    });
  }

  /**
   * Must be sent with the session of the owner who asked for the deletion, or `removeSuccessful`
   * is false.
   */
  finishAccountDeletion(
    body: AccountDeletionRequestModel,
    ...session: Session
  ): Observable<AccountDeletionResponseModel> {
    return this.request('POST /api/account/finish-delete-account', 'finishAccountDeletion', {
      session,
      body,
    });
  }
}
