import { EMERGENCY_WORDS } from '#core/models/assets/emergency-words';
import type { PageHeaderIllustrations } from '#core/models/assets/illustrations';
import type { CarouselSlide } from '#design-system/carousel/carousel';

type IllustratedCulture = keyof typeof EMERGENCY_WORDS;

const emergencyBehaviourImages: Record<IllustratedCulture, PageHeaderIllustrations> = {
  'de-DE': 'emergency-de',
  'en-GB': 'emergency-gb',
  'en-US': 'emergency-us',
  'fr-FR': 'emergency-fr',
  'nl-NL': 'emergency-nl',
  'nb-NO': 'emergency-no',
};

/** The file names, in the order of the signs. The double blank is part of its name. */
const emergencyCarouselImages = [
  'Illu_Katze Wenn_etwas_Blau_ist',
  'Illu_Chinchilla Wenn etwas drin bleibt',
  'Illu_Hund Wenn etwas rauskommt',
  'Illu_Hund Wenn  etwas zu sehen ist',
  'Illu_Katze Wenn sich etwas bewegt',
  'Illu_Pferd Wenn sich nichts mehr bewegt',
  'Illu_Schildkroete Wenn etwas ab ist',
  'Illu_Schwein Wenn etwas drin ist',
];

interface EmergencyPictures {
  readonly behaviour: PageHeaderIllustrations;
  /** The words that are drawn into the behaviour picture. */
  readonly behaviourText: string;
  readonly slides: readonly CarouselSlide[];
}

const isIllustrated = (culture: string): culture is IllustratedCulture =>
  culture in emergencyBehaviourImages;

export function emergencyPicturesFor(wanted = ''): EmergencyPictures {
  const culture = isIllustrated(wanted) ? wanted : 'de-DE';
  const { steps, signs, atOnce } = EMERGENCY_WORDS[culture];
  return {
    behaviour: emergencyBehaviourImages[culture],
    behaviourText: steps.join(', '),
    slides: emergencyCarouselImages.map((name, index) => ({
      imageUrl: `assets/images/emergency/${culture}/${name}_${culture.slice(3)}.svg`,
      altText: `${signs[index]}. ${atOnce}`,
    })),
  };
}
