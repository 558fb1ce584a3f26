import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';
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
  getAddress(...session: Session): Observable<AddressDto> {
    return this.request('GET /api/user/address', 'getAddress', { session });
  }

  getEffectiveFeatures(
    vId: readonly string[],
    fId: readonly string[],
    ...session: Session
  ): Observable<EffectiveFeaturesDto> {
    return this.request('GET /api/user/features/effective', 'getEffectiveFeatures', {
      session,
      query: { vId, fId },
    });
  }

  getFeatureScreenSetSeen(
    clientId: string,
    platformId: string,
    appVersion: string,
    ...session: Session
  ): Observable<FeatureScreenInformation> {
    return this.request('GET /api/user/feature-screen-set', 'getFeatureScreenSetSeen', {
      session,
      query: { clientId, platformId, appVersion },
    });
  }

  getFeatures(...session: Session): Observable<FeatureSettingsDto> {
    return this.request('GET /api/user/features', 'getFeatures', { session });
  }

  getSettings(...session: Session): Observable<UserSettingsDto> {
    return this.request('GET /api/user/settings', 'getSettings', { session, isUrgent: true });
  }

  markFeatureScreenSetSeen(
    clientId: string,
    platformId: string,
    appVersion: string,
    ...session: Session
  ): Observable<void> {
    return this.command('PUT /api/user/feature-screen-set', 'markFeatureScreenSetSeen', {
      session,
      query: { clientId, platformId, appVersion },
    });
  }

  removeAvatar(...session: Session): Observable<void> {
    return this.command('DELETE /api/user/avatar', 'removeAvatar', { session });
  }

  removeBackground(...session: Session): Observable<void> {
    return this.command('DELETE /api/user/background', 'removeBackground', { session });
  }

  retrieveUser(...session: Session): Observable<UserDto> {
    return this.request('GET /api/user', 'retrieveUser', { session });
  }

  updateAddress(body: AddressDto, ...session: Session): Observable<void> {
    return this.command('PUT /api/user/address', 'updateAddress', { session, body });
  }

  updateAvatar(body: TemporaryImageViewPort, ...session: Session): Observable<ImageDto> {
    return this.request('POST /api/user/avatar', 'updateAvatar', { session, body });
  }

  updateBackground(body: TemporaryImageViewPort, ...session: Session): Observable<ImageDto> {
    return this.request('POST /api/user/background', 'updateBackground', { session, body });
  }

  updateFeatures(body: FeatureSettingsUpdateModel, ...session: Session): Observable<void> {
    return this.command('PUT /api/user/features', 'updateFeatures', { session, body });
  }

  /** Absent entries keep their values. */
  updateSettings(body: Partial<NotificationSettings>, ...session: Session): Observable<void> {
    return this.command('PUT /api/user/settings', 'updateSettings', { session, body });
  }

  updateUser(body: UserUpdateModel, ...session: Session): Observable<void> {
    return this.command('PUT /api/user', 'updateUser', { session, body });
  }
}
