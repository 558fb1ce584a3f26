/*
 * Gives components fixed replacements for the app's services, so that a test can render them. No
 * change of culture is ever announced.
 */
import type { Provider } from '@angular/core';
import { NEVER } from 'rxjs';
import { CONFIG } from '#base/app-environment';
import { Culture } from '#base/culture';
import { PlatformService } from '#core/contracts/platform-service';
import { LanguageService } from '#i18n/language-service';
import { FontStyleToken } from '../styling/font-style';

/** What the components need in a test; every text shows as its key. */
export function provideDesignSystemForTest(): Provider[] {
  // The table of font styles is empty, so each lookup in it yields undefined and KuiTextComponent
  // adds no font classes.
  return [
    { provide: FontStyleToken, useValue: {} },
    { provide: PlatformService, useValue: { isNativePlatform: () => false } },
    {
      provide: LanguageService,
      useValue: { translate: (key: string) => key, onCultureChange: () => NEVER },
    },
    { provide: CONFIG, useValue: { FALLBACK_CULTURE: Culture.en_GB } },
  ];
}
