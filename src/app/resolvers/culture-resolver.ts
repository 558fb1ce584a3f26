import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import type { Culture } from '#base/culture';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';

/** Switches to the owner's language before the first of the owner's pages shows. */
export const cultureResolver: ResolveFn<Culture | null> = async () => {
  const languageService = inject(LanguageService);
  const { culture } = await firstValueFrom(inject(UserService).getUser());
  if (culture) await languageService.setCulture(culture as Culture);
  return culture as Culture | null;
};
