import { Culture } from '#base/culture';
import { AppAssets } from '#core/models/assets/app-assets';
import {
  CardIllustrations,
  PageHeaderIllustrations,
  TimelineSpecialIllustrations,
} from '#core/models/assets/illustrations';
import {
  FeatureButtonImages,
  IntroductionScreenImages,
} from '#core/models/assets/introduction-images';
import { PracticeProfileAssets } from '#core/models/assets/practice-profile-assets';
import { band, disc, tile, vignette } from './frames.ts';
import { favicon, logo } from './logo.ts';
import { CARDS } from './scenes/cards.ts';
import { EMERGENCY_WORDS } from '#core/models/assets/emergency-words';
import { emergencySigns, emergencySlide, emergencySteps } from './scenes/emergency.ts';
import { FEATURE_BUTTONS, SLIDES } from './scenes/introduction.ts';
import { LOGIN, MY_PETS, POISON_CALCULATOR, PRACTICE } from './scenes/places.ts';
import { VIGNETTES } from './scenes/vignettes.ts';

/** Every picture of the application as SVG, by the path of its file. Screens show most at half size. */
export function pictures(): Map<string, string> {
  const drawn = new Map<string, string>();
  const add = (path: string, picture: string) => drawn.set(path.replace('./', ''), picture);

  for (const [name, path] of Object.entries(TimelineSpecialIllustrations)) {
    add(path, vignette(512, 256, VIGNETTES[name]));
  }
  for (const [name, path] of Object.entries(PageHeaderIllustrations)) {
    add(path, OTHER_HEADERS[name]?.() ?? vignette(512, 256, VIGNETTES[name]));
  }
  for (const [name, path] of Object.entries(CardIllustrations)) add(path, tile(168, CARDS[name]));

  for (const name of keys(SLIDES)) {
    add(IntroductionScreenImages[name], band(600, 208, SLIDES[name]));
  }
  for (const culture of Object.values(Culture)) {
    const path = IntroductionScreenImages.emergencyAdvisor.replace('{{CULTURE}}', culture);
    add(path, emergencySlide(culture));
  }
  for (const name of keys(FEATURE_BUTTONS)) {
    add(FeatureButtonImages[name], disc(200, FEATURE_BUTTONS[name]));
  }
  for (const [path, picture] of keys(EMERGENCY_WORDS).flatMap(emergencySigns)) add(path, picture);

  add(AppAssets.logo, logo());
  add('./assets/logo/favicon.svg', favicon());
  add(AppAssets.logHeaderIllustration, vignette(420, 256, LOGIN));
  add(AppAssets.gutZuWissenHeader, band(600, 208, SLIDES.goodToKnow));
  add(PracticeProfileAssets.equipment, disc(200, { mood: 'sky', drawing: 'microscope' }));
  add(PracticeProfileAssets.openingHours, disc(200, { mood: 'sun', drawing: 'clock' }));
  add(PracticeProfileAssets.services, disc(200, { mood: 'mint', drawing: 'stethoscope' }));
  add(PracticeProfileAssets.practiceProfileFallback, band(1720, 600, PRACTICE));
  return drawn;
}

/** Page headers that are no vignette of their own name. */
const OTHER_HEADERS: Record<string, () => string> = {
  'my-pets': () => band(1720, 600, MY_PETS),
  Page_Header_Vergiftungsrechner_80px: () => vignette(160, 80, POISON_CALCULATOR),
  'emergency-de': () => emergencySteps('de-DE'),
  'emergency-gb': () => emergencySteps('en-GB'),
  'emergency-us': () => emergencySteps('en-US'),
  'emergency-fr': () => emergencySteps('fr-FR'),
  'emergency-nl': () => emergencySteps('nl-NL'),
  'emergency-no': () => emergencySteps('nb-NO'),
};

function keys<Key extends string>(record: Record<Key, unknown>): Key[] {
  return Object.keys(record) as Key[];
}
