import type { FontStyle } from '../styling/font-style';

export const ButtonType = { primary: 'primary', secondary: 'secondary' } as const;
export type ButtonType = keyof typeof ButtonType;

export const ButtonSize = { small: 'small', big: 'big' } as const;
export type ButtonSize = keyof typeof ButtonSize;

export const ButtonFontStyles: Readonly<Record<`${ButtonType}_${ButtonSize}`, FontStyle>> = {
  primary_big: 'text_base_strong_uppercase',
  primary_small: 'text_sm_strong_uppercase',
  secondary_big: 'text_base_uppercase',
  secondary_small: 'text_sm_uppercase',
};

export const ButtonSizeClasses = {
  small: 'min-h-10 px-6',
  SM_small: 'sm:min-h-10 sm:px-6',
  MD_small: 'md:min-h-10 md:px-6',
  LG_small: 'lg:min-h-10 lg:px-6',
  big: 'min-h-14 px-10',
  SM_big: 'sm:min-h-14 sm:px-10',
  MD_big: 'md:min-h-14 md:px-10',
  LG_big: 'lg:min-h-14 lg:px-10',
} as const;

/** The colours of a button by type, on a common and on a brand-coloured surface. */
export const ButtonColorClasses = {
  primary: [
    'text-brand dark:text-brand-dark bg-brand dark:bg-brand-dark border-transparent',
    'hover:bg-brand-hover hover:dark:bg-brand-hover-dark',
    'active:bg-brand-active active:dark:bg-brand-active-dark',
    'disabled:text-disabled disabled:dark:text-disabled-dark',
    'disabled:bg-disabled disabled:dark:bg-disabled-dark',
  ],
  secondary: [
    'text-primary dark:text-primary-dark bg-transparent border-primary dark:border-primary-dark',
    'hover:border-hover hover:dark:border-hover-dark',
    'active:bg-active active:dark:bg-active-dark',
    'disabled:text-disabled disabled:dark:text-disabled-dark',
    'disabled:border-disabled disabled:dark:border-disabled-dark',
  ],
  primaryReverted: [
    'outline-brand dark:outline-brand-dark',
    'text-brand-inverted dark:text-brand-inverted-dark border-transparent',
    'bg-brand-inverted dark:bg-brand-inverted-dark',
    'hover:text-brand hover:dark:text-brand-dark hover:bg-brand-hover hover:dark:bg-brand-hover-dark',
    'active:text-brand active:dark:text-brand-dark',
    'active:bg-brand-active active:dark:bg-brand-active-dark',
    'disabled:text-brand-disabled disabled:dark:text-brand-disabled-dark disabled:bg-transparent',
    'disabled:border-brand-disabled disabled:dark:border-brand-disabled-dark',
  ],
  secondaryReverted: [
    'outline-brand dark:outline-brand-dark',
    'text-brand dark:text-brand-dark bg-transparent border-brand dark:border-brand-dark',
    'hover:border-brand-hover hover:dark:border-brand-hover-dark',
    'active:border-brand-hover active:dark:border-brand-hover-dark',
    'active:bg-brand-hover active:dark:bg-brand-hover-dark',
    'disabled:text-brand-disabled disabled:dark:text-brand-disabled-dark',
    'disabled:border-brand-disabled disabled:dark:border-brand-disabled-dark',
  ],
} as const;
