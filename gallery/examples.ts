import type { Type } from '@angular/core';

type ExamplePage = () => Promise<{ default: Type<unknown> }>;

/** The pages of the gallery, each a component that shows one part of the design system. */
export const EXAMPLES: Readonly<Record<string, ExamplePage>> = {
  avatar: () => import('./examples/avatar'),
  button: () => import('./examples/button'),
  choice: () => import('./examples/choice'),
  'date-time': () => import('./examples/date-time'),
  dialog: () => import('./examples/dialog'),
  'external-page': () => import('./examples/external-page'),
  input: () => import('./examples/input'),
  link: () => import('./examples/link'),
  'loading-data': () => import('./examples/loading-data'),
  navigation: () => import('./examples/navigation'),
  text: () => import('./examples/text'),
  'text-block': () => import('./examples/text-block'),
};
