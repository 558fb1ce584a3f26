import type { Scene } from '../scene.ts';

/** Stands behind a pet's avatar, which covers the middle of the lower edge, when it has no picture. */
export const MY_PETS: Scene = {
  mood: 'mint',
  row: [
    ['horse', 156, { shift: -66, flip: true }],
    ['dog', 132, { shift: -66, flip: true }],
    ['cat', 116, { shift: 66 }],
    ['rabbit', 96, { shift: 66 }],
  ],
  air: [['red-heart', 58, 0, 150]],
  gap: 12,
};

export const LOGIN: Scene = {
  mood: 'mint',
  row: [
    ['dog', 168, { flip: true }],
    ['cat', 146],
  ],
  air: [['red-heart', 50, 26, 204]],
  gap: 8,
};

/** Stands for a practice that has no picture of its own. */
export const PRACTICE: Scene = {
  mood: 'mint',
  row: [
    ['evergreen-tree', 104],
    ['deciduous-tree', 136],
    ['hospital', 182],
    ['woman-health-worker', 116, { lift: -20 }],
    ['dog', 92],
    ['cat', 78],
    ['evergreen-tree', 118],
  ],
  air: [
    ['cloud', 44, -252, 190],
    ['sun-behind-small-cloud', 62, 132, 184],
  ],
  gap: 8,
};

export const POISON_CALCULATOR: Scene = {
  mood: 'rose',
  row: [
    ['chocolate-bar', 140],
    ['calculator', 170],
  ],
  gap: 24,
};
