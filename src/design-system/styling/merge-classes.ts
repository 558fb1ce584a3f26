import { extendTailwindMerge } from 'tailwind-merge';

const SIZES = ['xs', 'sm', 'base', 'lg', 'xl', '2xl', '3xl', '4xl'];

/** Joins class lists; of two classes that set the same property in the same state the later stays. */
export const mergeClasses = extendTailwindMerge({
  extend: {
    theme: {
      text: SIZES,
      leading: SIZES,
      'font-weight': ['regular'],
      spacing: ['icon-sm', 'icon-md', 'icon-lg'],
      shadow: ['md-up', 'full', 'fullInner'],
    },
  },
});
