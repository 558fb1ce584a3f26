import type { Type } from '@angular/core';

type ExamplePage = () => Promise<{ default: Type<unknown> }>;

/** The pages of the gallery, each a component that shows one part of the design system. */
export const EXAMPLES: Readonly<Record<string, ExamplePage>> = {
  button: () => import('./examples/button'),
  input: () => import('./examples/input'),
  text: () => import('./examples/text'),
};
