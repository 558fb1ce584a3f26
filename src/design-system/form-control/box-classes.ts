/*
 * Picks the colour classes of form fields from flags, without keeping any state. `boxClasses`
 * covers the box around the editing element, `editorClasses` the placeholder and autofilled text
 * inside it. Both branch first on `reverted`, which switches to the brand colours.
 */
import { mergeClasses } from '../styling/merge-classes';

/**
 * The flags are independent, so several can be true at once and the order of merging decides.
 */
export interface BoxState {
  readonly reverted: boolean;
  readonly disabled: boolean;
  readonly error: boolean;
  readonly warning: boolean;
}

/**
 * The combined `focus-within:hover` classes keep the active border while the pointer is over a
 * focused box, where the hover colour would otherwise compete with it.
 */
const BOX = [
  'text-primary dark:text-primary-dark bg-primary dark:bg-primary-dark',
  'border-primary dark:border-primary-dark hover:border-hover hover:dark:border-hover-dark',
  'focus-within:border-active focus-within:dark:border-active-dark',
  'focus-within:hover:border-active focus-within:hover:dark:border-active-dark',
  'has-autofill:bg-selected has-autofill:dark:bg-selected-dark',
  'outline-active dark:outline-active-dark',
];
const BOX_DISABLED = [
  'text-disabled dark:text-disabled-dark bg-disabled dark:bg-disabled-dark',
  'border-disabled dark:border-disabled-dark',
];
/**
 * Holds what both brand states share; the resting background and border come from one of the two
 * sets below.
 */
const BOX_ON_BRAND = [
  'text-brand dark:text-brand-dark',
  'hover:bg-brand-input-hover hover:dark:bg-brand-input-hover-dark',
  'focus-within:bg-transparent focus-within:hover:bg-transparent',
  'focus-within:border-brand-hover focus-within:dark:border-brand-hover-dark',
  'has-autofill:bg-brand-hover has-autofill:dark:bg-brand-hover-dark',
  'outline-brand dark:outline-brand-dark',
];
const BOX_ON_BRAND_ENABLED =
  'bg-brand-input dark:bg-brand-input-dark border-brand-input dark:border-brand-input-dark';
const BOX_ON_BRAND_DISABLED = [
  'bg-transparent text-brand-disabled dark:text-brand-disabled-dark',
  'border-brand-disabled dark:border-brand-disabled-dark',
];

/** The colours of the box around an editing element. Disabled beats warning, warning beats error. */
export function boxClasses({ reverted, disabled, error, warning }: BoxState): string {
  // Error and warning add no colour on this branch, so a reverted field must show them by other
  // means.
  if (reverted) {
    return mergeClasses(BOX_ON_BRAND, disabled ? BOX_ON_BRAND_DISABLED : BOX_ON_BRAND_ENABLED);
  }
  // The precedence rests on the argument order, so a new state has to be inserted at its rank.
  // With error and warning both set, the warning border comes later.
  return mergeClasses(
    BOX,
    error && 'border-error dark:border-error-dark',
    warning && 'border-warning dark:border-warning-dark',
    disabled && BOX_DISABLED,
  );
}

/** The colours of what the user or the browser writes into a field. */
export function editorClasses(reverted: boolean, disabled: boolean): string {
  // Browsers paint their own background and text colour on autofilled fields, so an inner shadow
  // and a text fill cover them. `disabled` makes no difference on this branch.
  if (!reverted) {
    return [
      'placeholder-disabled dark:placeholder-disabled-dark autofill:shadow-fullInner',
      'autofill:shadow-selected autofill:dark:shadow-selected-dark',
      'autofill:textFill-primary autofill:dark:textFill-primary-dark',
    ].join(' ');
  }
  return [
    'autofill:shadow-fullInner',
    'autofill:shadow-brand-hover autofill:dark:shadow-brand-hover-dark',
    'autofill:textFill-brand autofill:dark:textFill-brand-dark',
    disabled
      ? 'placeholder-brand-disabled dark:placeholder-brand-disabled-dark'
      : 'placeholder-brand-placeholder dark:placeholder-brand-placeholder-dark',
  ].join(' ');
}
