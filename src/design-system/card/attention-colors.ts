import type { AttentionLevel } from '#core/models/attention-level';

interface AttentionColors {
  readonly text: string;
  readonly background: string;
}

/** The colours in which something asks for attention. */
export const AttentionColorClasses: Readonly<Record<AttentionLevel, AttentionColors>> = {
  neutral: {
    text: 'text-neutral dark:text-neutral-dark',
    background: 'bg-neutral dark:bg-neutral-dark',
  },
  urgent: {
    text: 'text-urgent dark:text-urgent-dark',
    background: 'bg-urgent dark:bg-urgent-dark',
  },
  medium: {
    text: 'text-medium dark:text-medium-dark',
    background: 'bg-medium dark:bg-medium-dark',
  },
  info: {
    text: 'text-info dark:text-info-dark',
    background: 'bg-info dark:bg-info-dark',
  },
};
