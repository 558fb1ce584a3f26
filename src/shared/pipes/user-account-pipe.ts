/*
 * Joins the e-mail address with a translated sentence that contains the registration date. The
 * pipe is not pure, because the sentence can change with the language while the user object stays
 * the same.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { UserDto } from '#api/user';
import { formatShortDate } from '#base/dates/format-date';
import { LanguageService } from '#i18n/language-service';

/** The owner's account: its address and how long it has existed. */
@Pipe({ name: 'userAccount', pure: false })
export class UserAccountPipe implements PipeTransform {
  private readonly languageService = inject(LanguageService);

  transform(user: Pick<UserDto, 'email' | 'registeredUtc'> | null | undefined): string {
    if (!user) return '';
    // The formatted date takes the place of `DATE` in the text.
    const registration = this.languageService.translate(
      'kalmio.ui.dashboard-account.account-overview.panels.delete-account.message',
      [{ name: 'DATE', text: formatShortDate(user.registeredUtc) }],
    );
    return `${user.email}, ${registration}`;
  }
}
