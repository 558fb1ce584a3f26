/*
 * Reads and saves the profile, address, pictures and settings of the user and announces the
 * changes to the rest of the application. Backend calls run through `BackendSession`, which passes
 * the session values as the arguments to spread. Changes to the user's data go through `save`,
 * which informs a subject only after the backend has answered, so a failed request announces
 * nothing. Loading a profile announces it as well, and `profileRequests` keeps late answers from
 * replacing newer data. Each announced profile also hands its colour scheme to the theme service.
 */
import { inject, Injectable, signal } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  defer,
  filter,
  firstValueFrom,
  map,
  type Observable,
  of,
  Subject,
  tap,
  throwError,
} from 'rxjs';
import { isNotFoundFailure } from '#api/request-failures';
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
import { UtcDateConverter } from '#base/dates/utc-date-converter';
import { notNull } from '#base/presence';
import { LoginService } from '../../contracts/login-service';
import { ThemeService } from '../../contracts/theme-service';
import { UserService } from '../../contracts/user-service';
import { AddressType } from '../../models/type-identifiers/address-type';
import { BackendSession, type SessionRequest } from '../backend-session';
import { ModelValidator } from '../../validation/model-validator';
import { ValidationConstraints } from '../../validation/validation-constraints';
import { RequestOrder } from '../request-order';
import { toUpdateUserModel } from './to-update-user-model';

@Injectable()
export class DefaultUserService extends UserService {
  private readonly userBackendService = inject(UserBackendService);
  private readonly loginService = inject(LoginService);
  private readonly session = inject(BackendSession);

  /**
   * Null until a profile is loaded or saved. The current value is also the base into which
   * `announceSaved` merges its fields.
   */
  private readonly onUserUpdate$ = new BehaviorSubject<UserDto | null>(null);
  private readonly userAvatar$ = new BehaviorSubject<ImageDto | null>(null);
  private readonly userBackground$ = new BehaviorSubject<ImageDto | null>(null);
  private readonly featureSettingsChange$ = new BehaviorSubject<FeatureSettingsUpdateModel | null>(
    null,
  );
  /**
   * Unlike the subjects above, this one does not replay: whoever subscribes after a save hears
   * nothing of it.
   */
  private readonly notificationSettingsChanged$ = new Subject<NotificationSettings>();
  /**
   * Tells whether an answer may still be announced. `getUser` takes a check for each read, and
   * `announceSaved` begins a further entry and calls its check at once, after which the checks of
   * earlier reads give false.
   */
  private readonly profileRequests = new RequestOrder();
  /**
   * Undefined until `getUserSettings` has succeeded for the first time.
   */
  readonly lastUserSettings = signal<UserSettingsDto | undefined>(undefined);

  constructor() {
    super();
    const themeService = inject(ThemeService);
    // The initial null must be filtered out, because destructuring it would throw. The
    // subscription needs no teardown, as the subject belongs to this service.
    this.onUserUpdate$
      .pipe(filter(notNull))
      .subscribe(({ darkTheme }) => themeService.setUserPreferenceForDarkScheme(darkTheme));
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
    // `defer` gives the request its place in the order on subscription rather than on the call, so
    // an observable that is kept and subscribed to twice counts as two requests.
    return defer(() => {
      const isStillNewest = this.profileRequests.begin();
      // The birth date is converted before the announcement, so the caller and the subscribers of
      // `onUserUpdate` get the same local form; a missing date becomes null.
      return this.session
        .stream((...session) => this.userBackendService.retrieveUser(...session))
        .pipe(
          map((user) => ({
            ...user,
            dateOfBirth:
              UtcDateConverter.convertUTC2LocalBirthDate(user.dateOfBirth)?.toISOString() ?? null,
          })),
          tap((user) => {
            // If two reads are answered in reverse order, the later one is announced and the
            // earlier one is not. The caller of the earlier read still receives its own answer.
            if (isStillNewest()) this.announceLoaded(user);
          }),
        );
    });
  }

  getAddress(): Observable<AddressDto | null> {
    // A 404 means that no address has been entered yet and becomes null; other errors are passed
    // on unchanged.
    return this.session
      .stream((...session) => this.userBackendService.getAddress(...session))
      .pipe(
        catchError((error: unknown) =>
          isNotFoundFailure(error) ? of(null) : throwError(() => error),
        ),
      );
  }

  async getFeatureScreenInformation(): Promise<FeatureScreenInformation> {
    // The client data must be there before the session call starts, since they precede the session
    // values in the argument list.
    const { clientId, platformId, appVersion } = await this.loginService.getClientInfos();
    return this.session.promise((...session) =>
      this.userBackendService.getFeatureScreenSetSeen(clientId, platformId, appVersion, ...session),
    );
  }

  async markFeatureScreenSetSeen(): Promise<void> {
    const { clientId, platformId, appVersion } = await this.loginService.getClientInfos();
    await this.session.promise((...session) =>
      this.userBackendService.markFeatureScreenSetSeen(
        clientId,
        platformId,
        appVersion,
        ...session,
      ),
    );
  }

