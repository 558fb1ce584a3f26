/** At most so many lines of a text show. */
export const LineClampClasses = {
  line_clamp_none: 'line-clamp-none',
  line_clamp_1: 'line-clamp-1',
  line_clamp_2: 'line-clamp-2',
  line_clamp_3: 'line-clamp-3',
  line_clamp_4: 'line-clamp-4',
  line_clamp_5: 'line-clamp-5',
  SM_line_clamp_none: 'sm:line-clamp-none',
  SM_line_clamp_1: 'sm:line-clamp-1',
  SM_line_clamp_2: 'sm:line-clamp-2',
  SM_line_clamp_3: 'sm:line-clamp-3',
  SM_line_clamp_4: 'sm:line-clamp-4',
  SM_line_clamp_5: 'sm:line-clamp-5',
  MD_line_clamp_none: 'md:line-clamp-none',
  MD_line_clamp_1: 'md:line-clamp-1',
  MD_line_clamp_2: 'md:line-clamp-2',
  MD_line_clamp_3: 'md:line-clamp-3',
  MD_line_clamp_4: 'md:line-clamp-4',
  MD_line_clamp_5: 'md:line-clamp-5',
  LG_line_clamp_none: 'lg:line-clamp-none',
  LG_line_clamp_1: 'lg:line-clamp-1',
  LG_line_clamp_2: 'lg:line-clamp-2',
  LG_line_clamp_3: 'lg:line-clamp-3',
  LG_line_clamp_4: 'lg:line-clamp-4',
  LG_line_clamp_5: 'lg:line-clamp-5',
} as const;
/**
 * Names only the keys without a prefix. KuiTextComponent puts SM_, MD_ or LG_ in front itself, so
 * line_clamp_2 for medium screens is looked up as MD_line_clamp_2. A new value therefore needs
 * four entries; a missing one yields undefined and no class. The class names stand there in full
 * because Tailwind scans the source text and cannot find names that are put together at run time.
 */
export type LineClamp = `line_clamp_${'none' | 1 | 2 | 3 | 4 | 5}`;

/** How a text is aligned. */
export const TextAlignmentClasses = {
  left: 'text-left',
  center: 'text-center',
  right: 'text-right',
  start: 'text-start',
  justify: 'text-justify',
  end: 'text-end',
  SM_left: 'sm:text-left',
  SM_center: 'sm:text-center',
  SM_right: 'sm:text-right',
  SM_start: 'sm:text-start',
  SM_justify: 'sm:text-justify',
  SM_end: 'sm:text-end',
  MD_left: 'md:text-left',
  MD_center: 'md:text-center',
  MD_right: 'md:text-right',
  MD_start: 'md:text-start',
  MD_justify: 'md:text-justify',
  MD_end: 'md:text-end',
  LG_left: 'lg:text-left',
  LG_center: 'lg:text-center',
  LG_right: 'lg:text-right',
  LG_start: 'lg:text-start',
  LG_justify: 'lg:text-justify',
  LG_end: 'lg:text-end',
} as const;
/**
 * Must match the keys without a prefix by hand, since it is not derived from the table.
 */
export type TextAlignment = 'left' | 'center' | 'right' | 'start' | 'justify' | 'end';

/** The text colours. */
export const TextColorClasses = {
  primary: 'text-primary dark:text-primary-dark',
  secondary: 'text-secondary dark:text-secondary-dark',
  brand_disabled: 'text-brand-disabled dark:text-brand-disabled-dark',
} as const;
/**
 * Derived from the table, so a new entry is a valid colour at once. There are no keys for wider
 * screens: a colour holds at all widths.
 */
export type TextColor = keyof typeof TextColorClasses;
