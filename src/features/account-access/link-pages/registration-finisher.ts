import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { LoginService } from '#core/contracts/login-service';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';

/**
 * For a page that an e-mail's link opens: sends the link, logs the new owner in and switches to the language chosen
 * in the registration. Gives the answer, or null for a link that opens no account.
 */
export function registrationFinisher() {
  const loginService = inject(LoginService);
  const userService = inject(UserService);
  const languageService = inject(LanguageService);
  const log = inject(LoggingService);

  return async <Answer extends { readonly token: string | null }>(
    emailLink: string,
    send: (clientId: string, emailLink: string) => Promise<Answer>,
  ): Promise<Answer | null> => {
    const answer = emailLink ? await send(await loginService.getClientId(), emailLink) : null;
    if (!answer?.token) return null;
    await loginService.loginUserWithToken(answer.token);
    try {
      const { culture } = await firstValueFrom(userService.getUser());
      if (culture) await languageService.setCulture(culture as Culture);
    } catch (error) {
      // The registration has succeeded even if the profile cannot be loaded.
      log.warn('profile not loaded', error);
    }
    return answer;
  };
}
