/** What the drawing set lacks, in its flat manner, on the same 32 by 32 grid. */

const PAW =
  'M16 15.5c3.5 0 7 3.9 7 7.2c0 2.4-1.9 3.8-4 3.8c-1.2 0-1.9-.5-3-.5s-1.8.5-3 .5c-2.1 0-4-1.4-4-3.8c0-3.3 3.5-7.2 7-7.2';

/** A paw of the given colour; `x` and `y` are its middle. */
function paw(colour: string, x = 16, y = 16, scale = 1): string {
  const toes = [
    [7.6, 15.4, -22],
    [13, 9.6, -8],
    [19, 9.6, 8],
    [24.4, 15.4, 22],
  ].map(
    ([toeX, toeY, angle]) =>
      `<ellipse cx="${toeX}" cy="${toeY}" rx="2.5" ry="3.5" transform="rotate(${angle} ${toeX} ${toeY})"/>`,
  );
  return `<g fill="${colour}" transform="translate(${x - 16 * scale} ${y - 16.5 * scale}) scale(${scale})"><path d="${PAW}"/>${toes.join('')}</g>`;
}

function badge(colour: string, sign: string): string {
  return (
    `<circle cx="16" cy="16" r="15" fill="#fff"/><circle cx="16" cy="16" r="12.5" fill="${colour}"/>` +
    `<path fill="none" stroke="#fff" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round" d="${sign}"/>`
  );
}

function egg(x: number, y: number, angle: number, colour: string, band: string): string {
  return (
    `<g transform="translate(${x} ${y}) rotate(${angle})">` +
    `<path fill="${colour}" d="M0-8.5c3.5 0 6.5 5.5 6.5 9.7a6.5 6.5 0 0 1-13 0c0-4.2 3-9.7 6.5-9.7"/>` +
    `<path fill="none" stroke="${band}" stroke-width="1.8" stroke-linejoin="round" d="m-5.4-.5 1.8 2 1.8-2L0 1.5l1.8-2 1.8 2 1.8-2"/></g>`
  );
}

/** Sparks that fly apart in two rings. */
function firework(colour: string, light: string): string {
  const ray = (from: number, to: number, angle: number) =>
    `<path transform="rotate(${angle} 16 16)" d="M16 ${16 - from}V${16 - to}"/>`;
  const rays = [0, 45, 90, 135, 180, 225, 270, 315];
  return (
    `<g stroke="${colour}" stroke-width="2" stroke-linecap="round">${rays.map((angle) => ray(5, 10, angle)).join('')}</g>` +
    `<g stroke="${light}" stroke-width="2" stroke-linecap="round">${rays.map((angle) => ray(12, 14, angle + 22.5)).join('')}</g>`
  );
}

const GREEN = '#1F8A5B';
const RED = '#D64540';
const BRAND = '#1F8073';

