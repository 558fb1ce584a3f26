import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type SessionToken } from './rest-backend-service';
import type { AddressDto, ImageDto, TemporaryImageViewPort } from './shared-records';

/** The body that saves the owner's profile. */
export interface UserUpdateModel {
  title: string | null;
  salutationId: string | null;
  firstName: string | null;
  lastName: string | null;
  phoneNumber: string | null;
  mobileNumber: string | null;
  faxNumber: string | null;
  website: string | null;
  culture: string | null;
  dateOfBirth: string | null;
  /** Null follows the device; an absent value keeps the stored one. */
  darkTheme?: boolean | null;
}

export interface UserDto extends UserUpdateModel {
  id: string;
  email: string;
  registeredUtc: string;
  avatar: ImageDto | null;
  background: ImageDto | null;
}

export type NotificationTopic =
  | 'Appointments'
  | 'Finances'
  | 'OnlinePayment'
  | 'HealthRecords'
  | 'Medications'
  | 'AnimalData'
  | 'MedicationReminders'
  | 'VeterinarianPagerMessages'
  | 'TreatmentPlan'
  | 'TherapyPlan'
  | 'VaccinationPlan';

export type NotificationSettings = Record<
  `notificationsFor${NotificationTopic}By${'Push' | 'Email'}`,
  boolean
>;

export type UserSettingsDto = NotificationSettings & { usesPoundsInsteadOfKilograms: boolean };

export interface FeatureInformation {
  featureId: string;
  resourceKey: string;
  descriptionResourceKey: string;
  isVisible: boolean;
}

export interface FeatureValue {
  featureId: string;
  value: boolean;
}

export interface FeatureOverride {
  featureId: string;
  /** Null means that the owner's default for the feature applies. */
  value: boolean | null;
  featureIsAvailable: boolean;
}

export interface VeterinarianFeatureOverrides {
  veterinarianId: string;
  overrides: FeatureOverride[];
}

export interface FeatureSettingsUpdateModel {
  defaults: FeatureValue[];
  overridesPerVet: VeterinarianFeatureOverrides[];
}

export interface FeatureSettingsDto {
  information: FeatureInformation[];
  features: FeatureSettingsUpdateModel;
}

export interface EffectiveFeaturesDto {
  /** The features in effect by practice. */
  featuresPerVet: Record<string, string[]>;
}

export interface FeatureScreenInformation {
  hasSeenCurrentScreen: boolean;
  hasSeenAnyScreen: boolean;
}

/** The owner's own data. */
@Service()
export class UserBackendService extends RestBackendService {
  getAddress(apiVersion: string, authorization: SessionToken): Observable<AddressDto> {
    return this.request('GET /api/user/address', 'getAddress', { apiVersion, authorization });
  }

  getEffectiveFeatures(
    vId: readonly string[],
    fId: readonly string[],
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<EffectiveFeaturesDto> {
    return this.request('GET /api/user/features/effective', 'getEffectiveFeatures', {
      apiVersion,
      authorization,
      query: { vId, fId },
    });
  }

  getFeatureScreenSetSeen(
    clientId: string,
    platformId: string,
    appVersion: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<FeatureScreenInformation> {
    return this.request('GET /api/user/feature-screen-set', 'getFeatureScreenSetSeen', {
      apiVersion,
      authorization,
      query: { clientId, platformId, appVersion },
    });
  }

  getFeatures(apiVersion: string, authorization: SessionToken): Observable<FeatureSettingsDto> {
    return this.request('GET /api/user/features', 'getFeatures', { apiVersion, authorization });
  }

  getSettings(apiVersion: string, authorization: SessionToken): Observable<UserSettingsDto> {
    return this.request('GET /api/user/settings', 'getSettings', { apiVersion, authorization });
  }

  markFeatureScreenSetSeen(
    clientId: string,
    platformId: string,
    appVersion: string,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/user/feature-screen-set', 'markFeatureScreenSetSeen', {
      apiVersion,
      authorization,
      query: { clientId, platformId, appVersion },
    });
  }

  removeAvatar(apiVersion: string, authorization: SessionToken): Observable<void> {
    return this.command('DELETE /api/user/avatar', 'removeAvatar', { apiVersion, authorization });
  }

  removeBackground(apiVersion: string, authorization: SessionToken): Observable<void> {
    return this.command('DELETE /api/user/background', 'removeBackground', {
      apiVersion,
      authorization,
    });
  }

  retrieveUser(apiVersion: string, authorization: SessionToken): Observable<UserDto> {
    return this.request('GET /api/user', 'retrieveUser', { apiVersion, authorization });
  }

  updateAddress(
    body: AddressDto,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/user/address', 'updateAddress', {
      body,
      apiVersion,
      authorization,
    });
  }

  updateAvatar(
    body: TemporaryImageViewPort,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<ImageDto> {
    return this.request('POST /api/user/avatar', 'updateAvatar', {
      body,
      apiVersion,
      authorization,
    });
  }

  updateBackground(
    body: TemporaryImageViewPort,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<ImageDto> {
    return this.request('POST /api/user/background', 'updateBackground', {
      body,
      apiVersion,
      authorization,
    });
  }

  updateFeatures(
    body: FeatureSettingsUpdateModel,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/user/features', 'updateFeatures', {
      body,
      apiVersion,
      authorization,
    });
  }

  /** Absent entries keep their values. */
  updateSettings(
    body: Partial<NotificationSettings>,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/user/settings', 'updateSettings', {
      body,
      apiVersion,
      authorization,
    });
  }

  updateUser(
    body: UserUpdateModel,
    apiVersion: string,
    authorization: SessionToken,
  ): Observable<void> {
    return this.command('PUT /api/user', 'updateUser', { body, apiVersion, authorization });
  }
}
