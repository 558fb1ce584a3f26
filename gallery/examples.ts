import type { Type } from '@angular/core';

type ExamplePage = () => Promise<{ default: Type<unknown> }>;

/** The pages of the gallery, each a component that shows one part of the design system. */
export const EXAMPLES: Readonly<Record<string, ExamplePage>> = {
  button: () => import('./examples/button'),
  dialog: () => import('./examples/dialog'),
  input: () => import('./examples/input'),
  link: () => import('./examples/link'),
  text: () => import('./examples/text'),
  'text-block': () => import('./examples/text-block'),
};
