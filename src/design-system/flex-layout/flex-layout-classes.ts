/*
 * A row for each value, a column for each breakpoint: without one, sm, md, lg. Class names are written in
 * full, because Tailwind finds them by scanning the source.
 */

export type BreakpointClasses = readonly [string, string, string, string];

/**
 * The position in a row is the breakpoint's index, so the columns must keep the order in which the
 * layout component reads its inputs: index 2 of `vertical` is 'md:flex-col'. `as const` keeps each
 * row a tuple of four, which `BreakpointClasses` demands.
 */
export const FlexDirectionClasses = {
  vertical: ['flex-col', 'sm:flex-col', 'md:flex-col', 'lg:flex-col'],
  horizontal: ['flex-row', 'sm:flex-row', 'md:flex-row', 'lg:flex-row'],
} as const;
/**
 * Derived from the table, so a new row is accepted as an input value at once.
 */
export type FlexDirection = keyof typeof FlexDirectionClasses;

export const MainAxisAlignmentClasses = {
  start: ['justify-start', 'sm:justify-start', 'md:justify-start', 'lg:justify-start'],
  end: ['justify-end', 'sm:justify-end', 'md:justify-end', 'lg:justify-end'],
  center: ['justify-center', 'sm:justify-center', 'md:justify-center', 'lg:justify-center'],
  between: ['justify-between', 'sm:justify-between', 'md:justify-between', 'lg:justify-between'],
  around: ['justify-around', 'sm:justify-around', 'md:justify-around', 'lg:justify-around'],
  evenly: ['justify-evenly', 'sm:justify-evenly', 'md:justify-evenly', 'lg:justify-evenly'],
} as const;
/**
 * Shares its name with the type below, so callers can write `MainAxisAlignment.center` or the
 * plain 'center'. The type is taken from this object and not from the class table, so a new
 * alignment needs an entry in both; without its row the lookup finds no class and the setting has
 * no effect.
 */
export const MainAxisAlignment = {
  start: 'start',
  end: 'end',
  center: 'center',
  between: 'between',
  around: 'around',
  evenly: 'evenly',
} as const;
export type MainAxisAlignment = keyof typeof MainAxisAlignment;

export const CrossAxisAlignmentClasses = {
  start: ['items-start', 'sm:items-start', 'md:items-start', 'lg:items-start'],
  end: ['items-end', 'sm:items-end', 'md:items-end', 'lg:items-end'],
  center: ['items-center', 'sm:items-center', 'md:items-center', 'lg:items-center'],
  baseline: ['items-baseline', 'sm:items-baseline', 'md:items-baseline', 'lg:items-baseline'],
  stretch: ['items-stretch', 'sm:items-stretch', 'md:items-stretch', 'lg:items-stretch'],
} as const;
/**
 * Paired with its type and its class table in the same way as the main axis.
 */
export const CrossAxisAlignment = {
  start: 'start',
  end: 'end',
  center: 'center',
  baseline: 'baseline',
  stretch: 'stretch',
} as const;
export type CrossAxisAlignment = keyof typeof CrossAxisAlignment;

export const WidthClasses = {
  full: ['w-full', 'sm:w-full', 'md:w-full', 'lg:w-full'],
  auto: ['w-auto', 'sm:w-auto', 'md:w-auto', 'lg:w-auto'],
  min: ['w-min', 'sm:w-min', 'md:w-min', 'lg:w-min'],
  max: ['w-max', 'sm:w-max', 'md:w-max', 'lg:w-max'],
} as const;
export const HeightClasses = {
  full: ['h-full', 'sm:h-full', 'md:h-full', 'lg:h-full'],
  auto: ['h-auto', 'sm:h-auto', 'md:h-auto', 'lg:h-auto'],
  min: ['h-min', 'sm:h-min', 'md:h-min', 'lg:h-min'],
  max: ['h-max', 'sm:h-max', 'md:h-max', 'lg:h-max'],
} as const;
/**
 * Taken from the widths but used for heights as well, so both tables must have the same keys. A
 * size added to the widths alone would be accepted as a height and produce no class.
 */
export type FlexSize = keyof typeof WidthClasses;

/**
 * The number is a step on Tailwind's spacing scale, not a count of pixels. `gap_0` is a row of its
 * own, so that a gap can be taken back at a wider breakpoint: `gap_4` with `gap_0` for lg gives
 * 'gap-4 lg:gap-0'.
 */
export const GapClasses = {
  gap_0: ['gap-0', 'sm:gap-0', 'md:gap-0', 'lg:gap-0'],
  gap_1: ['gap-1', 'sm:gap-1', 'md:gap-1', 'lg:gap-1'],
  gap_2: ['gap-2', 'sm:gap-2', 'md:gap-2', 'lg:gap-2'],
  gap_3: ['gap-3', 'sm:gap-3', 'md:gap-3', 'lg:gap-3'],
  gap_4: ['gap-4', 'sm:gap-4', 'md:gap-4', 'lg:gap-4'],
  gap_5: ['gap-5', 'sm:gap-5', 'md:gap-5', 'lg:gap-5'],
  gap_6: ['gap-6', 'sm:gap-6', 'md:gap-6', 'lg:gap-6'],
  gap_7: ['gap-7', 'sm:gap-7', 'md:gap-7', 'lg:gap-7'],
  gap_8: ['gap-8', 'sm:gap-8', 'md:gap-8', 'lg:gap-8'],
  gap_9: ['gap-9', 'sm:gap-9', 'md:gap-9', 'lg:gap-9'],
  gap_10: ['gap-10', 'sm:gap-10', 'md:gap-10', 'lg:gap-10'],
} as const;
export type Gap = keyof typeof GapClasses;
