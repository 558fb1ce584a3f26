import type { Scene } from '../scene.ts';

/** The pictures above page titles and on the special cards of the timeline, by their file names. */
export const VIGNETTES: Record<string, Scene> = {
  'animal-birth': {
    mood: 'sun',
    row: [['hatching-chick', 150]],
    air: [
      ['sparkles', 56, -116, 150],
      ['red-heart', 42, 116, 150, { tilt: 12 }],
    ],
  },
  'animal-birthday': {
    mood: 'peach',
    row: [
      ['dog', 158, { flip: true }],
      ['birthday-cake', 118],
    ],
    air: [
      ['balloon', 84, -196, 170],
      ['balloon', 64, 156, 180],
    ],
  },
  'animal-day': {
    mood: 'mint',
    row: [
      ['cow', 118],
      ['horse', 158],
      ['ewe', 106],
      ['hedgehog', 60],
    ],
    gap: 4,
  },
  'appointment-patient-selection': {
    mood: 'peach',
    row: [
      ['spiral-calendar', 150],
      ['dog-face', 104],
      ['cat-face', 100],
    ],
    front: [['badge-check', 52, 64, 112]],
  },
  appointments: {
    mood: 'peach',
    row: [
      ['spiral-calendar', 158],
      ['stethoscope', 130],
      ['dog-face', 110],
    ],
    gap: 8,
  },
  'bird-paper': {
    mood: 'sky',
    row: [['bird', 152]],
    front: [['envelope', 62, -104, 96, { tilt: -10 }]],
  },
  'bird-weight': { mood: 'mint', row: [['scale', 104]], air: [['bird', 92, -4, 149]] },
  christmas: {
    mood: 'sky',
    row: [
      ['dog', 120, { flip: true }],
      ['christmas-tree', 186],
      ['wrapped-gift', 84],
    ],
    air: [
      ['snowflake', 32, -128, 174],
      ['snowflake', 24, 84, 196],
      ['snowflake', 32, 138, 142],
    ],
    gap: 4,
  },
  'digital-registration-success': {
    mood: 'mint',
    row: [
      ['phone-with-paw', 176],
      ['dog', 140],
    ],
    air: [['sparkles', 52, 128, 180]],
    front: [['badge-check', 64, -46, 44]],
  },
  'digital-registration-summary': {
    mood: 'mint',
    row: [
      ['clipboard', 170],
      ['phone-with-paw', 150],
    ],
    gap: 24,
  },
  easter: {
    mood: 'sun',
    row: [
      ['tulip', 112],
      ['rabbit', 140],
      ['easter-eggs', 80],
    ],
  },
  equipment: {
    mood: 'sky',
    row: [
      ['x-ray-film', 140],
      ['microscope', 154],
      ['test-tube', 96],
    ],
  },
  erinnerung: {
    mood: 'sun',
    row: [
      ['clipboard', 164],
      ['bell', 116],
      ['cat', 116],
    ],
  },
  'error-message': {
    mood: 'rose',
    row: [
      ['warning', 124],
      ['cat', 128, { flip: true }],
      ['yarn', 58],
    ],
  },
  finances: {
    mood: 'mint',
    row: [
      ['receipt', 168],
      ['credit-card', 84],
      ['coin', 64],
    ],
  },
  'health-plan': {
    mood: 'rose',
    row: [
      ['clipboard', 168],
      ['dog', 136],
    ],
    front: [['red-heart', 66, -44, 40]],
  },
  info: {
    mood: 'sky',
    row: [
      ['information', 112],
      ['dog', 142],
    ],
    air: [['light-bulb', 60, 0, 194]],
  },
  kalmio: {
    mood: 'mint',
    row: [
      ['dog', 154],
      ['cat', 134],
      ['rabbit', 108],
    ],
    air: [['red-heart', 42, 52, 196, { tilt: 12 }]],
    gap: 4,
  },
  magazine: {
    mood: 'sun',
    row: [
      ['open-book', 108],
      ['owl', 136],
    ],
    air: [['light-bulb', 56, -68, 164]],
  },
  'mail-activated': {
    mood: 'sky',
    row: [
      ['envelope', 124],
      ['bird', 116],
    ],
    front: [['badge-check', 64, 8, 116]],
  },
  medications: {
    mood: 'rose',
    row: [
      ['pill-bottle', 158],
      ['pill', 78],
      ['cat', 118],
    ],
  },
  'new-animal': {
    mood: 'peach',
    row: [['rabbit', 150]],
    air: [
      ['red-heart', 44, -118, 146, { tilt: -12 }],
      ['sparkles', 52, 124, 164],
    ],
    front: [['badge-plus', 62, 92, 34]],
  },
  'new-vet': {
    mood: 'mint',
    row: [
      ['hospital', 172],
      ['woman-health-worker', 146, { lift: -20 }],
      ['dog', 100],
    ],
    gap: 8,
  },
  'new-year': {
    mood: 'sky',
    row: [
      ['party-popper', 96],
      ['cat', 124],
      ['party-popper', 96, { flip: true }],
    ],
    air: [
      ['firework-gold', 76, 0, 190],
      ['firework-rose', 60, -116, 160],
      ['firework-blue', 60, 116, 160],
    ],
  },
  notfall: {
    mood: 'rose',
    row: [
      ['ambulance', 132],
      ['first-aid-kit', 92],
      ['dog', 118],
    ],
    gap: 8,
  },
  'opening-hours': {
    mood: 'sun',
    row: [
      ['hospital', 172],
      ['clock', 116],
    ],
  },
  'pet-day': {
    mood: 'rose',
    row: [
      ['cat', 130, { flip: true }],
      ['dog', 150],
    ],
    air: [['red-heart', 56, -8, 190]],
    gap: 10,
  },
  products: {
    mood: 'peach',
    row: [
      ['canned-food', 100],
      ['basket', 140],
      ['bone', 70],
    ],
  },
  services: {
    mood: 'mint',
    row: [
      ['tooth', 88],
      ['stethoscope', 148],
      ['syringe', 118],
    ],
  },
  'treatment-file': {
    mood: 'sky',
    row: [
      ['card-index-dividers', 136],
      ['stethoscope', 130],
    ],
  },
  update: {
    mood: 'sky',
    row: [['phone-with-paw', 182]],
    air: [
      ['sparkles', 56, -108, 140],
      ['sparkles', 40, 112, 172, { flip: true }],
    ],
    front: [['badge-renew', 72, 54, 46]],
  },
  'user-account': {
    mood: 'mint',
    row: [
      ['identification-card', 116],
      ['dog', 136],
    ],
  },
  'user-birthday': {
    mood: 'peach',
    row: [
      ['wrapped-gift', 104],
      ['birthday-cake', 136],
      ['party-popper', 96, { flip: true }],
    ],
    air: [
      ['balloon', 76, -132, 172],
      ['balloon', 60, 122, 182],
    ],
  },
  'vaccination-plan': {
    mood: 'sky',
    row: [
      ['spiral-calendar', 154],
      ['syringe', 116],
      ['cat-face', 106],
    ],
    gap: 10,
  },
  vergiftung: {
    mood: 'rose',
    row: [
      ['chocolate-bar', 118],
      ['dog', 146],
    ],
    air: [['warning', 66, -20, 186]],
  },
  vet: {
    mood: 'mint',
    row: [
      ['woman-health-worker', 178, { lift: -20 }],
      ['dog', 126],
    ],
  },
  'vet-case': {
    mood: 'sky',
    row: [
      ['first-aid-kit', 122],
      ['stethoscope', 126],
    ],
  },
  'vet-left': {
    mood: 'sky',
    row: [
      ['hospital', 164],
      ['broken-chain', 78, { lift: 20 }],
      ['dog', 120],
    ],
  },
  vets: {
    mood: 'mint',
    row: [
      ['woman-health-worker', 172, { lift: -20 }],
      ['cat', 108],
      ['man-health-worker-medium', 172, { lift: -20 }],
    ],
    gap: -6,
  },
  'welcome-dark': {
    mood: 'sky',
    row: [
      ['dog', 148, { flip: true }],
      ['cat', 128],
    ],
    air: [
      ['crescent-moon', 56, 20, 196],
      ['star', 24, -104, 180],
      ['star', 18, 116, 178],
    ],
  },
  'welcome-light': {
    mood: 'sun',
    row: [
      ['dog', 148, { flip: true }],
      ['cat', 128],
    ],
    air: [['sun', 62, 20, 194]],
  },
  'x-ray': {
    mood: 'sky',
    row: [
      ['x-ray-film', 168],
      ['dog', 130],
    ],
  },
};
