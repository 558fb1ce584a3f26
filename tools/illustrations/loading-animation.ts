/** A trail of paws that appears step by step and fades, as vector animation for the common players. */

const FRAMES_PER_SECOND = 30;
const LENGTH = 90;
const WIDTH = 384;
const HEIGHT = 160;
const COLOUR = [0.137, 0.522, 0.478, 1];

const fixed = (value: unknown) => ({ a: 0, k: value });
const still = {
  o: fixed(100),
  r: fixed(0),
  a: fixed([0, 0]),
  p: fixed([0, 0]),
  s: fixed([100, 100]),
};

function toe(x: number, y: number, angle: number) {
  return {
    ty: 'gr',
    it: [
      { ty: 'el', p: fixed([0, 0]), s: fixed([5, 7]) },
      { ty: 'fl', c: fixed(COLOUR), o: fixed(100), r: 1 },
      { ty: 'tr', ...still, p: fixed([x, y]), r: fixed(angle) },
    ],
  };
}

/** The corners of the pad, and how far its curves reach before and after each. */
const PAD = [
  { at: [0, -0.5], before: [-3.5, 0], after: [3.5, 0] },
  { at: [7, 6.7], before: [0, -3.3], after: [0, 2.4] },
  { at: [3, 10.5], before: [2.1, 0], after: [-1.2, 0] },
  { at: [0, 10], before: [1.1, 0], after: [-1.1, 0] },
  { at: [-3, 10.5], before: [1.2, 0], after: [-2.1, 0] },
  { at: [-7, 6.7], before: [0, 2.4], after: [0, -3.3] },
];

const pad = {
  ty: 'gr',
  it: [
    {
      ty: 'sh',
      ks: fixed({
        c: true,
        v: PAD.map(({ at }) => at),
        i: PAD.map(({ before }) => before),
        o: PAD.map(({ after }) => after),
      }),
    },
    { ty: 'fl', c: fixed(COLOUR), o: fixed(100), r: 1 },
    { ty: 'tr', ...still },
  ],
};

const paw = [toe(-8.4, -0.6, -22), toe(-3, -6.4, -8), toe(3, -6.4, 8), toe(8.4, -0.6, 22), pad];

function keyframes(steps: [frame: number, value: number[]][]) {
  const ease = { i: { x: [0.4], y: [1] }, o: { x: [0.4], y: [0] } };
  return { a: 1, k: steps.map(([t, s]) => ({ t, s, ...ease })) };
}

function step(index: number) {
  const start = 4 + index * 11;
  return {
    ty: 4,
    ind: index + 1,
    nm: `paw ${index + 1}`,
    ip: 0,
    op: LENGTH,
    st: 0,
    sr: 1,
    bm: 0,
    ks: {
      o: keyframes([
        [start, [0]],
        [start + 6, [100]],
        [start + 30, [100]],
        [start + 38, [0]],
      ]),
      r: fixed(90),
      p: fixed([50 + index * 71, index % 2 ? 54 : 106, 0]),
      a: fixed([0, 2, 0]),
      s: keyframes([
        [start, [190, 190, 100]],
        [start + 8, [240, 240, 100]],
      ]),
    },
    shapes: paw,
  };
}

export function loadingAnimation(): string {
  return JSON.stringify({
    v: '5.7.0',
    fr: FRAMES_PER_SECOND,
    ip: 0,
    op: LENGTH,
    w: WIDTH,
    h: HEIGHT,
    nm: 'loading',
    ddd: 0,
    assets: [],
    layers: [0, 1, 2, 3, 4].map(step),
  });
}
