import { inject } from '@angular/core';
import type { ResolveFn } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import type { Culture } from '#base/culture';
import { UserService } from '#core/contracts/user-service';
import { LanguageService } from '#i18n/language-service';

/** The owner's language, which the application speaks before the first page of the owner shows. */
export const cultureResolver: ResolveFn<Culture | null> = async () => {
  const languageService = inject(LanguageService);
  const { culture } = await firstValueFrom(inject(UserService).getUser());
  if (culture) await languageService.setCulture(culture as Culture);
  return culture as Culture | null;
};
