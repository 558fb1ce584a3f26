/*
 * Builds the fixed set of veterinary practices that the demo world offers. Each entry in the list
 * is a short draft, which one helper completes with defaults, an address and pictures, so that a
 * draft states just what sets that practice apart. The finished records hold both what clients see
 * and settings that steer the simulation, such as visit lengths. Booking code looks a practice up
 * by its id and reads those settings, and other records get a reduced copy without them.
 */
import type { BusinessHourDto, VeterinarianDto } from '#api/veterinarian';
import type { Position } from '#base/distance';
import { FeatureId } from '#core/models/type-identifiers/feature-id';
import { picture } from '../pictures/pictures.ts';
import { address } from './addresses.ts';
import { PracticeId } from './identifiers.ts';

export interface Practice extends VeterinarianDto {
  /**
   * Local times by the practice's own clock. A day may occur twice, with a break between the two
   * entries, and a day without an entry is closed.
   */
  readonly businessHours: BusinessHourDto[];
  /** What it offers its clients. */
  readonly features: readonly string[];
  /**
   * True unless a draft says otherwise.
   */
  readonly offersSelfCheckIn: boolean;
  /** Who can be booked. The first one's times are tried first. */
  readonly employees: readonly string[];
  /**
   * Selects the set of appointment categories, and so the names under which slots are offered.
   */
  readonly language: 'en' | 'de';
  /** Whether it can be booked for a whole herd, one animal after the other. */
  readonly visitsHerds: boolean;
  /** How many minutes its visits take, one after the other. */
  readonly visitMinutes: readonly number[];
  /** The practice's identifier in the links on its web site. */
  readonly externalId: string | null;
  /**
   * Tells apart practices that share an `externalId`: both City Animal Clinic entries use
   * `city-clinic`, and just the Greenwich one has the branch `greenwich`.
   */
  readonly branch: string | null;
}

/**
 * The default for each draft that names no features. The array is shared between practices, so
 * derive a new one, as the Boston entry does with `filter`, instead of changing it.
 */
const ALL_FEATURES = Object.values(FeatureId);

/** Open on weekdays and on Saturday morning; on Tuesday there is a break at noon. */
const BUSINESS_HOURS: BusinessHourDto[] = [
  ...[1, 3, 4, 5].map((day) => ({ day, startLocal: '08:00:00', endLocal: '18:00:00' })),
  { day: 2, startLocal: '08:00:00', endLocal: '12:00:00' },
  { day: 2, startLocal: '14:00:00', endLocal: '18:00:00' },
  { day: 6, startLocal: '09:00:00', endLocal: '12:00:00' },
];

/**
 * What an entry has to state. The other fields of `Practice` may be given to replace a default.
 */
interface PracticeDraft extends Partial<Practice> {
  readonly id: string;
  readonly clinicName: string;
  readonly phoneNumber: string;
  /**
   * The address as one line of text, which `address` turns into the record's `address` field.
   */
  readonly at: string;
  /**
   * Optional; passed on to `address` together with the text.
   */
  readonly position?: Position;
  /**
   * Names the picture for the avatar. The logo uses the same name with `+paw-prints` appended, so
   * `sailboat` also leads to `sailboat+paw-prints`.
   */
  readonly drawing: string;
  readonly employees: readonly string[];
}

/**
 * `at`, `position` and `drawing` are taken out of the draft first, so they don't end up in the
 * finished record.
 */
function practice({ at, position, drawing, ...draft }: PracticeDraft): Practice {
  // The draft is spread last, so its values win over the defaults: `visitMinutes` is [15] unless
  // the draft brings its own, such as [15, 45]. A field explicitly set to undefined would also
  // replace its default.
  return {
    address: address(at, position),
    lastKnownTimeZoneIana: 'Europe/London',
    practiceAvatar: picture(drawing),
    practiceLogo: picture(`${drawing}+paw-prints`),
    isActive: true,
    businessHours: BUSINESS_HOURS,
    features: ALL_FEATURES,
    offersSelfCheckIn: true,
    language: 'en',
    visitsHerds: false,
    visitMinutes: [15],
    externalId: null,
    branch: null,
    ...draft,
  };
}

/**
 * The order of `employees` matters beyond display: the index of a name becomes part of the slot
 * ids, so reordering the names changes whom an id stands for.
 */
