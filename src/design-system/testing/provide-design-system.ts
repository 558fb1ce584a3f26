import type { Provider } from '@angular/core';
import { LanguageService } from '#i18n/language-service';
import { FontStyleToken } from '../styling/font-style';

/** What the components need in a test; every text shows as its key. */
export function provideDesignSystemForTest(): Provider[] {
  return [
    { provide: FontStyleToken, useValue: {} },
    { provide: LanguageService, useValue: { translate: (key: string) => key } },
  ];
}
