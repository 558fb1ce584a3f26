/*
 * Runs mergeClasses over short lists of class strings and compares the result as exact text, so
 * the order of the classes that remain counts too. The rows settle which kinds of classes compete
 * with each other.
 */
import { mergeClasses } from './merge-classes';

it.each([
  [
    'a size is no rival of a colour',
    ['text-primary text-sm', 'leading-sm'],
    'text-primary text-sm leading-sm',
  ],
  [
    'the later colour wins',
    ['bg-primary dark:bg-primary-dark', 'bg-brand'],
    'dark:bg-primary-dark bg-brand',
  ],
  [
    'the dark twin stays beside its colour',
    ['text-primary', 'dark:text-primary-dark'],
    'text-primary dark:text-primary-dark',
  ],
  [
    'text, background and border are three colours',
    ['text-brand bg-brand border-brand'],
    'text-brand bg-brand border-brand',
  ],
  ['a border width is no colour', ['border border-primary', 'border-hover'], 'border border-hover'],
  [
    'our own weight and widths are known',
    ['font-regular w-icon-sm', 'font-bold w-icon-lg'],
    'font-bold w-icon-lg',
  ],
  ['our own line heights are known', ['leading-sm', 'leading-2xl'], 'leading-2xl'],
  ['nothing adds nothing', ['', undefined, 'h-10'], 'h-10'],
])('%s', (_, parts, merged) => {
  // The parts go in as one nested array; empty and undefined entries add nothing, not even a
  // space.
  expect(mergeClasses(parts)).toBe(merged);
});
