import { inject, Service } from '@angular/core';
import { CONFIG } from '#base/app-environment';
import type { Culture } from '#base/culture';
import { languageOf } from './closest-culture';

@Service()
export class CultureService {
  private readonly config = inject(CONFIG);

  readonly availableAppCultures = this.config.AVAILABLE_CULTURES;

  /** The culture in which the application starts, before the owner's own is known. */
  getInitialAppCultureOrFallback(): Culture {
    const preferred = navigator.languages?.length ? navigator.languages : [navigator.language];
    for (const tag of preferred) {
      const language = languageOf(tag);
      const sameLanguage = this.availableAppCultures.find((one) => languageOf(one) === language);
      if (!sameLanguage) continue;
      return this.firstPreferredRegion(preferred, language) ?? sameLanguage;
    }
    return this.config.FALLBACK_CULTURE;
  }

  private firstPreferredRegion(
    preferred: readonly string[],
    language: string,
  ): Culture | undefined {
    return preferred
      .filter((tag) => tag.includes('-') && languageOf(tag) === language)
      .map((tag) => this.findAvailable(tag))
      .find((culture) => culture !== undefined);
  }

  private findAvailable(tag: string): Culture | undefined {
    return this.availableAppCultures.find((one) => one.toLowerCase() === tag.toLowerCase());
  }
}
