export const IconButtonType = {
  default: 'default',
  filled: 'filled',
  selected: 'selected',
  secondary: 'secondary',
} as const;
export type IconButtonType = keyof typeof IconButtonType;

const HOVER = [
  'hover:bg-hover hover:dark:bg-hover-dark active:bg-active active:dark:bg-active-dark',
  'disabled:text-disabled disabled:dark:text-disabled-dark',
];

/** The colours of an icon button by type, and on a brand-coloured surface. */
export const IconButtonColorClasses = {
  default: ['text-primary dark:text-primary-dark', ...HOVER],
  filled: ['text-primary dark:text-primary-dark bg-primary dark:bg-primary-dark', ...HOVER],
  secondary: [
    'text-brand-secondary dark:text-brand-secondary-dark',
    'hover:bg-brand-secondary-hover hover:dark:bg-brand-secondary-hover-dark',
    'active:bg-brand-secondary-active active:dark:bg-brand-secondary-active-dark',
    'disabled:text-brand-secondary-disabled disabled:dark:text-brand-secondary-disabled-dark',
  ],
  selected: [
    'text-selected dark:text-selected-dark bg-selected dark:bg-selected-dark',
    'hover:bg-selected-hover hover:dark:bg-selected-hover-dark',
    'active:bg-selected-active active:dark:bg-selected-active-dark',
    'disabled:text-disabled disabled:dark:text-disabled-dark',
    'disabled:bg-disabled disabled:dark:bg-disabled-dark',
  ],
  reverted: [
    'text-brand dark:text-brand-dark outline-brand dark:outline-brand-dark',
    'hover:bg-brand-hover hover:dark:bg-brand-hover-dark',
    'active:bg-brand-active active:dark:bg-brand-active-dark',
    'disabled:text-brand-disabled disabled:dark:text-brand-disabled-dark',
  ],
} as const;
