import { createTailwindMerge } from 'tailwind-merge';

const any = () => true;

/**
 * Joins class lists; of two classes that set the same property in the same state the later stays.
 *
 * It knows the kinds of classes that components merge and leaves all others as they are: the library's
 * own table of all kinds would add 6 kB to the first screen.
 */
export const mergeClasses = createTailwindMerge(() => ({
  cacheSize: 500,
  theme: {},
  classGroups: {
    'font-size': [{ text: ['xs', 'sm', 'base', 'lg', 'xl', '2xl', '3xl', '4xl'] }],
    'text-alignment': [{ text: ['left', 'center', 'right', 'start', 'end', 'justify'] }],
    'text-color': [{ text: [any] }],
    'text-transform': ['uppercase', 'normal-case'],
    'text-decoration': ['underline', 'no-underline'],
    'font-weight': [{ font: [any] }],
    'line-height': [{ leading: [any] }],
    'line-clamp': [{ 'line-clamp': [any] }],
    whitespace: [{ whitespace: [any] }],
    background: [{ bg: [any] }],
    'border-width': ['border', { border: ['x', 'y', 't', 'r', 'b', 'l'] }],
    'border-color': [{ border: [any] }],
    'outline-color': [{ outline: [any] }],
    'placeholder-color': [{ placeholder: [any] }],
    'autofill-color': [{ textFill: [any] }],
    'shadow-size': [{ shadow: ['sm', 'md', 'md-up', 'full', 'fullInner'] }],
    'shadow-color': [{ shadow: [any] }],
    width: [{ w: [any] }],
    height: [{ h: [any] }],
    gap: [{ gap: [any] }],
    'padding-x': [{ px: [any] }],
    'padding-y': [{ py: [any] }],
    cursor: [{ cursor: [any] }],
  },
  conflictingClassGroups: {},
  conflictingClassGroupModifiers: {},
  orderSensitiveModifiers: [],
}));
