import { Pipe, type PipeTransform } from '@angular/core';

/** The resource key that names the owner's choice of colour scheme. */
@Pipe({ name: 'theme' })
export class ThemePipe implements PipeTransform {
  transform(darkTheme: boolean | null | undefined): string {
    if (darkTheme == null) return 'kalmio.ui.dashboard-account.account-theme-show.pick-default';
    return darkTheme
      ? 'kalmio.ui.dashboard-account.account-theme-show.pick-dark'
      : 'kalmio.ui.dashboard-account.account-theme-show.pick-light';
  }
}
