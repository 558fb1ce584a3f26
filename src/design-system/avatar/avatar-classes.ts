import type { FontStyle } from '../styling/font-style';

export const AvatarSize = { sm: 'sm', md: 'md', lg: 'lg', xl: 'xl' } as const;
export type AvatarSize = keyof typeof AvatarSize;

export const AvatarSizes: Readonly<Record<AvatarSize, { box: string; fontStyle: FontStyle }>> = {
  sm: { box: 'h-10 w-10', fontStyle: 'text_lg_strong' },
  md: { box: 'h-14 w-14', fontStyle: 'text_xl_strong' },
  lg: { box: 'h-20 w-20', fontStyle: 'text_2xl_strong' },
  xl: { box: 'h-32 w-32', fontStyle: 'text_3xl_strong' },
};

export const AvatarColorClasses = {
  regular: {
    background: 'bg-prominent dark:bg-prominent-dark',
    text: 'text-secondary dark:text-secondary-dark',
  },
  neutral: {
    background: 'bg-neutral-inverted dark:bg-neutral-inverted-dark',
    text: 'text-neutral-inverted dark:text-neutral-inverted-dark',
  },
  info: {
    background: 'bg-info-inverted dark:bg-info-inverted-dark',
    text: 'text-info-inverted dark:text-info-inverted-dark',
  },
  medium: {
    background: 'bg-medium-inverted dark:bg-medium-inverted-dark',
    text: 'text-medium-inverted dark:text-medium-inverted-dark',
  },
  urgent: {
    background: 'bg-urgent-inverted dark:bg-urgent-inverted-dark',
    text: 'text-urgent-inverted dark:text-urgent-inverted-dark',
  },
} as const;
export type AvatarColor = keyof typeof AvatarColorClasses;
