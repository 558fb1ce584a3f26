import { inject, Injectable } from '@angular/core';
import { firstValueFrom, map, type Observable, Subject, switchMap, tap } from 'rxjs';
import {
  AccountBackendService,
  type AccountDeletionResponseModel,
  type EmailLinkResultModel,
  type EmailUpdateResponseModel,
  type PasswordResetResponseModel,
  type PasswordResetVerificationResponseModel,
  type PasswordUpdateResponseModel,
  type PendingAccountActivitiesModel,
  type PmsRegistrationResponseModel,
  type RegisterAccountRequest,
  type RegisterAccountResponseModel,
  type ReservationRegistrationResponseModel,
  type ReservationRegistrationVerificationResponseModel,
  type SelfCheckInRegistrationRequestModel,
  type SelfCheckInRegistrationResponseModel,
  type SelfCheckInRegistrationVerificationResponseModel,
} from '#api/account';
import type { AddressDto, PatientUpdateModel } from '#api/shared-records';
import type { UserUpdateModel } from '#api/user';
import { CONFIG } from '#base/app-environment';
import { sortBy } from '#base/lists';
import { AccountService, type ConnectedDevice } from '../../contracts/account-service';
import { LoginService } from '../../contracts/login-service';
import { BackendSession } from '../backend-session';

type NewUser = SelfCheckInRegistrationRequestModel['user'];

@Injectable()
export class DefaultAccountService extends AccountService {
  private readonly session = inject(BackendSession);
  private readonly accountBackendService = inject(AccountBackendService);
  private readonly loginService = inject(LoginService);
  private readonly whiteLabelId = inject(CONFIG).whitelabelId;
  private readonly apiVersion = this.session.apiVersion;

  private readonly accountChanged$ = new Subject<string>();

  onAccountChanged(): Observable<string> {
    return this.accountChanged$.asObservable();
  }

  initiateRegistrationFromAppointmentReservation(
    userEmail: string,
    password: string,
    user: NewUser,
    userAddress: AddressDto,
    patients: PatientUpdateModel[],
    savedAppointmentReservationId: string,
    veterinarianId: string,
    eula: string,
    privacyPolicy: string,
  ): Promise<ReservationRegistrationResponseModel> {
    const body = {
      userEmail,
      password,
      user,
      userAddress,
      patients,
      savedAppointmentReservationId,
      veterinarianId,
      eula,
      privacyPolicy,
      whiteLabelId: this.whiteLabelId,
    };
    return firstValueFrom(
      this.accountBackendService.initiateRegistrationFromAppointmentReservation(
        body,
        this.apiVersion,
      ),
    );
  }

  finishRegistrationFromAppointmentReservation(
    clientId: string,
    linkId: string,
  ): Promise<ReservationRegistrationVerificationResponseModel> {
    return firstValueFrom(
      this.accountBackendService.finishRegistrationFromAppointmentReservation(
        { linkId, clientId },
        this.apiVersion,
      ),
    );
  }

  initiateRegistrationFromSelfCheckIn(
    userEmail: string,
    password: string,
    user: NewUser,
    userAddress: AddressDto,
    patients: PatientUpdateModel[],
    veterinarianId: string,
    eula: string,
    privacyPolicy: string,
  ): Promise<SelfCheckInRegistrationResponseModel> {
    const body = {
      userEmail,
      password,
      user,
      userAddress,
      patients,
      veterinarianId,
      eula,
      privacyPolicy,
      whiteLabelId: this.whiteLabelId,
    };
    return firstValueFrom(
      this.accountBackendService.initiateRegistrationFromSelfCheckIn(body, this.apiVersion),
    );
  }

  finishRegistrationFromSelfCheckIn(
    clientId: string,
    linkId: string,
  ): Promise<SelfCheckInRegistrationVerificationResponseModel> {
    return firstValueFrom(
      this.accountBackendService.finishRegistrationFromSelfCheckIn(
        { linkId, clientId },
        this.apiVersion,
      ),
    );
  }

