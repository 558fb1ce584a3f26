import { randomUUID } from 'node:crypto';
import type { AddressDto } from '#api/shared-records';
import type { UserTermsOfUse } from '#api/terms-of-use';
import type { NotificationSettings, UserDto, UserSettingsDto } from '#api/user';
import { EMPTY_ADDRESS } from './addresses.ts';
import { instant } from './clock.ts';
import { FeatureChoices } from './features.ts';
import { CURRENT_TERMS } from './terms.ts';

/** An account at the backend, with what belongs to its owner alone. */
export interface Owner {
  readonly id: string;
  /** Null while an invited owner has not chosen one. */
  passwordHash: string | null;
  /** Whether the link of the first e-mail has been followed. */
  confirmed: boolean;
  /** Until when nobody can log in, in milliseconds since 1970. */
  lockedUntil: number;
  profile: UserDto;
  address: AddressDto;
  terms: UserTermsOfUse;
  settings: UserSettingsDto;
  /** Which features the owner wants, in general and at single practices. */
  readonly features: FeatureChoices;
  /** The practices that the owner is linked with. */
  readonly practiceIds: string[];
  /** Which version's introduction each installation of the application has shown. */
  readonly introductions: Map<string, string>;
  /** Where push notifications go. */
  readonly devices: Set<string>;
  /** What the owner has written to the operator of kalmio. */
  readonly messages: string[];
}

type NewOwner = Partial<Omit<Owner, 'profile'>> & {
  readonly profile: Partial<UserDto> & Pick<UserDto, 'email'>;
};

/** An owner who has accepted the current terms, and has changed no setting yet. */
export function createOwner({ profile, ...draft }: NewOwner): Owner {
  const id = draft.id ?? randomUUID();
  const now = instant(Date.now());
  return {
    id,
    passwordHash: null,
    confirmed: false,
    lockedUntil: 0,
    profile: { ...EMPTY_PROFILE, id, registeredUtc: now, ...profile },
    address: EMPTY_ADDRESS,
    terms: {
      ...CURRENT_TERMS,
      isEulaValid: true,
      isPrivacyPolicyValid: true,
      eulaAgreementDate: now,
      privacyPolicyAgreementDate: now,
    },
    settings: { ...ALL_NOTIFICATIONS, usesPoundsInsteadOfKilograms: false },
    features: new FeatureChoices(),
    practiceIds: [],
    introductions: new Map(),
    devices: new Set(),
    messages: [],
    ...draft,
  };
}

const EMPTY_PROFILE = {
  title: null,
  salutationId: null,
  firstName: null,
  lastName: null,
  phoneNumber: null,
  mobileNumber: null,
  faxNumber: null,
  website: null,
  culture: null,
  dateOfBirth: null,
  darkTheme: null,
  avatar: null,
  background: null,
};

const ALL_NOTIFICATIONS: NotificationSettings = {
  notificationsForAppointmentsByPush: true,
  notificationsForAppointmentsByEmail: true,
  notificationsForFinancesByPush: true,
  notificationsForFinancesByEmail: true,
  notificationsForOnlinePaymentByPush: true,
  notificationsForOnlinePaymentByEmail: true,
  notificationsForHealthRecordsByPush: true,
  notificationsForHealthRecordsByEmail: true,
  notificationsForMedicationsByPush: true,
  notificationsForMedicationsByEmail: true,
  notificationsForAnimalDataByPush: true,
  notificationsForAnimalDataByEmail: false,
  notificationsForMedicationRemindersByPush: true,
  notificationsForMedicationRemindersByEmail: false,
  notificationsForVeterinarianPagerMessagesByPush: true,
  notificationsForVeterinarianPagerMessagesByEmail: false,
  notificationsForTreatmentPlanByPush: true,
  notificationsForTreatmentPlanByEmail: true,
  notificationsForTherapyPlanByPush: true,
  notificationsForTherapyPlanByEmail: true,
  notificationsForVaccinationPlanByPush: true,
  notificationsForVaccinationPlanByEmail: true,
};
