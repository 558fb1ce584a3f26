export const AppAssets = {
  logo: './assets/logo/logo.svg',
  logHeaderIllustration: './assets/logo/login-illustration.png',
  gutZuWissenHeader: './assets/images/pages/header_gut_zu_wissen.png',
} as const;
