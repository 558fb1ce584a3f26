import { DOCUMENT, inject, Service, signal } from '@angular/core';
import { firstValueFrom, type Observable, ReplaySubject } from 'rxjs';
import { CONFIG } from '#base/app-environment';
import type { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import type { TranslationParameter } from '#base/translation-parameter';
import { loadConventions } from './culture-locales';
import { CultureService } from './culture-service';
import { TranslateService } from './translate-service';

const APPLICATION_TAG = 'kalmio';

/** Translates resource keys and holds the current culture. */
@Service()
export class LanguageService {
  private readonly translateService = inject(TranslateService);
  private readonly cultureService = inject(CultureService);
  private readonly log = inject(LoggingService);
  private readonly root = inject(DOCUMENT).documentElement;
  private readonly fixedParameters: readonly TranslationParameter[] = [
    { name: 'NOTEXT', text: '' },
    { name: 'Application.DisplayName', text: inject(CONFIG).AppDisplayName },
  ];

  // A signal as well, so that dates and numbers on screen follow the culture.
  private readonly currentCulture = signal<Culture | undefined>(undefined);
  private readonly currentCultureObs$ = new ReplaySubject<Culture>(1);
  private requests = 0;
  private latestSwitch?: Promise<void>;

  /** The text of the key in the current culture, or the key itself where there is none. */
  translate(resourceKey: string, parameters: readonly TranslationParameter[] = []): string {
    const text = this.translateService.translate(resourceKey);
    if (text === undefined) return resourceKey;
    if (!text.includes('{{')) return text;
    return [...parameters, ...this.fixedParameters].reduce(
      (filled, parameter) => filled.replaceAll(`{{${parameter.name}}}`, () => parameter.text ?? ''),
      text,
    );
  }

  /**
   * The text for this number of things. A text that differs for one of them stands under the same key with
   * "_singular" at its end; which numbers count as one, depends on the language.
   */
  translateCount(
    resourceKey: string,
    count: number,
    parameters?: readonly TranslationParameter[],
  ): string {
    const singular = `${resourceKey}_singular`;
    const isOne = new Intl.PluralRules(this.getCulture()).select(count) === 'one';
    const hasSingular = isOne && this.translateService.translate(singular) !== undefined;
    return this.translate(hasSingular ? singular : resourceKey, parameters);
  }

  translateOrCustom(resourceKey: string | null | undefined, customText?: string | null): string {
    return resourceKey ? this.translate(resourceKey) : (customText ?? '');
  }

  /** Switches to the device's language. Start-up waits for it, so that nothing renders before its texts. */
  setDefaultCulture(): Promise<void> {
    return this.setCulture(this.cultureService.getInitialAppCultureOrFallback());
  }

  /**
   * Switches to the culture once its texts have loaded. Until then, or if loading fails, the previous culture
   * stays; of several calls the last one wins. Only the first culture has no fallback, so only its failure
   * rejects.
   */
  setCulture(culture: Culture): Promise<void> {
    this.latestSwitch = this.switchTo(this.cultureService.findClosestCulture(culture));
    return this.latestSwitch;
  }

  /** Resolves when the latest switch is complete, including its date locale. */
  async whenSwitched(): Promise<void> {
    await this.latestSwitch?.catch(() => undefined);
  }

  getCurrentCulture(): Culture | '' {
    return this.currentCulture() ?? '';
  }

  getCulture(): Culture | undefined {
    return this.currentCulture();
  }

  /** Emits the current culture and every change. */
  onCultureChange(): Observable<Culture> {
    return this.currentCultureObs$;
  }

  notifyCultureChange(culture: Culture): void {
    this.currentCulture.set(culture);
    this.currentCultureObs$.next(culture);
  }

  private async switchTo(culture: Culture): Promise<void> {
    const request = ++this.requests;
    const isFirst = !this.getCulture();
    const texts = firstValueFrom(this.translateService.loadTag(APPLICATION_TAG, culture));
    const conventions = loadConventions(culture);
    try {
      // The first screen shows texts but no dates, so it need not wait for the date library.
      const [useConventions] = await Promise.all([isFirst ? undefined : conventions, texts]);
      if (request !== this.requests) return;
      useConventions?.();
      this.apply(culture);
      if (isFirst) await conventions.then((use) => this.getCulture() === culture && use());
    } catch (error) {
      if (!this.getCulture()) throw error;
      this.log.error('culture not loaded', culture, error);
    }
  }

  private apply(culture: Culture): void {
    this.root.setAttribute('lang', culture.split('-')[0]);
    this.translateService.changeCulture(culture);
    this.notifyCultureChange(culture);
  }
}
