import type { Emblem } from '../frames.ts';

/** The small pictures at the lower right of cards, by their file names. */
export const CARDS: Record<string, Emblem> = {
  'tl-appointment': { mood: 'sky', drawing: 'spiral-calendar' },
  'tl-appointment-reminder': { mood: 'sky', drawing: 'spiral-calendar', corner: 'bell' },
  'tl-birthday': { mood: 'rose', drawing: 'birthday-cake' },
  'tl-cancelled': { mood: 'rose', drawing: 'spiral-calendar', corner: 'badge-cross' },
  'tl-digital-registration': {
    mood: 'mint',
    drawing: 'phone-with-paw',
    corner: 'badge-check',
  },
  'tl-finances': { mood: 'mint', drawing: 'receipt' },
  'tl-home-tasks': { mood: 'peach', drawing: 'house', corner: 'badge-check' },
  'tl-med-logbook': { mood: 'sun', drawing: 'blue-book', corner: 'pill' },
  'tl-med-prescription': { mood: 'rose', drawing: 'page-with-curl', corner: 'pill' },
  'tl-med-stock': { mood: 'peach', drawing: 'package', corner: 'pill-bottle' },
  'tl-moved': { mood: 'sky', drawing: 'spiral-calendar', corner: 'badge-next' },
  'tl-new-data': { mood: 'sky', drawing: 'clipboard', corner: 'badge-plus' },
  'tl-new-product': { mood: 'peach', drawing: 'basket', corner: 'badge-plus' },
  'tl-plan': { mood: 'mint', drawing: 'clipboard', corner: 'red-heart' },
  'tl-reminder': { mood: 'sun', drawing: 'bell' },
  'tl-reminder-check': { mood: 'sun', drawing: 'bell', corner: 'badge-check' },
  'tl-vaccination-plan': { mood: 'peach', drawing: 'syringe', corner: 'spiral-calendar' },
  'tl-weight': { mood: 'mint', drawing: 'scale' },
};
