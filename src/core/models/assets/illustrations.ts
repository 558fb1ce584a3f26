/** Maps picture names to their paths in an assets folder. */
function inFolder<Name extends string>(folder: string, names: readonly Name[]) {
  const entries = names.map((name) => [name, `assets/${folder}/${name}.png`]);
  return Object.fromEntries(entries) as Record<Name, string>;
}

/** The pictures of the timeline's special cards. */
export const TimelineSpecialIllustrations = inFolder('timeline-special-illustrations', [
  'animal-birth',
  'animal-birthday',
  'animal-day',
  'appointment-patient-selection',
  'appointments',
  'bird-paper',
  'bird-weight',
  'christmas',
  'digital-registration-success',
  'digital-registration-summary',
  'easter',
  'error-message',
  'finances',
  'health-plan',
  'info',
  'medications',
  'new-animal',
  'new-vet',
  'new-year',
  'pet-day',
  'kalmio',
  'products',
  'treatment-file',
  'update',
  'user-account',
  'user-birthday',
  'vaccination-plan',
  'vet-case',
  'vet-left',
  'vet',
  'vets',
  'welcome-dark',
  'welcome-light',
  'x-ray',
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
  'Page_Header_Vergiftungsrechner_80px',
  'animal-birth',
  'animal-birthday',
  'animal-day',
  'appointment-patient-selection',
  'appointments',
  'bird-paper',
  'bird-weight',
  'digital-registration-success',
  'digital-registration-summary',
  'emergency-de',
  'emergency-gb',
  'emergency-us',
  'emergency-fr',
  'emergency-nl',
  'emergency-no',
  'equipment',
  'erinnerung',
  'error-message',
  'finances',
  'health-plan',
  'info',
  'magazine',
  'mail-activated',
  'medications',
  'my-pets',
  'new-animal',
  'new-vet',
  'notfall',
  'opening-hours',
  'pet-day',
  'products',
  'services',
  'treatment-file',
  'update',
  'user-account',
  'vaccination-plan',
  'vergiftung',
  'vet-case',
  'vet-left',
  'vet',
  'vets',
  'x-ray',
]);

export type PageHeaderIllustrations = keyof typeof PageHeaderIllustrations;
