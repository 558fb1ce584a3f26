import type { AttentionLevel } from '#core/models/attention-level';

interface Loudness {
  readonly surface: string;
  readonly title: string;
}

interface AttentionLook extends Loudness {
  readonly text: string;
  readonly background: string;
  readonly backgroundAlt: string;
  readonly border: string;
}

/** Three loudnesses of a card, so that one glance tells what is due. */
const ASKS: Loudness = { surface: 'shadow-md', title: 'text-lg leading-lg' };
const NEWS: Loudness = { surface: 'shadow-sm', title: 'text-base leading-base' };
const DONE: Loudness = { surface: 'quiet', title: 'text-base leading-base' };

/** The classes of each attention level. */
export const AttentionColorClasses: Readonly<Record<AttentionLevel, AttentionLook>> = {
  neutral: {
    ...NEWS,
    text: 'text-neutral dark:text-neutral-dark',
    background: 'bg-neutral dark:bg-neutral-dark',
    backgroundAlt: 'bg-neutral-alt dark:bg-neutral-alt-dark',
    border: 'border-neutral dark:border-neutral-dark',
  },
  urgent: {
    ...ASKS,
    text: 'text-urgent dark:text-urgent-dark',
    background: 'bg-urgent dark:bg-urgent-dark',
    backgroundAlt: 'bg-urgent-alt dark:bg-urgent-alt-dark',
    border: 'border-urgent dark:border-urgent-dark',
  },
  medium: {
    ...ASKS,
    text: 'text-medium dark:text-medium-dark',
    background: 'bg-medium dark:bg-medium-dark',
    backgroundAlt: 'bg-medium-alt dark:bg-medium-alt-dark',
    border: 'border-medium dark:border-medium-dark',
  },
  info: {
    ...DONE,
    text: 'text-info dark:text-info-dark',
    background: 'bg-info dark:bg-info-dark',
    backgroundAlt: 'bg-info-alt dark:bg-info-alt-dark',
    border: 'border-info dark:border-info-dark',
  },
};
