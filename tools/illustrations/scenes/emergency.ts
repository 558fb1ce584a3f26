import type { Culture } from '#base/culture';
import { letter, textWidth } from '../lettering.ts';
import { svg } from '../drawings.ts';
import { landscape } from '../frames.ts';
import { place, type Scene } from '../scene.ts';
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

const STEPS: [drawing: string, height: number][] = [
  ['relieved-face', 78],
  ['telephone-receiver', 74],
  ['automobile', 66],
];

/** How to behave in an emergency: one road from calm to the vet, as a row of plates would look like buttons. */
export function emergencySteps(culture: WordedCulture): string {
  const steps = STEPS.map(([drawing, height], index) => {
    const x = 117 + index * 233;
    const word = words(EMERGENCY_WORDS[culture].steps[index], 26, 600, x, 131);
    return place(drawing, height, x, height / 2 - 96) + word;
  });
  const arrows =
    '<path fill="none" stroke="#2FA08F" stroke-width="6" stroke-linecap="round" stroke-linejoin="round" d="m228 44 12 12-12 12M461 44l12 12-12 12"/>';
  const road = `<path fill="${BRAND}" d="M0 100h700v44H0z"/>`;
  const scenery = landscape(700, 100, { mood: 'mint', row: [] });
  return framed(700, 144, scenery + road + arrows + steps.join(''));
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
    scene: { mood: 'sky', row: [['cat-face', 168]], front: [['blue-tongue', 38, 0, 31]] },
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
      row: [['horse-face', 160]],
      front: [['badge-cross', 60, 84, 30]],
    },
  },
  {
    file: 'Illu_Schildkroete Wenn etwas ab ist',
    scene: { mood: 'sky', row: [['turtle', 128]], front: [['crack', 60, 6, 86]] },
  },
  {
    file: 'Illu_Schwein Wenn etwas drin ist',
    scene: { mood: 'peach', row: [['pig', 134]], front: [['nail', 56, -52, 20, { tilt: -68 }]] },
  },
];

const LARGEST_SIGN = 32;

/** The pictures of the emergency page's carousel, by path. All signs of a culture have one size. */
export function emergencySigns(culture: WordedCulture): [path: string, picture: string][] {
  const { atOnce, signs } = EMERGENCY_WORDS[culture];
  const style = { size: LARGEST_SIGN, weight: 600 };
  const widest = Math.max(...signs.map((sign) => textWidth(sign, style)));
  const size = Math.min(LARGEST_SIGN, (LARGEST_SIGN * 600) / widest);
  return SIGNS.map(({ file, scene }, index) => {
    const content =
      landscape(640, 296, scene) +
      `<path fill="${BRAND}" d="M0 296h640v104H0z"/>` +
      words(signs[index], size, 600, 320, 340) +
      words(atOnce, 24, 400, 320, 376);
    return [
      `assets/images/emergency/${culture}/${file}_${culture.slice(3)}.svg`,
      framed(640, 400, content),
    ];
  });
}

/** A picture with round corners. */
const framed = (width: number, height: number, content: string): string =>
  svg(
    width,
    height,
    `<clipPath id="frame"><rect width="${width}" height="${height}" rx="24"/></clipPath><g clip-path="url(#frame)">${content}</g>`,
  );
