import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { LoginService } from '#core/contracts/login-service';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';

/**
 * Logs in whoever has just finished a registration, and speaks the language that was chosen in it. Each
 * page that does so provides it: the services behind it stand with the features.
 */
@Injectable()
export class NewcomerSession {
  private readonly loginService = inject(LoginService);
  private readonly userService = inject(UserService);
  private readonly languageService = inject(LanguageService);
  private readonly log = inject(LoggingService);

  async start(token: string): Promise<void> {
    await this.loginService.loginUserWithToken(token);
    try {
      const { culture } = await firstValueFrom(this.userService.getUser());
      if (culture) await this.languageService.setCulture(culture as Culture);
    } catch (error) {
      // The account is there all the same.
      this.log.warn('profile not loaded', error);
    }
  }
}