export const DEMO_PRACTICES: readonly Practice[] = [
  practice({
    id: PracticeId.park,
    clinicName: 'Park Veterinary Practice',
    phoneNumber: '+44 1632 960101',
    at: '8 Preston Park Avenue, BN1 6HN, Brighton, GB',
    position: { latitude: 50.8402, longitude: -0.1468 },
    drawing: 'deciduous-tree',
    employees: ['Dr Emily Hart', 'Dr Oliver Reed'],
    externalId: 'park-vets',
  }),
  practice({
    id: PracticeId.harbour,
    clinicName: 'Harbor Animal Hospital',
    phoneNumber: '+1 617 555 0142',
    at: '21 Atlantic Avenue, 02110, Boston, US',
    lastKnownTimeZoneIana: 'America/New_York',
    drawing: 'sailboat',
    features: ALL_FEATURES.filter((feature) => feature !== FeatureId.OnlinePayment),
    offersSelfCheckIn: false,
    visitMinutes: [15, 45],
    employees: ['Dr. Grace Lin', 'Dr. Samuel Ortiz'],
    externalId: 'harbor-hospital',
  }),
  practice({
    id: PracticeId.inactive,
    clinicName: 'Old Mill Vets',
    phoneNumber: '+44 1632 960117',
    at: '3 Mill Lane, BN7 2AB, Lewes, GB',
    drawing: 'house-with-garden',
    isActive: false,
    features: [],
    offersSelfCheckIn: false,
    employees: ['Dr Harold Finch'],
  }),
  practice({
    id: PracticeId.meadow,
    clinicName: 'Meadow Small Animal Clinic',
    phoneNumber: '+44 1632 960123',
    at: '44 Church Road, BN3 2FN, Hove, GB',
    position: { latitude: 50.828, longitude: -0.194 },
    drawing: 'sunflower',
    employees: ['Dr Priya Shah', 'Dr Tom Ellis'],
  }),
  practice({
    id: PracticeId.clinic,
    clinicName: 'City Animal Clinic',
    phoneNumber: '+44 20 7946 0180',
    at: '120 Moorgate, EC2M 6UR, London, GB',
    drawing: 'cityscape',
    employees: ['Dr Nadia Brooks', 'Dr James Okafor'],
    externalId: 'city-clinic',
  }),
  practice({
    id: PracticeId.clinicBranch,
    clinicName: 'City Animal Clinic Greenwich',
    phoneNumber: '+44 20 7946 0181',
    at: '5 Greenwich Church Street, SE10 9BJ, London, GB',
    position: { latitude: 51.4817, longitude: -0.0098 },
    drawing: 'houses',
    employees: ['Dr Ruth Adler', 'Dr Ben Walsh'],
    externalId: 'city-clinic',
    branch: 'greenwich',
  }),
  practice({
    id: PracticeId.linden,
    clinicName: 'Tierarztpraxis am Lindenhof',
    phoneNumber: '+49 251 5550147',
    at: 'Lindenstraße 12, 48143, Münster, DE',
    lastKnownTimeZoneIana: 'Europe/Berlin',
    drawing: 'herb',
    language: 'de',
    employees: ['Dr. Katrin Vogel', 'Dr. Malte Sommer'],
    externalId: 'lindenhof',
  }),
  practice({
    id: PracticeId.willow,
    clinicName: 'Willow Road Vets',
    phoneNumber: '+353 20 911 0142',
    at: '27 Willow Road, D04 K8P2, Dublin, IE',
    // So that whoever tries the demo sees one time on cards and in forms.
    lastKnownTimeZoneIana: Intl.DateTimeFormat().resolvedOptions().timeZone,
    drawing: 'shamrock',
    employees: ['Dr Aoife Byrne', 'Dr Conor Daly'],
    externalId: 'willow-road',
  }),
  practice({
    id: PracticeId.downs,
    clinicName: 'South Downs Farm Vets',
    phoneNumber: '+44 1632 960148',
    at: '2 Market Street, BN7 2NB, Lewes, GB',
    drawing: 'tractor',
    visitsHerds: true,
    employees: ['Dr Helen Marsh', 'Dr Ian Pratt'],
    externalId: 'downs-farm-vets',
  }),
];

/**
 * Gives undefined for an unknown id, which callers such as `findSlot` have to handle.
 */
export const findPractice = (id: string): Practice | undefined =>
  DEMO_PRACTICES.find((one) => one.id === id);

/** The practice as other records refer to it. */
export function toVeterinarian(practice: Practice): VeterinarianDto {
  // The fields are picked by name instead of spreading the practice, so that settings of the
  // simulation, such as `visitsHerds` or `employees`, stay out of the records that clients get. A
  // new field meant for clients has to be added both here and in the returned object.
  const { id, clinicName, address, phoneNumber, lastKnownTimeZoneIana } = practice;
  const { practiceAvatar, practiceLogo, isActive } = practice;
  return {
    id,
    clinicName,
    address,
    phoneNumber,
    lastKnownTimeZoneIana,
    practiceAvatar,
    practiceLogo,
    isActive,
  };
}
