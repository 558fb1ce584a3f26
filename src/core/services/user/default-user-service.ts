import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  defer,
  filter,
  firstValueFrom,
  map,
  type Observable,
  Subject,
  tap,
} from 'rxjs';
import type { AddressDto, ImageDto, TemporaryImageViewPort } from '#api/shared-records';
import {
  type EffectiveFeaturesDto,
  type FeatureScreenInformation,
  type FeatureSettingsDto,
  type FeatureSettingsUpdateModel,
  type NotificationSettings,
  UserBackendService,
  type UserDto,
  type UserSettingsDto,
  type UserUpdateModel,
} from '#api/user';
import { CONFIG } from '#base/app-environment';
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import { LoginService } from '../../contracts/login-service';
import { UserService } from '../../contracts/user-service';
import { AddressType } from '../../models/type-identifiers/address-type';
import { ModelValidator } from '../../validation/model-validator';
import { ValidationConstraints } from '../../validation/validation-constraints';
import { toUpdateUserModel } from './to-update-user-model';

@Injectable()
export class DefaultUserService extends UserService {
  private readonly userBackendService = inject(UserBackendService);
  private readonly loginService = inject(LoginService);
  private readonly apiVersion = inject(CONFIG).API_VERSION;

  private readonly onUserUpdate$ = new BehaviorSubject<UserDto | null>(null);
  private readonly userAvatar$ = new BehaviorSubject<ImageDto | null>(null);
  private readonly userBackground$ = new BehaviorSubject<ImageDto | null>(null);
  private readonly featureSettingsChange$ = new BehaviorSubject<FeatureSettingsUpdateModel | null>(
    null,
  );
  private readonly notificationSettingsChanged$ = new Subject<NotificationSettings>();

  constructor() {
    super();
    this.loginService
      .onUserLoginChanged()
      .pipe(filter(({ isLoggedIn }) => !isLoggedIn))
      .subscribe(() => this.forgetOwner());
  }

  onAddressChanged = () => this.addressChanged$.asObservable();
  onUserAvatar = () => this.userAvatar$.asObservable();
  onUserBackground = () => this.userBackground$.asObservable();
  onUserUpdate = () => this.onUserUpdate$.asObservable();
  onNotificationSettingsChanged = () => this.notificationSettingsChanged$.asObservable();
  onFeatureSettingsChanged = () => this.featureSettingsChange$.asObservable();

  setUserAvatar(image: ImageDto | null): void {
    this.userAvatar$.next(image);
  }

  setUserBackground(image: ImageDto | null): void {
    this.userBackground$.next(image);
  }

  getUser(): Observable<UserDto> {
    return this.authorized((token) =>
      this.userBackendService.retrieveUser(this.apiVersion, token),
    ).pipe(
      map((user) => ({
        ...user,
        dateOfBirth:
          UtcDateConverter.convertUTC2LocalBirthDate(user.dateOfBirth)?.toISOString() ?? null,
      })),
      tap((user) => {
        this.userAvatar$.next(user.avatar);
        this.userBackground$.next(user.background);
        this.onUserUpdate$.next(user);
      }),
    );
  }

  getAddress(): Observable<AddressDto> {
    return this.authorized((token) => this.userBackendService.getAddress(this.apiVersion, token));
  }

  async getFeatureScreenInformation(): Promise<FeatureScreenInformation> {
    const { clientId, platformId, appVersion } = await this.loginService.getClientInfos();
    return firstValueFrom(
      this.authorized((token) =>
        this.userBackendService.getFeatureScreenSetSeen(
          clientId,
          platformId,
          appVersion,
          this.apiVersion,
          token,
        ),
      ),
    );
  }

  async markFeatureScreenSetSeen(): Promise<void> {
    const { clientId, platformId, appVersion } = await this.loginService.getClientInfos();
    await firstValueFrom(
      this.authorized((token) =>
        this.userBackendService.markFeatureScreenSetSeen(
          clientId,
          platformId,
          appVersion,
          this.apiVersion,
          token,
        ),
      ),
    );
  }

  updateUser(user: UserUpdateModel): Observable<void> {
    return this.authorized((token) =>
      this.userBackendService.updateUser(toUpdateUserModel(user), this.apiVersion, token),
    ).pipe(tap(() => this.announceSaved(user)));
  }

