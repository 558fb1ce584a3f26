/** The background of a container. */
export const ContainerStyleClasses = {
  transparent: '',
  primary: 'bg-primary dark:bg-primary-dark',
  primary_alt: 'bg-primary-alt dark:bg-primary-alt-dark',
  brand: 'bg-brand-panel dark:bg-brand-panel-dark',
} as const;
export type ContainerStyle = keyof typeof ContainerStyleClasses;

/** The padding of a container; brand-coloured ones are roomier. */
export const ContainerSpacingClasses = {
  plain: {
    all: 'p-5 sm:p-6',
    y: 'py-5 sm:py-6',
    x: 'px-5 sm:px-6',
    bottom: 'pb-5 sm:pb-6',
    top: 'pt-5 sm:pt-6',
  },
  reverted: {
    all: 'p-10 sm:p-12',
    y: 'py-10 sm:py-12',
    x: 'px-10 sm:px-12',
    bottom: 'pb-10 sm:pb-12',
    top: 'pt-10 sm:pt-12',
  },
} as const;
