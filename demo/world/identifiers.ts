/**
 * The identifiers of the demo data that several families of records refer to. Fixed, so that a link
 * or a test finds the same animal after every restart.
 */
export const numbered = (group: string, number: number): string =>
  `${group.padStart(8, '0')}-0000-4000-8000-${String(number).padStart(12, '0')}`;

export const OwnerId = {
  /** English, weighs in pounds; most of the demo data is hers. */
  anna: numbered('1', 1),
  /** German, has an outdated privacy policy. */
  jonas: numbered('1', 2),
  /** Dutch, with nothing but greetings in the timeline. */
  sanne: numbered('1', 3),
  locked: numbered('1', 4),
  unconfirmed: numbered('1', 5),
  /** Cannot delete the account because of open appointments. */
  marie: numbered('1', 6),
  /** Invited by a practice, without a password yet. */
  invited: numbered('1', 7),
  /** As `invited`, but the practice does not know where she lives. */
  invitedWithoutAddress: numbered('1', 8),
  /** The one to show the product with: English, kilograms, a dog that limps. */
  emma: numbered('1', 9),
  /** Has a herd of 300 cattle, which is created when she logs in. */
  rose: numbered('1', 10),
} as const;

export const PatientId = {
  /** Anna's dog: two years of weights, chip, medical data of every kind. */
  bello: numbered('2', 1),
  rex: numbered('2', 2),
  /** A cat without weights. */
  mimi: numbered('2', 3),
  /** A livestock group of 40. */
  sheep: numbered('2', 4),
  hidden: numbered('2', 5),
  deceased: numbered('2', 6),
  /** Bello once more, twice, as another practice knows him. */
  belloDuplicate: numbered('2', 7),
  belloSecondDuplicate: numbered('2', 8),
  /** Jonas's animals. */
  luna: numbered('2', 9),
  felix: numbered('2', 10),
  /** Sanne's cat. */
  pip: numbered('2', 11),
  /** Marie's dog. */
  filou: numbered('2', 12),
  /** Emma's dog and cat. */
  ruby: numbered('2', 13),
  milo: numbered('2', 14),
} as const;

export const PracticeId = {
  /** Linked, with online payment and free slots for months. */
  park: numbered('3', 1),
  /** Linked, in another time zone. */
  harbour: numbered('3', 2),
  inactive: numbered('3', 3),
  /** Near by, but not linked. */
  meadow: numbered('3', 4),
  /** Has an external identifier and branches, for the links on its web site. */
  clinic: numbered('3', 5),
  clinicBranch: numbered('3', 6),
  /** Jonas's practice. */
  linden: numbered('3', 7),
  /** Emma's practice, whose clocks agree with the machine that runs the demo. */
  willow: numbered('3', 8),
  /** Rose's, with time for many animals in a row. */
  downs: numbered('3', 9),
} as const;

export const MedicationId = {
  /** With a product of the dosage database and usage instructions. */
  painkiller: numbered('4', 1),
  antibiotic: numbered('4', 2),
  appliedOnSite: numbered('4', 3),
  concluded: numbered('4', 4),
  /** The same product, for the cat. */
  catPainkiller: numbered('4', 5),
  sheepWormer: numbered('4', 6),
  /** Luna's. */
  jointPainkiller: numbered('4', 7),
  /** Bello's, without usage instructions or a plan: the dosage database takes their place. */
  reservePainkiller: numbered('4', 8),
  /** Ruby's. */
  kneePainkiller: numbered('4', 9),
} as const;

export const AppointmentId = {
  past: numbered('5', 1),
  today: numbered('5', 2),
  tomorrow: numbered('5', 3),
  moved: numbered('5', 4),
  cancelled: numbered('5', 5),
  notMovable: numbered('5', 6),
  /** Linked to a task of the treatment plan. */
  treatment: numbered('5', 7),
  /** Linked to a group of vaccinations. */
  vaccination: numbered('5', 8),
  /** The original appointment that `moved` replaced. */
  movedAway: numbered('5', 9),
  /** Marie's. */
  checkUp: numbered('5', 10),
  dentalCare: numbered('5', 11),
  /** Ruby's. */
  limping: numbered('5', 12),
  kneeCheckUp: numbered('5', 13),
} as const;

export const PlanId = {
  painkiller: numbered('6', 1),
  therapy: numbered('6', 2),
  treatment: numbered('6', 3),
  vaccination: numbered('6', 4),
  rabiesVaccination: numbered('6', 5),
  /** Finished, and asks for an appointment. */
  finishedTherapy: numbered('6', 6),
  finishedTreatment: numbered('6', 7),
  concludedMedication: numbered('6', 8),
} as const;

export const AssignmentId = {
  /** Today at 08:00. */
  therapyToday: numbered('8', 1),
  /** Open since yesterday. */
  woundCheck: numbered('8', 2),
  /** With an appointment. */
  stitches: numbered('8', 3),
  dressingDone: numbered('8', 4),
  firstDressing: numbered('8', 5),
  rabiesDone: numbered('8', 6),
} as const;

/** Groups of vaccinations that are due together. */
export const AssignmentGroupId = {
  /** Due in 14 days. */
  next: numbered('7', 1),
  /** With an appointment. */
  booked: numbered('7', 2),
  done: numbered('7', 3),
  /** Ruby's. */
  rubyDone: numbered('7', 4),
  rubyNext: numbered('7', 5),
} as const;

/** Items of the reference data that other records refer to. */
export const SpeciesId = {
  /** The real backend's, by which the chocolate calculator knows a dog. */
  dog: '9008e7c6-e8bb-41b9-8dac-0cd0da5847cc',
  cat: numbered('a1', 2),
  sheep: numbered('a1', 3),
} as const;

export const MedicationUnitId = {
  tablet: numbered('a2', 1),
  chewableTablet: numbered('a2', 2),
  ml: numbered('a2', 3),
  drop: numbered('a2', 4),
  pipette: numbered('a2', 5),
} as const;

export const RouteOfAdministrationId = {
  mouth: numbered('a3', 1),
  food: numbered('a3', 2),
  neck: numbered('a3', 3),
  eye: numbered('a3', 4),
} as const;

/** Entries of the timeline that a notification names together. */
export const ActivityStreamGroupId = {
  /** All that the practice sent after Bello's treatment. */
  treatment: numbered('c', 1),
} as const;
