import type { Culture } from '#base/culture';

interface EmergencyWords {
  firstAid: string;
  /** What to do, in three steps. */
  steps: [string, string, string];
  atOnce: string;
  /** The eight signs of an emergency: a phrase to remember, and what it means. */
  signs: [phrase: string, meaning: string][];
}

const BRITISH: EmergencyWords = {
  firstAid: 'First aid',
  steps: ['Stay calm', 'Call', 'Set off'],
  atOnce: 'See a vet at once',
  signs: [
    ['When something is blue', 'Blue tongue or gums'],
    ['When something stays in', 'No urine or droppings'],
    ['When something comes out', 'Blood, or constant vomiting or diarrhoea'],
    ['When something shows', 'An open wound or a bone'],
    ['When something moves', 'Trembling, twitching or seizures'],
    ['When nothing moves any more', 'It can’t get up or passes no droppings'],
    ['When something has come off', 'A piece of shell or a claw'],
    ['When something is stuck in', 'A nail, a thorn or a splinter'],
  ],
};

const AMERICAN: EmergencyWords = {
  ...BRITISH,
  signs: BRITISH.signs.map(([phrase, meaning]) => [
    phrase,
    meaning.replace('diarrhoea', 'diarrhea'),
  ]),
};

/** Drawn into the emergency pictures, and read out for them. The development culture has none. */
export const EMERGENCY_WORDS: Record<Exclude<Culture, 'xh-ZA'>, EmergencyWords> = {
  'de-DE': {
    firstAid: 'Erste Hilfe',
    steps: ['Ruhe bewahren', 'Anrufen', 'Losfahren'],
    atOnce: 'Sofort in die Tierarztpraxis',
    signs: [
      ['Wenn etwas blau ist', 'Zunge oder Zahnfleisch sind blau'],
      ['Wenn etwas drin bleibt', 'Kein Urin oder kein Kot'],
      ['Wenn etwas rauskommt', 'Blut, ständiges Erbrechen oder Durchfall'],
      ['Wenn etwas zu sehen ist', 'Eine offene Wunde oder ein Knochen'],
      ['Wenn sich etwas bewegt', 'Zittern, Zuckungen oder Krämpfe'],
      ['Wenn sich nichts mehr bewegt', 'Es steht nicht auf oder setzt keinen Kot ab'],
      ['Wenn etwas ab ist', 'Ein Stück vom Panzer oder eine Kralle'],
      ['Wenn etwas drin ist', 'Ein Nagel, ein Dorn oder ein Splitter'],
    ],
  },
  'en-GB': BRITISH,
  'en-US': AMERICAN,
  'fr-FR': {
    firstAid: 'Premiers secours',
    steps: ['Rester calme', 'Appeler', 'Partir'],
    atOnce: 'Tout de suite chez le vétérinaire',
    signs: [
      ['Quand quelque chose est bleu', 'La langue ou les gencives sont bleues'],
      ['Quand quelque chose reste dedans', 'Plus d’urine ou plus de crottes'],
      ['Quand quelque chose sort', 'Sang, vomissements ou diarrhée sans arrêt'],
      ['Quand quelque chose se voit', 'Une plaie ouverte ou un os'],
      ['Quand quelque chose bouge', 'Tremblements, spasmes ou convulsions'],
      ['Quand plus rien ne bouge', 'Il ne se relève pas ou ne fait plus de crottins'],
      ['Quand quelque chose s’est détaché', 'Un morceau de carapace ou une griffe'],
      ['Quand quelque chose est planté', 'Un clou, une épine ou une écharde'],
    ],
  },
  'nl-NL': {
    firstAid: 'Eerste hulp',
    steps: ['Blijf rustig', 'Bellen', 'Vertrekken'],
    atOnce: 'Direct naar de dierenarts',
    signs: [
      ['Als er iets blauw is', 'Een blauwe tong of blauw tandvlees'],
      ['Als er iets binnen blijft', 'Geen urine of geen keutels'],
      ['Als er iets naar buiten komt', 'Bloed, of aanhoudend braken of diarree'],
      ['Als er iets te zien is', 'Een open wond of een bot'],
      ['Als er iets beweegt', 'Trillen, schokken of krampen'],
      ['Als er niets meer beweegt', 'Het staat niet op of mest niet meer'],
      ['Als er iets is afgebroken', 'Een stuk van het schild of een nagel'],
      ['Als er iets in zit', 'Een spijker, een doorn of een splinter'],
    ],
  },
  'nb-NO': {
    firstAid: 'Førstehjelp',
    steps: ['Hold deg rolig', 'Ring', 'Kjør'],
    atOnce: 'Rett til dyrlegen',
    signs: [
      ['Når noe er blått', 'Blå tunge eller blått tannkjøtt'],
      ['Når noe blir værende inne', 'Ingen urin eller ingen avføring'],
      ['Når noe kommer ut', 'Blod, eller stadig oppkast eller diaré'],
      ['Når noe er synlig', 'Et åpent sår eller bein som stikker ut'],
      ['Når noe beveger seg', 'Skjelving, rykninger eller kramper'],
      ['Når ingenting beveger seg lenger', 'Det reiser seg ikke eller har ingen avføring'],
      ['Når noe har falt av', 'En bit av skallet eller en klo'],
      ['Når noe sitter fast', 'En spiker, en torn eller en flis'],
    ],
  },
};
