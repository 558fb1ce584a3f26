/** The track of a switch. Its knob is the track's `::after`, its state that of the input before it. */
export const TrackClasses = {
  shape: [
    'pointer-events-none h-8 w-14 rounded-full border transition-colors',
    'peer-focus-visible:outline-3 peer-focus-visible:outline-offset-2',
    'after:absolute after:top-1 after:left-1 after:h-6 after:w-6 after:rounded-full after:shadow-sm',
    'after:transition-transform peer-checked:after:translate-x-full',
  ],
  plain: [
    'border-primary bg-prominent after:bg-white dark:border-primary-dark dark:bg-prominent-dark',
    'outline-hover dark:outline-hover-dark group-hover:border-hover group-hover:dark:border-hover-dark',
    'peer-checked:border-active peer-checked:dark:border-active-dark',
    'peer-checked:bg-brand peer-checked:dark:bg-brand-dark',
    'peer-disabled:border-disabled peer-disabled:dark:border-disabled-dark',
    'peer-disabled:bg-disabled peer-disabled:dark:bg-disabled-dark',
    'peer-disabled:after:bg-unselected peer-disabled:dark:after:bg-unselected-dark',
  ],
  reverted: [
    'border-brand bg-brand-input after:bg-white dark:border-brand-dark dark:bg-brand-input-dark',
    'outline-brand dark:outline-brand-dark group-hover:border-brand-hover',
    'peer-checked:bg-brand-inverted peer-checked:dark:bg-brand-inverted-dark',
    'peer-checked:after:bg-brand-panel peer-checked:dark:after:bg-brand-panel-dark',
    'peer-disabled:opacity-50',
  ],
  /** Forced colours remove every background that is not a system colour, and with it the knob. */
  forced: [
    'forced-colors:after:bg-[ButtonText]!',
    'forced-colors:peer-checked:bg-[Highlight]! forced-colors:peer-checked:after:bg-[HighlightText]!',
    'forced-colors:peer-disabled:border-[GrayText]! forced-colors:peer-disabled:bg-[Canvas]!',
    'forced-colors:peer-disabled:after:bg-[GrayText]!',
  ],
} as const;
