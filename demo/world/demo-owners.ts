/*
 * Defines the owners with whom each demo world starts and turns their short descriptions into full
 * records. The descriptions are constant, while dates and the lock are computed when an owner is
 * created, relative to that moment. Each call builds new profile and terms objects, so changing
 * them in one world leaves the others alone; only the password hash is shared.
 */
import { Culture } from '#base/culture';
import { daysFromNow } from './clock.ts';
import { OwnerId } from './identifiers.ts';
import type { Owner } from './owner.ts';
import { hashPassword } from './passwords.ts';
import { CURRENT_TERMS } from './terms.ts';

export const DEMO_PASSWORD = 'Pfote-2026';

// Hashing is slow on purpose, and every world starts with the same owners.
const passwordHash = hashPassword(DEMO_PASSWORD);
const FIFTEEN_MINUTES = 15 * 60 * 1000;

/**
 * The optional flags mark exceptions only, so an ordinary owner leaves them out.
 */
interface DemoOwner {
  readonly id: string;
  readonly email: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly culture: Culture;
  /**
   * For the reader of the list; it isn't copied into the owner's record.
   */
  readonly about: string;
  /**
   * Absent means confirmed, which is why the type allows nothing but false.
   */
  readonly confirmed?: false;
  readonly locked?: true;
  readonly outdatedPrivacyPolicy?: true;
}

/** The logins that `npm start` prints. */
export const DEMO_OWNERS: readonly DemoOwner[] = [
  {
    id: OwnerId.anna,
    email: 'anna@example.org',
    firstName: 'Anna',
    lastName: 'Whitfield',
    culture: Culture.en_GB,
    about: 'English, weighs in pounds',
  },
  {
    id: OwnerId.jonas,
    email: 'jonas@example.org',
    firstName: 'Jonas',
    lastName: 'Brandt',
    culture: Culture.de_DE,
    about: 'German, has to accept a new privacy policy',
    outdatedPrivacyPolicy: true,
  },
  {
    id: OwnerId.sanne,
    email: 'sanne@example.org',
    firstName: 'Sanne',
    lastName: 'de Wit',
    culture: Culture.nl_NL,
    about: 'Dutch',
  },
  {
    id: OwnerId.locked,
    email: 'locked@example.org',
    firstName: 'Lena',
    lastName: 'Lockwood',
    culture: Culture.en_GB,
    about: 'locked for 15 minutes',
    locked: true,
  },
  {
    id: OwnerId.unconfirmed,
    email: 'unconfirmed@example.org',
    firstName: 'Uma',
    lastName: 'Norris',
    culture: Culture.en_GB,
    about: 'has not followed the link of the welcome e-mail yet',
    confirmed: false,
  },
];

export function createOwner(demo: DemoOwner): Owner {
  const { id, email, firstName, lastName, culture } = demo;
  // The lock ends 15 minutes after this call, and 0 is a time long past, so it locks nobody. An
  // outdated privacy policy changes only the validity flag: the agreement dates lie 400 days back
  // for everyone, well after the registration 800 days ago.
  return {
    id,
    passwordHash,
    confirmed: demo.confirmed ?? true,
    lockedUntil: demo.locked ? Date.now() + FIFTEEN_MINUTES : 0,
    profile: {
      id,
      email,
      firstName,
      lastName,
      culture,
      title: null,
      salutationId: null,
      phoneNumber: null,
      mobileNumber: '+44 7700 900123',
      faxNumber: null,
      website: null,
      dateOfBirth: null,
      darkTheme: null,
      registeredUtc: daysFromNow(-800),
      avatar: null,
      background: null,
    },
    terms: {
      ...CURRENT_TERMS,
      isEulaValid: true,
      isPrivacyPolicyValid: !demo.outdatedPrivacyPolicy,
      eulaAgreementDate: daysFromNow(-400),
      privacyPolicyAgreementDate: daysFromNow(-400),
    },
  };
}
