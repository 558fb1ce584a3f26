import type { Culture } from '#base/culture';
import { letter, textWidth } from '../lettering.ts';
import { svg } from '../drawings.ts';
import { landscape } from '../frames.ts';
import { MOODS, type Mood, place, type Scene } from '../scene.ts';
import { EMERGENCY_WORDS } from '#core/models/assets/emergency-words';

type WordedCulture = keyof typeof EMERGENCY_WORDS;

/** White words stand on these two, which are legible on light and on dark pages. */
const BRAND = '#17695F';
const ALARM = '#BD403B';

/** White words, centred at `x`. */
function words(text: string, size: number, weight: number, x: number, baseline: number): string {
  const style = { size, weight };
  const left = x - textWidth(text, style) / 2;
  return `<path fill="#FFF" d="${letter(text, style, left, baseline)}"/>`;
}

/** Words on a coloured plate whose middle is at `x` and `y`. */
function plate(text: string, size: number, colour: string, x: number, y: number): string {
  const width = Math.round(textWidth(text, { size, weight: 600 }) + size * 1.4);
  const height = size * 1.75;
  return (
    `<rect x="${x - width / 2}" y="${y - height / 2}" width="${width}" height="${height}" rx="${height / 2}" fill="${colour}"/>` +
    words(text, size, 600, x, y + size * 0.35)
  );
}

const STEPS: { mood: Mood; drawing: string; height: number }[] = [
  { mood: 'mint', drawing: 'relieved-face', height: 96 },
  { mood: 'peach', drawing: 'telephone-receiver', height: 90 },
  { mood: 'rose', drawing: 'automobile', height: 82 },
];

/** How to behave in an emergency, above the title of the emergency page. */
export function emergencySteps(culture: WordedCulture): string {
  const columns = STEPS.map(({ mood, drawing, height }, index) => {
    const x = 108 + index * 212;
    const label = plate(EMERGENCY_WORDS[culture].steps[index], 23, BRAND, x, 222);
    return `<circle cx="${x}" cy="94" r="86" fill="${MOODS[mood].near}"/>${place(drawing, height, x, -92)}${label}`;
  });
  return svg(640, 256, columns.join(''));
}

export function emergencySlide(culture: Culture): string {
  const { firstAid } = EMERGENCY_WORDS[culture === 'xh-ZA' ? 'de-DE' : culture];
  const scene: Scene = {
    mood: 'rose',
    row: [
      ['ambulance', 128],
      ['first-aid-kit', 112],
      ['dog', 132],
    ],
    gap: 24,
  };
  return svg(600, 208, landscape(600, 208, scene) + plate(firstAid, 21, ALARM, 300, 34));
}

/** The signs of an emergency in the order of their words. */
const SIGNS: { file: string; scene: Scene }[] = [
  {
    file: 'Illu_Katze Wenn_etwas_Blau_ist',
    scene: { mood: 'sky', row: [['blue-mouthed-cat', 168]] },
  },
  {
    file: 'Illu_Chinchilla Wenn etwas drin bleibt',
    scene: {
      mood: 'peach',
      row: [
        ['chinchilla', 164],
        ['droplet', 92],
      ],
      front: [['badge-cross', 50, 134, 22]],
      gap: 30,
    },
  },
  {
    file: 'Illu_Hund Wenn etwas rauskommt',
    scene: { mood: 'rose', row: [['dog', 164]], front: [['drop-of-blood', 40, -92, 60]] },
  },
  {
    file: 'Illu_Hund Wenn  etwas zu sehen ist',
    scene: {
      mood: 'mint',
      row: [['dog', 164, { flip: true }]],
      front: [['adhesive-bandage', 50, -14, 84]],
    },
  },
  {
    file: 'Illu_Katze Wenn sich etwas bewegt',
    scene: { mood: 'sun', row: [['cat', 150]], air: [['tremor', 150, 0, 76]] },
  },
  {
    file: 'Illu_Pferd Wenn sich nichts mehr bewegt',
    scene: {
      mood: 'mint',
      row: [
        ['horse-face', 160],
        ['stop-sign', 88],
      ],
      gap: 30,
    },
  },
  {
    file: 'Illu_Schildkroete Wenn etwas ab ist',
    scene: { mood: 'sky', row: [['turtle', 128]], front: [['crack', 60, 6, 86]] },
  },
  {
    file: 'Illu_Schwein Wenn etwas drin ist',
    scene: { mood: 'peach', row: [['pig', 134]], front: [['pushpin', 66, 30, 138]] },
  },
];

/** The pictures of the emergency page's carousel, by path. */
export function emergencySigns(culture: WordedCulture): [path: string, picture: string][] {
  const { atOnce, signs } = EMERGENCY_WORDS[culture];
  return SIGNS.map(({ file, scene }, index) => {
    const [phrase, meaning] = signs[index];
    const content =
      landscape(640, 296, scene) +
      plate(atOnce, 21, ALARM, 320, 36) +
      `<path fill="${BRAND}" d="M0 296h640v104H0z"/>` +
      words(phrase, 31, 600, 320, 340) +
      words(meaning, 23, 400, 320, 376);
    return [
      `assets/images/emergency/${culture}/${file}_${culture.slice(3)}.svg`,
      svg(640, 400, ROUND_CORNERS + `<g clip-path="url(#frame)">${content}</g>`),
    ];
  });
}

const ROUND_CORNERS = '<clipPath id="frame"><rect width="640" height="400" rx="24"/></clipPath>';