  verifyPmsRegistration(
    clientId: string | null,
    emailLink: string,
    password: string | null,
    eula: string | null,
    privacyPolicy: string | null,
    userAddressModel: AddressDto | null,
    userModel: UserUpdateModel | null,
  ): Promise<PmsRegistrationResponseModel> {
    const body = {
      clientId,
      emailLink,
      eula,
      password,
      privacyPolicy,
      userAddressModel,
      userModel,
    };
    return firstValueFrom(
      this.accountBackendService.registrationPmsVerificationNew(body, this.apiVersion),
    );
  }

  registerAccount(
    registration: Omit<RegisterAccountRequest, 'whiteLabelId'>,
  ): Promise<RegisterAccountResponseModel> {
    const body = { ...registration, whiteLabelId: this.whiteLabelId };
    return firstValueFrom(this.accountBackendService.initiateRegistration(body, this.apiVersion));
  }

  resendEmailVerification(email: string): Promise<void> {
    return firstValueFrom(
      this.accountBackendService.resendRegistrationMail(email, this.apiVersion),
    );
  }

  resetPassword(email: string): Promise<PasswordResetResponseModel> {
    const body = { email, whiteLabelId: this.whiteLabelId };
    return firstValueFrom(this.accountBackendService.initiatePasswordReset(body, this.apiVersion));
  }

  async resetPasswordVerification(
    linkId: string,
    newPassword: string,
  ): Promise<PasswordResetVerificationResponseModel> {
    const clientId = await this.loginService.getClientId();
    const body = { linkId, newPassword, clientId };
    return firstValueFrom(this.accountBackendService.finishPasswordReset(body, this.apiVersion));
  }

  updateEmail(email: string): Observable<EmailUpdateResponseModel> {
    return this.session.stream((...session) =>
      this.accountBackendService.initiateEmailAddressUpdate({ email }, ...session),
    );
  }

  verifyLink(emailLinkId: string): Observable<EmailLinkResultModel> {
    return this.session.stream((...session) =>
      this.accountBackendService.finishEmailAddressUpdate({ emailLinkId }, ...session),
    );
  }

  updatePassword(password: string, newPassword: string): Observable<PasswordUpdateResponseModel> {
    return this.session.stream((...session) =>
      this.accountBackendService.updatePassword({ password, newPassword }, ...session),
    );
  }

  getConnectedDeviceTokens(): Observable<ConnectedDevice[]> {
    return this.session
      .stream((...session) => this.accountBackendService.getTokens(...session))
      .pipe(
        switchMap(async (tokens) => {
          const { default: userAgentParser } = await import('bowser');
          return tokens.map((token) => ({
            token,
            // The parser refuses an empty text, and one such session would hide all the others.
            userAgentInfo: userAgentParser.parse(token.userAgent || 'unknown'),
          }));
        }),
        map((devices) => sortBy(devices, ({ token }) => token.lastSeenDayUtc, 'desc')),
      );
  }

  removeConnectedDevice(tokenId: string): Observable<void> {
    return this.session
      .stream((...session) => this.accountBackendService.deleteToken(...session, tokenId))
      .pipe(tap(() => this.accountChanged$.next(tokenId)));
  }

  initiateAccountDeletion(): Observable<unknown> {
    return this.session.stream((...session) =>
      this.accountBackendService.initiateAccountDeletion(...session),
    );
  }

  finishAccountDeletion(
    linkId: string,
    forceAppointmentRemoval = false,
  ): Promise<AccountDeletionResponseModel> {
    return this.session.promise((...session) =>
      this.accountBackendService.finishAccountDeletion(
        { linkId, forceAppointmentRemoval },
        ...session,
      ),
    );
  }

  getPendingAccountActivities(): Observable<PendingAccountActivitiesModel> {
    return this.session.stream((...session) =>
      this.accountBackendService.getPendingAccountActivities(...session),
    );
  }
}
