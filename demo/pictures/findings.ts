type Point = readonly [x: number, y: number];

/** A shaft with two thicker ends, bright at its edge and darker where the marrow is. */
function bone([x1, y1]: Point, [x2, y2]: Point, width: number): string {
  const shaft = `<path d="M${x1} ${y1}L${x2} ${y2}" stroke-linecap="round"`;
  const end = (x: number, y: number) => `<circle cx="${x}" cy="${y}" r="${width * 0.68}"/>`;
  return (
    `${shaft} stroke="#d5dfe2" stroke-width="${width}"/>${end(x1, y1)}${end(x2, y2)}` +
    `${shaft} stroke="#7b898f" stroke-opacity=".55" stroke-width="${width * 0.42}"/>`
  );
}

/** A dark film: the soft parts as a shade around the bones, and the side's letter at its edge. */
const film = (outline: string, side: string, bones: readonly string[]): string =>
  '<filter id="soft" filterUnits="userSpaceOnUse" x="0" y="0" width="1200" height="800"><feGaussianBlur stdDeviation="28"/></filter>' +
  '<filter id="sharp" filterUnits="userSpaceOnUse" x="0" y="0" width="1200" height="800"><feGaussianBlur stdDeviation="2.5"/></filter>' +
  '<rect width="1200" height="800" fill="#07090b"/>' +
  `<path d="${outline}" fill="none" stroke="#46545b" stroke-opacity=".7" stroke-linecap="round" stroke-linejoin="round" filter="url(#soft)"/>` +
  `<g fill="#d5dfe2" opacity=".92" filter="url(#sharp)">${bones.join('')}</g>` +
  `<text x="1010" y="130" fill="#eef3f4" font-family="sans-serif" font-size="72">${side}</text>`;

const knee = film('M830 -40L580 400L840 840" stroke-width="290', 'L', [
  bone([850, -60], [590, 345], 92),
  '<ellipse cx="562" cy="372" rx="84" ry="72"/>',
  '<ellipse cx="436" cy="345" rx="24" ry="50" transform="rotate(20 436 345)"/>',
  '<circle cx="682" cy="372" r="17"/>',
  bone([690, 520], [880, 860], 20),
  bone([600, 520], [800, 860], 78),
  '<path d="M498 492Q512 462 600 462Q684 464 694 498Q700 560 676 620L610 600Q524 570 498 492z"/>',
]);

/** The four toes of a paw, each from the metacarpal to the claw, and the small bones of the wrist. */
const paw = (side: string) =>
  film(
    'M600 -40V300M600 300L430 640M600 300L540 700M600 300L660 700M600 300L770 640" stroke-width="190',
    side,
    [
      ...[-1.5, -0.5, 0.5, 1.5].flatMap((toe) => {
        const length = Math.abs(toe) > 1 ? 0.9 : 1;
        const at = (distance: number): Point => [
          600 + toe * (52 + distance * length * 0.13),
          205 + distance * length,
        ];
        return [
          bone(at(0), at(205), 34),
          bone(at(262), at(345), 28),
          bone(at(392), at(432), 22),
          bone(at(470), at(500), 13),
        ];
      }),
      ...[530, 585, 640, 680].map((x) => `<ellipse cx="${x}" cy="150" rx="27" ry="22"/>`),
      '<ellipse cx="560" cy="100" rx="44" ry="24"/><ellipse cx="645" cy="102" rx="34" ry="22"/>',
      bone([565, -60], [565, 45], 52),
      bone([650, -60], [650, 48], 32),
    ],
  );

/** One heartbeat of 240 units: a small wave, the sharp peak, and a broad wave. */
const beat = (height: number): string =>
  `h50q16 ${-height * 0.2} 32 0h18l7 ${height * 0.12}l12 ${-height * 1.12}l13 ${height * 1.25}l8 ${-height * 0.25}` +
  `h26q24 ${-height * 0.42} 48 0h26`;

const electrocardiogram = [
  '<pattern id="paper" width="100" height="100" patternUnits="userSpaceOnUse">',
  '<path d="M20 0V100M40 0V100M60 0V100M80 0V100M0 20H100M0 40H100M0 60H100M0 80H100" stroke="#f6d5cc"/>',
  '<path d="M0 0V100M0 0H100" stroke="#e8a697" stroke-width="3"/></pattern>',
  '<rect width="1200" height="800" fill="#fffaf7"/><rect width="1200" height="800" fill="url(#paper)"/>',
  ...[130, 190, 110].map((height, lead) => {
    const y = 210 + lead * 250;
    return (
      `<path d="M0 ${y}${beat(height).repeat(5)}" fill="none" stroke="#1e2624" stroke-width="5" stroke-linejoin="round"/>` +
      `<text x="24" y="${y - 130}" fill="#1e2624" font-family="sans-serif" font-size="36">${'I'.repeat(lead + 1)}</text>`
    );
  }),
].join('');

/** What a practice's devices record, 1200 wide and 800 high. */
export const FINDINGS: Readonly<Record<string, string | undefined>> = {
  'x-ray-knee': knee,
  'x-ray-left-paw': paw('L'),
  'x-ray-right-paw': paw('R'),
  electrocardiogram,
};
