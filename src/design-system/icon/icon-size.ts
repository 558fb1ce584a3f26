/** The widths of an icon; its height follows. */
export const IconSizeClasses = {
  sm: 'w-icon-sm',
  md: 'w-icon-md',
  lg: 'w-icon-lg',
  SM_sm: 'sm:w-icon-sm',
  SM_md: 'sm:w-icon-md',
  SM_lg: 'sm:w-icon-lg',
  MD_sm: 'md:w-icon-sm',
  MD_md: 'md:w-icon-md',
  MD_lg: 'md:w-icon-lg',
  LG_sm: 'lg:w-icon-sm',
  LG_md: 'lg:w-icon-md',
  LG_lg: 'lg:w-icon-lg',
} as const;
export type IconSize = 'sm' | 'md' | 'lg';
