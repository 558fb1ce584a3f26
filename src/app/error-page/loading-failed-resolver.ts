import { DOCUMENT, inject } from '@angular/core';
import { type ResolveFn, Router } from '@angular/router';
import type { GeneralErrorData } from './general-error-data';

/** For a page that could not be opened. The address is still the page's, so a reload tries again. */
export const loadingFailedResolver: ResolveFn<GeneralErrorData> = () => {
  const { location } = inject(DOCUMENT);
  const router = inject(Router);
  return {
    title: 'kalmio.ui.global.errors.internal-server-error.title',
    message: 'kalmio.ui.global.errors.internal-server-error.sub-title',
    buttons: [
      {
        label: 'kalmio.ui.global.errors.try-again',
        type: 'primary',
        action: () => location.reload(),
      },
      {
        label: 'kalmio.ui.page-not-found.actions.dashboard',
        type: 'secondary',
        action: () => router.navigate(['/']),
      },
    ],
    pageHeaderIllustration: 'error-message',
  };
};
