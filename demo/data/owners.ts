import { Culture } from '#base/culture';
import { picture } from '../pictures/pictures.ts';
import { address } from '../world/addresses.ts';
import { birthday, daysFromNow } from '../world/clock.ts';
import { OwnerId, PracticeId } from '../world/identifiers.ts';
import { createOwner, type Owner } from '../world/owner.ts';
import { hashPassword } from '../world/passwords.ts';
import { SALUTATIONS } from '../world/reference-data.ts';

export const DEMO_PASSWORD = 'Pfote-2026';

// Hashing is slow on purpose, and every world starts with the same owners.
const passwordHash = hashPassword(DEMO_PASSWORD);
const FIFTEEN_MINUTES = 15 * 60 * 1000;
const [MS, MR] = SALUTATIONS.map(({ id }) => id);

/** The logins that `npm start` prints. */
export const DEMO_LOGINS: readonly { readonly email: string; readonly about: string }[] = [
  { email: 'emma@example.org', about: 'English, with a dog that limps: start here' },
  { email: 'anna@example.org', about: 'English, weighs in pounds; has every awkward case' },
  { email: 'jonas@example.org', about: 'German, has to accept a new privacy policy' },
  { email: 'sanne@example.org', about: 'Dutch, with nothing but greetings in the timeline' },
  { email: 'marie@example.org', about: 'French, has appointments that keep her from leaving' },
  { email: 'rose@example.org', about: 'English, with a herd of 300 cattle' },
  { email: 'locked@example.org', about: 'locked for 15 minutes' },
  { email: 'unconfirmed@example.org', about: 'has not followed the link of the first e-mail' },
];

export function createDemoOwners(): Owner[] {
  const owners = [
    createOwner({
      id: OwnerId.anna,
      profile: {
        email: 'anna@example.org',
        salutationId: MS,
        firstName: 'Anna',
        lastName: 'Whitfield',
        culture: Culture.en_GB,
        phoneNumber: '+44 1632 960188',
        mobileNumber: '+44 7700 900123',
        dateOfBirth: birthday(1988, 6, 14),
        avatar: picture('woman-curly-hair'),
        background: picture('house-with-garden+deciduous-tree'),
      },
      address: address('12 Orchard Road, BN1 4GH, Brighton, GB'),
      practiceIds: [PracticeId.park, PracticeId.harbour, PracticeId.inactive],
    }),
    createOwner({
      id: OwnerId.jonas,
      profile: {
        email: 'jonas@example.org',
        salutationId: MR,
        title: 'Dr.',
        firstName: 'Jonas',
        lastName: 'Brandt',
        culture: Culture.de_DE,
        mobileNumber: '+49 170 5550163',
        dateOfBirth: birthday(1979, 11, 2),
        avatar: picture('man-beard'),
      },
      address: address('Kastanienweg 7, 48145, Münster, DE'),
      practiceIds: [PracticeId.linden],
    }),
    createOwner({
      id: OwnerId.sanne,
      profile: {
        email: 'sanne@example.org',
        salutationId: MS,
        firstName: 'Sanne',
        lastName: 'de Wit',
        culture: Culture.nl_NL,
        mobileNumber: '+31 6 55501742',
      },
      address: address('Lindestraat 30, 3581 CR, Utrecht, NL'),
    }),
    createOwner({
      id: OwnerId.marie,
      profile: {
        email: 'marie@example.org',
        salutationId: MS,
        firstName: 'Marie',
        lastName: 'Fournier',
        culture: Culture.fr_FR,
        mobileNumber: '+44 7700 900187',
      },
      address: address('9 Canal Street, N1 7AF, London, GB'),
      practiceIds: [PracticeId.clinic],
    }),
    createOwner({
      id: OwnerId.locked,
      lockedUntil: Date.now() + FIFTEEN_MINUTES,
      profile: {
        email: 'locked@example.org',
        firstName: 'Lena',
        lastName: 'Lockwood',
        culture: Culture.en_GB,
      },
    }),
    createOwner({
      id: OwnerId.unconfirmed,
      profile: {
        email: 'unconfirmed@example.org',
        firstName: 'Uma',
        lastName: 'Norris',
        culture: Culture.en_GB,
      },
    }),
    createOwner({
      id: OwnerId.emma,
      profile: {
        email: 'emma@example.org',
        salutationId: MS,
        firstName: 'Emma',
        lastName: 'Kearney',
        culture: Culture.en_GB,
        mobileNumber: '+353 20 913 0187',
        dateOfBirth: birthday(1991, 5, 23),
        avatar: picture('woman-blonde-hair'),
        background: picture('house-with-garden+deciduous-tree'),
      },
      address: address('9 Elm Terrace, D06 X2C4, Dublin, IE'),
      practiceIds: [PracticeId.willow],
    }),
    createOwner({
      id: OwnerId.rose,
      profile: {
        email: 'rose@example.org',
        salutationId: MS,
        firstName: 'Rose',
        lastName: 'Hartley',
        culture: Culture.en_GB,
        mobileNumber: '+44 7700 900134',
        avatar: picture('woman-farmer'),
        background: picture('tractor+sheaf-of-rice'),
      },
      address: address('Downs Farm, BN45 7DE, Brighton, GB'),
      practiceIds: [PracticeId.downs, PracticeId.inactive],
    }),
  ];
  for (const owner of owners) {
    owner.passwordHash = passwordHash;
    owner.confirmed = owner.id !== OwnerId.unconfirmed;
    owner.profile.registeredUtc = daysFromNow(-800);
    owner.terms.eulaAgreementDate = owner.terms.privacyPolicyAgreementDate = daysFromNow(-400);
  }
  const [anna, jonas] = owners;
  anna.settings.usesPoundsInsteadOfKilograms = true;
  jonas.terms.isPrivacyPolicyValid = false;
  jonas.terms.privacyPolicy = { version: 'privacy-6', uri: '/demo/terms/{culture}/privacy' };
  return [...owners, ...createInvitedOwners()];
}

/** What a practice knows about the clients whom it has invited. */
function createInvitedOwners(): Owner[] {
  return [
    createOwner({
      id: OwnerId.invited,
      profile: {
        email: 'tom@example.org',
        salutationId: MR,
        firstName: 'Tom',
        lastName: 'Archer',
        culture: Culture.en_GB,
        mobileNumber: '+44 7700 900151',
        dateOfBirth: birthday(1990, 12, 31),
      },
      address: address('2 Harley Mews, W1G 8PN, London, GB'),
      practiceIds: [PracticeId.clinic],
    }),
    createOwner({
      id: OwnerId.invitedWithoutAddress,
      profile: {
        email: 'lucy@example.org',
        salutationId: MS,
        firstName: 'Lucy',
        lastName: 'Marsh',
        culture: Culture.en_GB,
        phoneNumber: '+44 1632 960107',
      },
      practiceIds: [PracticeId.clinic],
    }),
  ];
}