  updateUser(user: UserUpdateModel): Observable<void> {
    // The backend gets a converted copy, with the birth date in UTC, while `announceSaved`
    // receives `user` as the caller passed it, so subscribers do not see the UTC form.
    return this.save(
      (...session) => this.userBackendService.updateUser(toUpdateUserModel(user), ...session),
      () => this.announceSaved(user),
    );
  }

  async saveAvatar(image: TemporaryImageViewPort): Promise<void> {
    // `firstValueFrom` subscribes on behalf of the caller, whereas `updateUser` leaves that to its
    // caller. If the request fails, the promise rejects and the current picture stays.
    await firstValueFrom(
      this.save(
        (...session) => this.userBackendService.updateAvatar(image, ...session),
        (avatar) => this.setUserAvatar(avatar),
      ),
    );
  }

  async saveBackground(image: TemporaryImageViewPort): Promise<void> {
    await firstValueFrom(
      this.save(
        (...session) => this.userBackendService.updateBackground(image, ...session),
        (background) => this.setUserBackground(background),
      ),
    );
  }

  async deleteProfilePicture(): Promise<void> {
    // The answer is of no interest here: null tells subscribers that there is no picture, as it
    // does before the first load.
    await firstValueFrom(
      this.save(
        (...session) => this.userBackendService.removeAvatar(...session),
        () => this.setUserAvatar(null),
      ),
    );
  }

  async deleteBackground(): Promise<void> {
    await firstValueFrom(
      this.save(
        (...session) => this.userBackendService.removeBackground(...session),
        () => this.setUserBackground(null),
      ),
    );
  }

  getFeatureSettings(): Observable<FeatureSettingsDto> {
    return this.session.stream((...session) => this.userBackendService.getFeatures(...session));
  }

  async getEffectiveFeatureSettingsForUserAndVeterinarian(
    veterinarianIds: readonly string[],
    featureIds: readonly string[],
  ): Promise<EffectiveFeaturesDto> {
    return this.session.promise((...session) =>
      this.userBackendService.getEffectiveFeatures(veterinarianIds, featureIds, ...session),
    );
  }

  updateFeatureSettings(settings: FeatureSettingsUpdateModel): Observable<void> {
    return this.save(
      (...session) => this.userBackendService.updateFeatures(settings, ...session),
      () => this.featureSettingsChange$.next(settings),
    );
  }

  updateAddress(address: AddressDto): Observable<void> {
    const isCompany = address.addressTypeId === AddressType.Company;
    // For a company `Hof Berg` stays as it is, for other address types it becomes null. A
    // company's missing name becomes null too.
    const recipient = (name: string | null) => (isCompany && name) || null;
    // Copying field by field keeps any further properties of `address` out of the request. The
    // same object is announced afterwards, so subscribers see the recipients as they were sent.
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
    return this.save(
      (...session) => this.userBackendService.updateAddress(sent, ...session),
      () => this.addressChanged$.next(sent),
    );
  }

  async getUserSettings(): Promise<UserSettingsDto> {
    const settings = await this.session.promise((...session) =>
      this.userBackendService.getSettings(...session),
    );
    // Not reached when the request fails, so the settings read last remain available.
    this.lastUserSettings.set(settings);
    return settings;
  }

  saveUserSettings(settings: NotificationSettings): Observable<void> {
    return this.save(
      (...session) => this.userBackendService.updateSettings(settings, ...session),
      () => this.notificationSettingsChanged$.next(settings),
    );
  }

  validateRequiredUserFields(user: UserDto | null): boolean {
    // Pairs the field `salutationId` of the model with the key `salutation` of the constraints, as
    // the two names differ.
    return new ModelValidator(ValidationConstraints.CommonPersonalDataConstraints, [
      { sourceKey: 'salutationId', configKey: 'salutation' },
    ]).validateModel(user);
  }

  validateRequiredAddressFields(address: AddressDto | null): boolean {
    // State and recipients are not required. Only the first access needs `?.`, because a null
    // address ends the chain there and gives false.
    return Boolean(
      address?.streetHouseNumber && address.city && address.postalCode && address.countryId,
    );
  }

  private save<T>(request: SessionRequest<T>, announce: (answer: T) => void): Observable<T> {
    // `tap` runs before the caller's own handler, so the subjects are already up to date when the
    // caller continues. An error bypasses `announce`.
    return this.session.stream(request).pipe(tap(announce));
  }

  private announceLoaded(user: UserDto): void {
    // The pictures go first, so that they are current by the time subscribers of `onUserUpdate`
    // run.
    this.userAvatar$.next(user.avatar);
    this.userBackground$.next(user.background);
    this.onUserUpdate$.next(user);
  }

  /** Emits the saved profile; fields that it lacks, such as the e-mail address, keep their values. */
  private announceSaved(user: UserUpdateModel): void {
    // A profile that is still being read is older.
    this.profileRequests.begin()();
    // Undefined counts as not given, whereas null is kept and clears the field: `{ firstName:
    // 'saved', title: undefined }` changes the first name and leaves the title alone.
    const saved = Object.entries(user).filter(([, value]) => value !== undefined);
    // The saved fields are spread last and win over the current ones. Before any profile is loaded
    // the value is null, which spreads to nothing, so the emission holds the saved fields alone.
    this.onUserUpdate$.next({
      ...this.onUserUpdate$.value,
      ...Object.fromEntries(saved),
    } as UserDto);
  }
}
