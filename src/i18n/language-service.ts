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

/** Turns resource keys into texts and owns the culture in which the application speaks. */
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

  translateOrCustom(resourceKey: string | null | undefined, customText?: string | null): string {
    return resourceKey ? this.translate(resourceKey) : (customText ?? '');
  }

  /** Speaks the device's language. Start-up waits for it, so that nothing shows before its text. */
  setDefaultCulture(): Promise<void> {
    return this.setCulture(this.cultureService.getInitialAppCultureOrFallback());
  }

  /**
   * Switches everything that speaks to the culture, as soon as its texts are there. Until then, and
   * when they cannot be had, the former culture stays; of several calls the last one wins. Only
   * the very first culture has no former one to keep, so its failure reaches the caller.
   */
  setCulture(culture: Culture): Promise<void> {
    this.latestSwitch = this.switchTo(this.cultureService.findClosestCulture(culture));
    return this.latestSwitch;
  }

  /** Ends when dates and numbers follow the present culture too. */
  async whenSwitched(): Promise<void> {
    await this.latestSwitch?.catch(() => undefined);
  }

  getCurrentCulture(): Culture | '' {
    return this.currentCulture() ?? '';
  }

  getCulture(): Culture | undefined {
    return this.currentCulture();
  }

  /** The current culture and every later one. */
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
