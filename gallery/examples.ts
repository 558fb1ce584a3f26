/*
 * Maps the name of a gallery page to a function that loads its component on demand. Calling the
 * function runs a dynamic import, so a page's module is fetched at that moment and not when this
 * map is read. The component comes from the module's default export, which is why the pages
 * declare a default class.
 */
import type { Type } from '@angular/core';

/**
 * The promise resolves to the module, not to the component, so a caller reads default from the
 * result.
 */
type ExamplePage = () => Promise<{ default: Type<unknown> }>;

/** The pages of the gallery, each a component that shows one part of the design system. */
export const EXAMPLES: Readonly<Record<string, ExamplePage>> = {
  // Each key equals the file name under examples, quoted where it has a hyphen. The paths are
  // written out as literals so that a bundler can find the modules; a path built from the key
  // would hide them. A key that is not listed gives undefined at run time.
  accordion: () => import('./examples/accordion'),
  'appointments-calendar': () => import('./examples/appointments-calendar'),
  article: () => import('./examples/article'),
  avatar: () => import('./examples/avatar'),
  button: () => import('./examples/button'),
  card: () => import('./examples/card'),
  carousel: () => import('./examples/carousel'),
  choice: () => import('./examples/choice'),
  'date-time': () => import('./examples/date-time'),
  details: () => import('./examples/details'),
  dialog: () => import('./examples/dialog'),
  'external-page': () => import('./examples/external-page'),
  'feature-dialog': () => import('./examples/feature-dialog'),
  'image-cropper': () => import('./examples/image-cropper'),
  information: () => import('./examples/information'),
  input: () => import('./examples/input'),
  link: () => import('./examples/link'),
  'loading-data': () => import('./examples/loading-data'),
  'many-cards': () => import('./examples/many-cards'),
  navigation: () => import('./examples/navigation'),
  notification: () => import('./examples/notification'),
  page: () => import('./examples/page'),
  profile: () => import('./examples/profile'),
  'progress-accordion': () => import('./examples/progress-accordion'),
  select: () => import('./examples/select'),
  'tab-button': () => import('./examples/tab-button'),
  text: () => import('./examples/text'),
  'text-block': () => import('./examples/text-block'),
  tile: () => import('./examples/tile'),
};