export const OWN_DRAWINGS: Record<string, string> = {
  'badge-check': badge(GREEN, 'm10.5 16.5 4 4 7.5-8'),
  'badge-cross': badge(RED, 'm11.5 11.5 9 9m0-9-9 9'),
  'badge-next': badge('#0074BA', 'M10 16h12m-5-5 5 5-5 5'),
  'badge-renew': badge('#0074BA', 'M21.6 13.5A6.3 6.3 0 1 0 22.3 17M22.5 8.5v5h-5'),
  'badge-plus': badge(GREEN, 'M16 10v12M10 16h12'),

  crack:
    '<path fill="none" stroke="#F3F0E6" stroke-width="3" stroke-linecap="round" stroke-linejoin="round" d="m18 3-6 8 7 5-5 7 4 6"/>',

  /** Goes over the cat's face, whose own mouth grins. */
  'blue-tongue':
    '<path fill="#FFB02E" d="M10.5 22.6h11v5.6h-11z"/>' +
    '<path fill="#2F6FD0" d="M13.9 24.2h4.2v1.7a2.1 2.1 0 0 1-4.2 0z"/>' +
    '<path fill="none" stroke="#402A32" stroke-width=".9" stroke-linecap="round" d="M11.9 25q1.7-1.5 4.1-1.5T20.1 25"/>',

  calculator:
    '<rect x="5" y="2" width="22" height="28" rx="3.5" fill="#635994"/>' +
    '<rect x="8" y="5" width="16" height="6" rx="1.5" fill="#D3F0E4"/>' +
    [14, 19, 24]
      .flatMap((y) =>
        [8, 14, 20].map(
          (x) =>
            `<rect x="${x}" y="${y}" width="4" height="3.5" rx="1" fill="${x === 20 ? '#FF8A3D' : '#CDC4D6'}"/>`,
        ),
      )
      .join(''),

  clock:
    `<circle cx="16" cy="16" r="14" fill="${BRAND}"/><circle cx="16" cy="16" r="11" fill="#FFF"/>` +
    '<path stroke="#9B9B9B" stroke-width="1.5" stroke-linecap="round" d="M16 7v1.5M16 23.5V25M7 16h1.5M23.5 16H25"/>' +
    '<path fill="none" stroke="#321B41" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round" d="M16 10v6l4.5 2.5"/>',

  'easter-eggs':
    egg(9, 20, -14, '#F9C23C', '#FF822D') +
    egg(23.5, 20.5, 14, '#8FD3F4', '#0084CE') +
    egg(16, 21, 0, '#F48FB1', '#FFF'),

  'firework-blue': firework('#0084CE', '#8FD3F4'),
  'firework-gold': firework('#F5A524', '#FCD56B'),
  'firework-rose': firework('#E2528A', '#F9A8C6'),

  'first-aid-kit':
    '<path fill="#635994" d="M12.5 4h7A3.5 3.5 0 0 1 23 7.5V11h-2.5V7.5a1 1 0 0 0-1-1h-7a1 1 0 0 0-1 1V11H9V7.5A3.5 3.5 0 0 1 12.5 4"/>' +
    '<rect x="2" y="9" width="28" height="20" rx="4" fill="#F8312F"/>' +
    '<circle cx="16" cy="19" r="7.5" fill="#FFF"/>' +
    '<path fill="#F8312F" d="M14.25 14h3.5v3.25H21v3.5h-3.25V24h-3.5v-3.25H11v-3.5h3.25z"/>',

  nail: '<path fill="#7A8591" d="M14.4 7h3.2L16 29z"/><rect x="10.5" y="3.5" width="11" height="3.8" rx="1.2" fill="#56606B"/>',

  paw: paw(BRAND),

  'pet-passport':
    `<rect x="5" y="2" width="22" height="28" rx="2.5" fill="${BRAND}"/>` +
    '<path fill="#0E4F47" d="M7.5 2H9v28H7.5A2.5 2.5 0 0 1 5 27.5v-23A2.5 2.5 0 0 1 7.5 2"/>' +
    '<circle cx="18" cy="13" r="6.5" fill="#D3F0E4"/>' +
    paw(BRAND, 18, 13, 0.42) +
    '<path stroke="#D3F0E4" stroke-width="1.6" stroke-linecap="round" d="M13.5 23.5h9M15.5 26.5h5"/>',

  'phone-with-paw':
    '<rect x="7" y="1" width="18" height="30" rx="3.5" fill="#635994"/>' +
    '<rect x="8.8" y="3.5" width="14.4" height="25" rx="1.8" fill="#E3F4EF"/>' +
    paw(BRAND, 16, 12, 0.46) +
    '<rect x="11" y="19.5" width="10" height="2" rx="1" fill="#9CCFC4"/>' +
    `<rect x="11" y="23.5" width="10" height="3" rx="1.5" fill="${BRAND}"/>`,

  'pill-bottle':
    '<rect x="7" y="2" width="18" height="6" rx="1.8" fill="#F3EEF8"/>' +
    '<path fill="#CDC4D6" d="M7 6h18v.2A1.8 1.8 0 0 1 23.2 8H8.8A1.8 1.8 0 0 1 7 6.2z"/>' +
    '<path fill="#F7931E" d="M8.5 8h15v19a3 3 0 0 1-3 3h-9a3 3 0 0 1-3-3z"/>' +
    '<path fill="#FFF" d="M8.5 13h15v11h-15z"/>' +
    '<path fill="#F8312F" d="M14.6 15h2.8v2.1h2.1v2.8h-2.1V22h-2.8v-2.1h-2.1v-2.8h2.1z"/>',

  /** Lines that suggest shaking, on both sides of the figure in front of them. */
  tremor:
    '<path fill="none" stroke="#E8743B" stroke-width="1.3" stroke-linecap="round" d="M4.5 9q-4 7 0 14M1.5 11.5q-2.5 4.5 0 9M27.5 9q4 7 0 14M30.5 11.5q2.5 4.5 0 9"/>',

  scale:
    '<rect x="2" y="12" width="28" height="4" rx="2" fill="#636363"/>' +
    '<path fill="#9CCFC4" d="M5 16h22l1.7 11.6A2.1 2.1 0 0 1 26.6 30H5.4a2.1 2.1 0 0 1-2.1-2.4z"/>' +
    '<path fill="#FFF" d="M9 27a7 7 0 0 1 14 0z"/>' +
    '<path stroke="#9B9B9B" stroke-linecap="round" d="M11 25.2l.8.3M16 21.6v.9M21 25.2l-.8.3M12.7 22.9l.6.6M19.3 22.9l-.6.6"/>' +
    '<path stroke="#F8312F" stroke-width="1.4" stroke-linecap="round" d="m16 26.3 2-2.6"/>',

  'x-ray-film':
    '<rect x="3" y="2" width="26" height="28" rx="2.5" fill="#3D5275"/>' +
    '<rect x="4.2" y="3.2" width="23.6" height="25.6" rx="1.6" fill="#1B2A41"/>' +
    '<g fill="#8FD3F4" transform="rotate(-38 16 16)">' +
    '<rect x="8" y="13.7" width="16" height="4.6" rx="1"/>' +
    '<circle cx="8" cy="13.3" r="3.1"/><circle cx="8" cy="18.7" r="3.1"/>' +
    '<circle cx="24" cy="13.3" r="3.1"/><circle cx="24" cy="18.7" r="3.1"/></g>' +
    '<path fill="none" stroke="#1B2A41" stroke-width="1.2" stroke-linecap="round" stroke-linejoin="round" d="m14.4 12.6 1.7 2.3-.8 1.8 2.1 2.6"/>',
};

/** Drawings of the set in other colours. */
export const RECOLOURED: Record<string, { drawing: string; colours: Record<string, string> }> = {
  chinchilla: {
    drawing: 'chipmunk',
    colours: {
      '#a56953': '#8C8799',
      '#6d4534': '#6B6677',
      '#f3ad61': '#B7B2C2',
      '#ffdea7': '#ECE9F1',
    },
  },
};
