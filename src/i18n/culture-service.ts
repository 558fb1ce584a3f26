import { inject, Service } from '@angular/core';
import { CONFIG } from '#base/app-environment';
import type { Culture } from '#base/culture';

/** The language part of a tag: "en" of "EN-gb". */
const languageOf = (tag: string): string => tag.split('-')[0].toLowerCase();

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

  /**
   * The culture that serves the tag: its own, else one of the same language. Accounts can carry tags such
   * as "fr-BE", for which there are no texts of their own.
   */
  findClosestCulture(tag: string): Culture {
    return (
      this.findAvailable(tag) ??
      this.availableAppCultures.find((one) => languageOf(one) === languageOf(tag)) ??
      this.config.FALLBACK_CULTURE
    );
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
