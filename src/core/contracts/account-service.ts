import type { Observable } from 'rxjs';
import type {
  AccountDeletionResponseModel,
  AccountTokenModel,
  EmailLinkResultModel,
  EmailUpdateResponseModel,
  PasswordResetResponseModel,
  PasswordResetVerificationResponseModel,
  PasswordUpdateResponseModel,
  PendingAccountActivitiesModel,
  PmsRegistrationResponseModel,
  RegisterAccountRequest,
  RegisterAccountResponseModel,
  ReservationRegistrationResponseModel,
  ReservationRegistrationVerificationResponseModel,
  SelfCheckInRegistrationRequestModel,
  SelfCheckInRegistrationResponseModel,
  SelfCheckInRegistrationVerificationResponseModel,
} from '#api/account';
import type { AddressDto, PatientUpdateModel } from '#api/shared-records';
import type { UserUpdateModel } from '#api/user';

/** A session of the account, with the names of the browser and the system that it runs on. */
export interface ConnectedDevice {
  readonly token: AccountTokenModel;
  readonly userAgentInfo: {
    readonly os: { readonly name?: string };
    readonly browser: { readonly name?: string };
  };
}

type NewUser = SelfCheckInRegistrationRequestModel['user'];

/** Everything about the owner's account but the login itself. */
export abstract class AccountService {
  /** Emits the token id of each connected device that has been removed. */
  abstract onAccountChanged(): Observable<string>;

  abstract initiateRegistrationFromAppointmentReservation(
    userEmail: string,
    password: string,
    user: NewUser,
    userAddress: AddressDto,
    patients: PatientUpdateModel[],
    savedAppointmentReservationId: string,
    veterinarianId: string,
    eula: string,
    privacyPolicy: string,
  ): Promise<ReservationRegistrationResponseModel>;
  abstract finishRegistrationFromAppointmentReservation(
    clientId: string,
    linkId: string,
  ): Promise<ReservationRegistrationVerificationResponseModel>;

  abstract initiateRegistrationFromSelfCheckIn(
    userEmail: string,
    password: string,
    user: NewUser,
    userAddress: AddressDto,
    patients: PatientUpdateModel[],
    veterinarianId: string,
    eula: string,
    privacyPolicy: string,
  ): Promise<SelfCheckInRegistrationResponseModel>;
  abstract finishRegistrationFromSelfCheckIn(
    clientId: string,
    linkId: string,
  ): Promise<SelfCheckInRegistrationVerificationResponseModel>;

  /**
   * With only the link it reads the state of a practice's invitation; with all arguments it accepts the
   * invitation.
   */
  abstract verifyPmsRegistration(
    clientId: string | null,
    emailLink: string,
    password: string | null,
    eula: string | null,
    privacyPolicy: string | null,
    userAddressModel: AddressDto | null,
    userModel: UserUpdateModel | null,
  ): Promise<PmsRegistrationResponseModel>;

  abstract registerAccount(
    registration: Omit<RegisterAccountRequest, 'whiteLabelId'>,
  ): Promise<RegisterAccountResponseModel>;
  abstract resendEmailVerification(email: string): Promise<void>;

  abstract resetPassword(email: string): Promise<PasswordResetResponseModel>;
  abstract resetPasswordVerification(
    linkId: string,
    newPassword: string,
  ): Promise<PasswordResetVerificationResponseModel>;
  abstract updateEmail(email: string): Observable<EmailUpdateResponseModel>;
  abstract verifyLink(emailLinkId: string): Observable<EmailLinkResultModel>;
  abstract updatePassword(
    password: string,
    newPassword: string,
  ): Observable<PasswordUpdateResponseModel>;

  /** The connected devices, most recently seen first. */
  abstract getConnectedDeviceTokens(): Observable<ConnectedDevice[]>;
  abstract removeConnectedDevice(tokenId: string): Observable<void>;

  abstract initiateAccountDeletion(): Observable<unknown>;
  abstract finishAccountDeletion(
    linkId: string,
    forceAppointmentRemoval?: boolean,
  ): Promise<AccountDeletionResponseModel>;
  abstract getPendingAccountActivities(): Observable<PendingAccountActivitiesModel>;
}
