import { InjectionToken } from '@angular/core';

/** The named text styles: size, then weight, case and decoration where they differ from plain. */
export const FontStyle = {
  text_xs: 'text_xs',
  text_sm: 'text_sm',
  text_sm_underlined: 'text_sm_underlined',
  text_sm_uppercase: 'text_sm_uppercase',
  text_sm_strong: 'text_sm_strong',
  text_sm_strong_uppercase: 'text_sm_strong_uppercase',
  text_base: 'text_base',
  text_base_underlined: 'text_base_underlined',
  text_base_uppercase: 'text_base_uppercase',
  text_base_strong: 'text_base_strong',
  text_base_strong_uppercase: 'text_base_strong_uppercase',
  text_lg: 'text_lg',
  text_lg_underlined: 'text_lg_underlined',
  text_lg_strong: 'text_lg_strong',
  text_lg_strong_underlined: 'text_lg_strong_underlined',
  text_xl_strong: 'text_xl_strong',
  text_2xl_strong: 'text_2xl_strong',
  text_3xl_strong: 'text_3xl_strong',
  text_4xl_strong: 'text_4xl_strong',
} as const;
export type FontStyle = keyof typeof FontStyle;

/** A text style from a breakpoint on. */
export type ResponsiveFontStyle = `${'SM' | 'MD' | 'LG'}_${FontStyle}`;

export type FontStyleClasses = Readonly<Record<FontStyle | ResponsiveFontStyle, string>>;

/** The classes of each text style, which the application supplies. */
export const FontStyleToken = new InjectionToken<FontStyleClasses>('FontStyleToken');
