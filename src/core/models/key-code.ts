export const KeyCode = {
  Escape: 27,
  Enter: 13,
  Plus: 107,
  ArrowLeft: 37,
  ArrowRight: 39,
} as const;
export type KeyCode = (typeof KeyCode)[keyof typeof KeyCode];