  async saveAvatar(image: TemporaryImageViewPort): Promise<void> {
    const avatar = await firstValueFrom(
      this.authorized((token) =>
        this.userBackendService.updateAvatar(image, this.apiVersion, token),
      ),
    );
    this.userAvatar$.next(avatar);
  }

  async saveBackground(image: TemporaryImageViewPort): Promise<void> {
    const background = await firstValueFrom(
      this.authorized((token) =>
        this.userBackendService.updateBackground(image, this.apiVersion, token),
      ),
    );
    this.userBackground$.next(background);
  }

  async deleteProfilePicture(): Promise<void> {
    await firstValueFrom(
      this.authorized((token) => this.userBackendService.removeAvatar(this.apiVersion, token)),
    );
    this.userAvatar$.next(null);
  }

  async deleteBackground(): Promise<void> {
    await firstValueFrom(
      this.authorized((token) => this.userBackendService.removeBackground(this.apiVersion, token)),
    );
    this.userBackground$.next(null);
  }

  getFeatureSettings(): Observable<FeatureSettingsDto> {
    return this.authorized((token) => this.userBackendService.getFeatures(this.apiVersion, token));
  }

  async getEffectiveFeatureSettingsForUserAndVeterinarian(
    veterinarianIds: readonly string[],
    featureIds: readonly string[],
  ): Promise<EffectiveFeaturesDto> {
    return firstValueFrom(
      this.authorized((token) =>
        this.userBackendService.getEffectiveFeatures(
          veterinarianIds,
          featureIds,
          this.apiVersion,
          token,
        ),
      ),
    );
  }

  updateFeatureSettings(settings: FeatureSettingsUpdateModel): Observable<void> {
    return this.authorized((token) =>
      this.userBackendService.updateFeatures(settings, this.apiVersion, token),
    ).pipe(tap(() => this.featureSettingsChange$.next(settings)));
  }

  updateAddress(address: AddressDto): Observable<void> {
    const isCompany = address.addressTypeId === AddressType.Company;
    const recipient = (name: string | null) => (isCompany && name) || null;
    const sent: AddressDto = {
      addressTypeId: address.addressTypeId,
      streetHouseNumber: address.streetHouseNumber,
      postalCode: address.postalCode,
      city: address.city,
      state: address.state,
      countryId: address.countryId,
      recipient1: recipient(address.recipient1),
      recipient2: recipient(address.recipient2),
      recipient3: recipient(address.recipient3),
    };
    return this.authorized((token) =>
      this.userBackendService.updateAddress(sent, this.apiVersion, token),
    ).pipe(tap(() => this.addressChanged$.next(sent)));
  }

  async getUserSettings(): Promise<UserSettingsDto> {
    return firstValueFrom(
      this.authorized((token) => this.userBackendService.getSettings(this.apiVersion, token)),
    );
  }

  saveUserSettings(settings: NotificationSettings): Observable<void> {
    return this.authorized((token) =>
      this.userBackendService.updateSettings(settings, this.apiVersion, token),
    ).pipe(tap(() => this.notificationSettingsChanged$.next(settings)));
  }

  validateRequiredUserFields(user: UserDto | null): boolean {
    return new ModelValidator(ValidationConstraints.CommonPersonalDataConstraints, [
      { sourceKey: 'salutationId', configKey: 'salutation' },
    ]).validateModel(user);
  }

  validateRequiredAddressFields(address: AddressDto | null): boolean {
    return Boolean(
      address?.streetHouseNumber && address.city && address.postalCode && address.countryId,
    );
  }

  /** The token is read when the request is sent, not when it is prepared. */
  private authorized<T>(
    request: (token: ReturnType<LoginService['getToken']>) => Observable<T>,
  ): Observable<T> {
    return defer(() => request(this.loginService.getToken()));
  }

  /** What the saved profile lacks, such as the e-mail address, keeps its value. */
  private announceSaved(user: UserUpdateModel): void {
    const saved = Object.entries(user).filter(([, value]) => value !== undefined);
    this.onUserUpdate$.next({
      ...this.onUserUpdate$.value,
      ...Object.fromEntries(saved),
    } as UserDto);
  }

  private forgetOwner(): void {
    this.addressChanged$.next(null);
    this.onUserUpdate$.next(null);
    this.userAvatar$.next(null);
    this.userBackground$.next(null);
    this.featureSettingsChange$.next(null);
  }
}
