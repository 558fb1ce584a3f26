import type {
  FeatureButtonImages,
  IntroductionScreenImages,
} from '#core/models/assets/introduction-images';
import type { Emblem } from '../frames.ts';
import type { Scene } from '../scene.ts';

/** The slides that introduce the application; the emergency slide has words, so it has its own file. */
export const SLIDES: Record<
  Exclude<keyof typeof IntroductionScreenImages, 'emergencyAdvisor'>,
  Scene
> = {
  entry: {
    mood: 'mint',
    row: [
      ['dog', 164],
      ['cat', 142],
      ['rabbit', 116],
    ],
    air: [
      ['paw', 40, -300, 130, { tilt: -18 }],
      ['paw', 40, -256, 162, { tilt: -4 }],
      ['red-heart', 56, 292, 150, { tilt: 10 }],
    ],
  },
  plans: {
    mood: 'rose',
    row: [
      ['spiral-calendar', 150],
      ['clipboard', 164],
      ['dog', 140],
    ],
    front: [['red-heart', 64, 2, 40]],
    gap: 24,
  },
  redesign: {
    mood: 'peach',
    row: [
      ['artist-palette', 120],
      ['phone-with-paw', 178],
      ['cat', 132],
    ],
    air: [['sparkles', 56, 76, 190]],
    gap: 24,
  },
  selfCheckin: {
    mood: 'mint',
    row: [
      ['hospital', 174],
      ['phone-with-paw', 140],
      ['dog', 140],
    ],
    front: [['badge-check', 56, 26, 40]],
    gap: 24,
  },
  practiceProfile: {
    mood: 'sky',
    row: [
      ['hospital', 176],
      ['woman-health-worker', 156, { lift: -20 }],
      ['cat', 116],
      ['man-health-worker-medium', 156, { lift: -20 }],
    ],
    gap: 16,
  },
  onlineAppointment: {
    mood: 'peach',
    row: [
      ['laptop', 130],
      ['spiral-calendar', 152],
      ['dog-face', 112],
    ],
    front: [['badge-check', 60, 84, 24]],
    gap: 24,
  },
  medicationReminder: {
    mood: 'sun',
    row: [
      ['alarm-clock', 136],
      ['pill-bottle', 152],
      ['pill', 76],
      ['cat', 130],
    ],
    gap: 18,
  },
  healthPassport: {
    mood: 'mint',
    row: [
      ['stethoscope', 140],
      ['pet-passport', 168],
      ['dog', 140],
    ],
    gap: 24,
  },
  goodToKnow: {
    mood: 'sun',
    row: [
      ['books', 120],
      ['owl', 144],
      ['open-book', 116],
    ],
    air: [['light-bulb', 60, 62, 180]],
    gap: 24,
  },
};

/** The buttons that lead to a slide: its subject in one drawing. */
export const FEATURE_BUTTONS: Record<keyof typeof FeatureButtonImages, Emblem> = {
  plans: { mood: 'rose', drawing: 'clipboard', corner: 'red-heart' },
  redesign: { mood: 'peach', drawing: 'artist-palette' },
  selfCheckin: { mood: 'mint', drawing: 'phone-with-paw', corner: 'badge-check' },
  practiceProfile: { mood: 'sky', drawing: 'hospital' },
  onlineAppointment: { mood: 'peach', drawing: 'spiral-calendar', corner: 'badge-check' },
  medicationReminder: { mood: 'sun', drawing: 'alarm-clock', corner: 'pill' },
  healthPassport: { mood: 'mint', drawing: 'pet-passport' },
  goodToKnow: { mood: 'sun', drawing: 'open-book', corner: 'light-bulb' },
  emergencyAdvisor: { mood: 'rose', drawing: 'first-aid-kit' },
};
