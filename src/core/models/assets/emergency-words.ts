import type { Culture } from '#base/culture';

interface EmergencyWords {
  firstAid: string;
  /** What to do, in three steps. */
  steps: [string, string, string];
  atOnce: string;
  /** The eight signs of an emergency. */
  signs: string[];
}

const BRITISH: EmergencyWords = {
  firstAid: 'First aid',
  steps: ['Stay calm', 'Call', 'Set off'],
  atOnce: 'See a vet at once',
  signs: [
    'Blue tongue or gums',
    'No urine or droppings',
    'Blood, constant vomiting or diarrhoea',
    'An open wound or a visible bone',
    'Trembling, twitching or seizures',
    'Can’t get up, or passes no droppings',
    'A broken shell or a torn-off claw',
    'A nail, thorn or splinter in the skin',
  ],
};

const AMERICAN: EmergencyWords = {
  ...BRITISH,
  signs: BRITISH.signs.map((sign) => sign.replace('diarrhoea', 'diarrhea')),
};

/** Drawn into the emergency pictures, and read out for them. The development culture has none. */
export const EMERGENCY_WORDS: Record<Exclude<Culture, 'xh-ZA'>, EmergencyWords> = {
  'de-DE': {
    firstAid: 'Erste Hilfe',
    steps: ['Ruhe bewahren', 'Anrufen', 'Losfahren'],
    atOnce: 'Sofort in die Tierarztpraxis',
    signs: [
      'Zunge oder Zahnfleisch sind blau',
      'Kein Urin oder kein Kot',
      'Blut, ständiges Erbrechen oder Durchfall',
      'Eine offene Wunde oder ein sichtbarer Knochen',
      'Zittern, Zuckungen oder Krämpfe',
      'Steht nicht auf oder setzt keinen Kot ab',
      'Panzer gebrochen oder Kralle abgerissen',
      'Nagel, Dorn oder Splitter in der Haut',
    ],
  },
  'en-GB': BRITISH,
  'en-US': AMERICAN,
  'fr-FR': {
    firstAid: 'Premiers secours',
    steps: ['Rester calme', 'Appeler', 'Partir'],
    atOnce: 'Tout de suite chez le vétérinaire',
    signs: [
      'La langue ou les gencives sont bleues',
      'N’urine plus ou ne fait plus de crottes',
      'Sang, vomissements ou diarrhée sans arrêt',
      'Une plaie ouverte ou un os visible',
      'Tremblements, spasmes ou convulsions',
      'Ne se relève pas ou ne fait plus de crottins',
      'Carapace cassée ou griffe arrachée',
      'Clou, épine ou écharde dans la peau',
    ],
  },
  'nl-NL': {
    firstAid: 'Eerste hulp',
    steps: ['Blijf rustig', 'Bellen', 'Vertrekken'],
    atOnce: 'Direct naar de dierenarts',
    signs: [
      'Een blauwe tong of blauw tandvlees',
      'Geen urine of geen keutels',
      'Bloed, of aanhoudend braken of diarree',
      'Een open wond of een zichtbaar bot',
      'Trillen, schokken of krampen',
      'Staat niet op of mest niet meer',
      'Gebroken schild of afgescheurde nagel',
      'Een spijker, doorn of splinter in de huid',
    ],
  },
  'nb-NO': {
    firstAid: 'Førstehjelp',
    steps: ['Hold deg rolig', 'Ring', 'Kjør'],
    atOnce: 'Rett til dyrlegen',
    signs: [
      'Blå tunge eller blått tannkjøtt',
      'Ingen urin eller ingen avføring',
      'Blod, eller stadig oppkast eller diaré',
      'Et åpent sår eller et synlig bein',
      'Skjelving, rykninger eller kramper',
      'Reiser seg ikke eller har ingen avføring',
      'Knekt skall eller avrevet klo',
      'En spiker, torn eller flis i huden',
    ],
  },
};
