import type { FontStyleClasses } from '#design-system/styling/font-style';

/** Class names are written in full, because Tailwind finds them by scanning the source. */
export const fontStyles: FontStyleClasses = {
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
  SM_text_xs: 'sm:text-xs sm:font-regular sm:normal-case sm:leading-xs sm:no-underline',
  SM_text_sm: 'sm:text-sm sm:font-regular sm:normal-case sm:leading-sm sm:no-underline',
  SM_text_sm_underlined: 'sm:text-sm sm:font-regular sm:normal-case sm:leading-sm sm:underline',
  SM_text_sm_uppercase: 'sm:text-sm sm:font-regular sm:uppercase sm:leading-sm sm:no-underline',
  SM_text_sm_strong: 'sm:text-sm sm:font-semibold sm:normal-case sm:leading-sm sm:no-underline',
  SM_text_sm_strong_uppercase:
    'sm:text-sm sm:font-semibold sm:uppercase sm:leading-sm sm:no-underline',
  SM_text_base: 'sm:text-base sm:font-regular sm:normal-case sm:leading-base sm:no-underline',
  SM_text_base_underlined:
    'sm:text-base sm:font-regular sm:normal-case sm:leading-base sm:underline',
  SM_text_base_uppercase:
    'sm:text-base sm:font-regular sm:uppercase sm:leading-base sm:no-underline',
  SM_text_base_strong:
    'sm:text-base sm:font-semibold sm:normal-case sm:leading-base sm:no-underline',
  SM_text_base_strong_uppercase:
    'sm:text-base sm:font-semibold sm:uppercase sm:leading-base sm:no-underline',
  SM_text_lg: 'sm:text-lg sm:font-regular sm:normal-case sm:leading-lg sm:no-underline',
  SM_text_lg_underlined: 'sm:text-lg sm:font-regular sm:normal-case sm:leading-lg sm:underline',
  SM_text_lg_strong: 'sm:text-lg sm:font-semibold sm:normal-case sm:leading-lg sm:no-underline',
  SM_text_lg_strong_underlined:
    'sm:text-lg sm:font-semibold sm:normal-case sm:leading-lg sm:underline',
  SM_text_xl_strong: 'sm:text-xl sm:font-bold sm:normal-case sm:leading-xl sm:no-underline',
  SM_text_2xl_strong: 'sm:text-2xl sm:font-bold sm:normal-case sm:leading-2xl sm:no-underline',
  SM_text_3xl_strong: 'sm:text-3xl sm:font-bold sm:normal-case sm:leading-3xl sm:no-underline',
  SM_text_4xl_strong: 'sm:text-4xl sm:font-bold sm:normal-case sm:leading-4xl sm:no-underline',
  MD_text_xs: 'md:text-xs md:font-regular md:normal-case md:leading-xs md:no-underline',
  MD_text_sm: 'md:text-sm md:font-regular md:normal-case md:leading-sm md:no-underline',
  MD_text_sm_underlined: 'md:text-sm md:font-regular md:normal-case md:leading-sm md:underline',
  MD_text_sm_uppercase: 'md:text-sm md:font-regular md:uppercase md:leading-sm md:no-underline',
  MD_text_sm_strong: 'md:text-sm md:font-semibold md:normal-case md:leading-sm md:no-underline',
  MD_text_sm_strong_uppercase:
    'md:text-sm md:font-semibold md:uppercase md:leading-sm md:no-underline',
  MD_text_base: 'md:text-base md:font-regular md:normal-case md:leading-base md:no-underline',
  MD_text_base_underlined:
    'md:text-base md:font-regular md:normal-case md:leading-base md:underline',
  MD_text_base_uppercase:
    'md:text-base md:font-regular md:uppercase md:leading-base md:no-underline',
  MD_text_base_strong:
    'md:text-base md:font-semibold md:normal-case md:leading-base md:no-underline',
  MD_text_base_strong_uppercase:
    'md:text-base md:font-semibold md:uppercase md:leading-base md:no-underline',
  MD_text_lg: 'md:text-lg md:font-regular md:normal-case md:leading-lg md:no-underline',
  MD_text_lg_underlined: 'md:text-lg md:font-regular md:normal-case md:leading-lg md:underline',
  MD_text_lg_strong: 'md:text-lg md:font-semibold md:normal-case md:leading-lg md:no-underline',
  MD_text_lg_strong_underlined:
    'md:text-lg md:font-semibold md:normal-case md:leading-lg md:underline',
  MD_text_xl_strong: 'md:text-xl md:font-bold md:normal-case md:leading-xl md:no-underline',
  MD_text_2xl_strong: 'md:text-2xl md:font-bold md:normal-case md:leading-2xl md:no-underline',
  MD_text_3xl_strong: 'md:text-3xl md:font-bold md:normal-case md:leading-3xl md:no-underline',
  MD_text_4xl_strong: 'md:text-4xl md:font-bold md:normal-case md:leading-4xl md:no-underline',
  LG_text_xs: 'lg:text-xs lg:font-regular lg:normal-case lg:leading-xs lg:no-underline',
  LG_text_sm: 'lg:text-sm lg:font-regular lg:normal-case lg:leading-sm lg:no-underline',
  LG_text_sm_underlined: 'lg:text-sm lg:font-regular lg:normal-case lg:leading-sm lg:underline',
  LG_text_sm_uppercase: 'lg:text-sm lg:font-regular lg:uppercase lg:leading-sm lg:no-underline',
  LG_text_sm_strong: 'lg:text-sm lg:font-semibold lg:normal-case lg:leading-sm lg:no-underline',
  LG_text_sm_strong_uppercase:
    'lg:text-sm lg:font-semibold lg:uppercase lg:leading-sm lg:no-underline',
  LG_text_base: 'lg:text-base lg:font-regular lg:normal-case lg:leading-base lg:no-underline',
  LG_text_base_underlined:
    'lg:text-base lg:font-regular lg:normal-case lg:leading-base lg:underline',
  LG_text_base_uppercase:
    'lg:text-base lg:font-regular lg:uppercase lg:leading-base lg:no-underline',
  LG_text_base_strong:
    'lg:text-base lg:font-semibold lg:normal-case lg:leading-base lg:no-underline',
  LG_text_base_strong_uppercase:
    'lg:text-base lg:font-semibold lg:uppercase lg:leading-base lg:no-underline',
  LG_text_lg: 'lg:text-lg lg:font-regular lg:normal-case lg:leading-lg lg:no-underline',
  LG_text_lg_underlined: 'lg:text-lg lg:font-regular lg:normal-case lg:leading-lg lg:underline',
  LG_text_lg_strong: 'lg:text-lg lg:font-semibold lg:normal-case lg:leading-lg lg:no-underline',
  LG_text_lg_strong_underlined:
    'lg:text-lg lg:font-semibold lg:normal-case lg:leading-lg lg:underline',
  LG_text_xl_strong: 'lg:text-xl lg:font-bold lg:normal-case lg:leading-xl lg:no-underline',
  LG_text_2xl_strong: 'lg:text-2xl lg:font-bold lg:normal-case lg:leading-2xl lg:no-underline',
  LG_text_3xl_strong: 'lg:text-3xl lg:font-bold lg:normal-case lg:leading-3xl lg:no-underline',
  LG_text_4xl_strong: 'lg:text-4xl lg:font-bold lg:normal-case lg:leading-4xl lg:no-underline',
};
