import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { LoginService } from '#core/contracts/login-service';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';

/**
 * Logs in a newly registered owner and switches to the language chosen in the registration. Pages provide it
 * themselves, because the services that it injects are not in the root injector.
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
      // The registration has succeeded even if the profile cannot be loaded.
      this.log.warn('profile not loaded', error);
    }
  }
}
