import type { Signal } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import type { AddressDto, ImageDto, TemporaryImageViewPort } from '#api/shared-records';
import type {
  EffectiveFeaturesDto,
  FeatureScreenInformation,
  FeatureSettingsDto,
  FeatureSettingsUpdateModel,
  NotificationSettings,
  UserDto,
  UserSettingsDto,
  UserUpdateModel,
} from '#api/user';

/** The owner's own data. Its streams emit null until something has been loaded or saved. */
export abstract class UserService {
  protected readonly addressChanged$ = new BehaviorSubject<AddressDto | null>(null);

  abstract onAddressChanged(): Observable<AddressDto | null>;
  abstract onUserAvatar(): Observable<ImageDto | null>;
  abstract onUserBackground(): Observable<ImageDto | null>;
  abstract setUserAvatar(image: ImageDto | null): void;
  abstract setUserBackground(image: ImageDto | null): void;
  abstract onUserUpdate(): Observable<UserDto | null>;
  abstract onNotificationSettingsChanged(): Observable<NotificationSettings>;
  abstract getUser(): Observable<UserDto>;
  /** Null before the owner has entered the first one. */
  abstract getAddress(): Observable<AddressDto | null>;
  abstract getFeatureScreenInformation(): Promise<FeatureScreenInformation>;
  abstract markFeatureScreenSetSeen(): Promise<void>;
  abstract updateUser(user: UserUpdateModel): Observable<void>;
  abstract saveAvatar(image: TemporaryImageViewPort): Promise<void>;
  abstract saveBackground(image: TemporaryImageViewPort): Promise<void>;
  abstract deleteProfilePicture(): Promise<void>;
  abstract deleteBackground(): Promise<void>;
  abstract getFeatureSettings(): Observable<FeatureSettingsDto>;
  abstract getEffectiveFeatureSettingsForUserAndVeterinarian(
    veterinarianIds: readonly string[],
    featureIds: readonly string[],
  ): Promise<EffectiveFeaturesDto>;
  abstract updateFeatureSettings(settings: FeatureSettingsUpdateModel): Observable<void>;
  abstract onFeatureSettingsChanged(): Observable<FeatureSettingsUpdateModel | null>;
  abstract updateAddress(address: AddressDto): Observable<void>;
  abstract getUserSettings(): Promise<UserSettingsDto>;
  /** The latest answer of `getUserSettings`, for an emergency without a connection. */
  abstract readonly lastUserSettings: Signal<UserSettingsDto | undefined>;
  abstract saveUserSettings(settings: NotificationSettings): Observable<void>;
  abstract validateRequiredUserFields(user: UserDto | null): boolean;
  abstract validateRequiredAddressFields(address: AddressDto | null): boolean;
}
