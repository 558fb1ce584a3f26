/** Maps picture names to their paths in an assets folder. */
function inFolder<Name extends string>(folder: string, names: readonly Name[]) {
  const entries = names.map((name) => [name, `assets/${folder}/${name}.png`]);
  return Object.fromEntries(entries) as Record<Name, string>;
}

/** The pictures that are drawn for the timeline's special cards and for page titles. */
const SHARED = [
  'animal-birth',
  'animal-birthday',
  'animal-day',
  'appointment-patient-selection',
  'appointments',
  'bird-paper',
  'bird-weight',
  'digital-registration-success',
  'digital-registration-summary',
  'error-message',
  'finances',
  'health-plan',
  'info',
  'medications',
  'new-animal',
  'new-vet',
  'pet-day',
  'products',
  'treatment-file',
  'update',
  'user-account',
  'vaccination-plan',
  'vet-case',
  'vet-left',
  'vet',
  'vets',
  'x-ray',
] as const;

/** The pictures of the timeline's special cards. */
export const TimelineSpecialIllustrations = inFolder('timeline-special-illustrations', [
  ...SHARED,
  'christmas',
  'easter',
  'new-year',
  'kalmio',
  'user-birthday',
  'welcome-dark',
  'welcome-light',
]);

export type TimelineSpecialIllustrations = keyof typeof TimelineSpecialIllustrations;

/** The small pictures at the lower right of a card. */
export const CardIllustrations = inFolder('card-illustrations', [
  'tl-appointment-reminder',
  'tl-appointment',
  'tl-birthday',
  'tl-cancelled',
  'tl-digital-registration',
  'tl-finances',
  'tl-home-tasks',
  'tl-med-logbook',
  'tl-med-prescription',
  'tl-med-stock',
  'tl-moved',
  'tl-new-data',
  'tl-new-product',
  'tl-plan',
  'tl-reminder-check',
  'tl-reminder',
  'tl-vaccination-plan',
  'tl-weight',
]);

export type CardIllustrations = keyof typeof CardIllustrations;

/** The pictures above the titles of pages. */
export const PageHeaderIllustrations = inFolder('page-header-illustrations', [
  ...SHARED,
  'Page_Header_Vergiftungsrechner_80px',
  'emergency-de',
  'emergency-gb',
  'emergency-us',
  'emergency-fr',
  'emergency-nl',
  'emergency-no',
  'equipment',
  'erinnerung',
  'magazine',
  'mail-activated',
  'my-pets',
  'notfall',
  'opening-hours',
  'services',
  'vergiftung',
]);

export type PageHeaderIllustrations = keyof typeof PageHeaderIllustrations;
