import type { AttentionLevel } from '#core/models/attention-level';

interface AttentionColors {
  readonly text: string;
  readonly background: string;
  readonly backgroundAlt: string;
  readonly border: string;
}

/** The colour classes of each attention level. */
export const AttentionColorClasses: Readonly<Record<AttentionLevel, AttentionColors>> = {
  neutral: {
    text: 'text-neutral dark:text-neutral-dark',
    background: 'bg-neutral dark:bg-neutral-dark',
    backgroundAlt: 'bg-neutral-alt dark:bg-neutral-alt-dark',
    border: 'border-neutral/30 dark:border-neutral-dark/30',
  },
  urgent: {
    text: 'text-urgent dark:text-urgent-dark',
    background: 'bg-urgent dark:bg-urgent-dark',
    backgroundAlt: 'bg-urgent-alt dark:bg-urgent-alt-dark',
    border: 'border-urgent/30 dark:border-urgent-dark/30',
  },
  medium: {
    text: 'text-medium dark:text-medium-dark',
    background: 'bg-medium dark:bg-medium-dark',
    backgroundAlt: 'bg-medium-alt dark:bg-medium-alt-dark',
    border: 'border-medium/30 dark:border-medium-dark/30',
  },
  info: {
    text: 'text-info dark:text-info-dark',
    background: 'bg-info dark:bg-info-dark',
    backgroundAlt: 'bg-info-alt dark:bg-info-alt-dark',
    border: 'border-info/30 dark:border-info-dark/30',
  },
};
