import type { FontStyle, FontStyleClasses } from '#design-system/styling/font-style';

const everywhere: Readonly<Record<FontStyle, string>> = {
  text_xs: 'text-xs font-regular leading-xs',
  text_sm: 'text-sm font-regular leading-sm &_strong:font-semibold',
  text_sm_underlined: 'text-sm font-regular leading-sm underline',
  text_sm_uppercase: 'text-sm font-regular uppercase leading-sm',
  text_sm_strong: 'text-sm font-semibold leading-sm',
  text_sm_strong_uppercase: 'text-sm font-semibold uppercase leading-sm',
  text_base: 'text-base font-regular leading-base &_strong:font-semibold',
  text_base_underlined: 'text-base font-regular leading-base underline',
  text_base_uppercase: 'text-base font-regular uppercase leading-base',
  text_base_strong: 'text-base font-semibold leading-base',
  text_base_strong_uppercase: 'text-base font-semibold uppercase leading-base',
  text_lg: 'text-lg font-regular leading-lg &_strong:font-semibold',
  text_lg_underlined: 'text-lg font-regular leading-lg underline',
  text_lg_strong: 'text-lg font-semibold leading-lg',
  text_lg_strong_underlined: 'text-lg font-semibold leading-lg underline',
  text_xl_strong: 'text-xl font-bold leading-xl',
  text_2xl_strong: 'text-2xl font-bold leading-2xl',
  text_3xl_strong: 'text-3xl font-bold leading-3xl',
  text_4xl_strong: 'text-4xl font-bold leading-4xl',
};

/** The style from a breakpoint on, which also ends the capitals and the line of a smaller screen's style. */
function from(breakpoint: 'sm' | 'md' | 'lg') {
  return Object.entries(everywhere).map(([name, classes]) => {
    const [size, weight] = classes.split(' ');
    const letters = classes.includes('uppercase') ? 'uppercase' : 'normal-case';
    const line = classes.includes('underline') ? 'underline' : 'no-underline';
    const all = [size, weight, letters, size.replace('text', 'leading'), line];
    return [
      `${breakpoint.toUpperCase()}_${name}`,
      all.map((one) => `${breakpoint}:${one}`).join(' '),
    ];
  });
}

/** Tailwind finds the composed class names in styles.css. */
export const fontStyles = {
  ...everywhere,
  ...Object.fromEntries([...from('sm'), ...from('md'), ...from('lg')]),
} as FontStyleClasses;
