import { Component } from '@angular/core';
import { TranslatePipe } from '#i18n/translate-pipe';

/** The skeleton of a page that is loading: picture, headline, cards. */
@Component({
  selector: 'kal-page-skeleton',
  imports: [TranslatePipe],
  template: `
    <p class="sr-only">{{ 'kalmio.ui.loading' | translate }}</p>
    <div class="flex animate-pulse flex-col items-center gap-5">
      <div class="aspect-profileimg w-full rounded-lg bg-prominent dark:bg-prominent-dark"></div>
      <div class="h-6 w-2/5 rounded-sm bg-prominent dark:bg-prominent-dark"></div>
      <div class="h-4 w-1/4 rounded-sm bg-prominent dark:bg-prominent-dark"></div>
      <div class="h-28 w-full rounded-lg bg-prominent dark:bg-prominent-dark"></div>
      <div class="h-28 w-full rounded-lg bg-prominent dark:bg-prominent-dark"></div>
    </div>
  `,
  host: {
    class: 'block p-5 sm:p-0',
    role: 'status',
  },
})
export class PageSkeletonComponent {}
