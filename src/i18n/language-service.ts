import { DOCUMENT, inject, Service } from '@angular/core';
import {
  BehaviorSubject,
  catchError,
  EMPTY,
  filter,
  forkJoin,
  map,
  type Observable,
  Subject,
  switchMap,
  take,
} from 'rxjs';
import { CONFIG } from '#base/app-environment';
import { type Culture } from '#base/culture';
import dayjs from '#base/dates/dayjs';
import { LoggingService } from '#base/logging-service';
import type { TranslationParameter } from '#base/translation-parameter';
import { loadCultureLocale } from './culture-locales';
import { CultureService } from './culture-service';
import { TranslateService } from './translate-service';

const APPLICATION_TAG = 'kalmio';

interface LoadedCulture {
  readonly culture: Culture;
  readonly dateLocale: string;
}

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

  private readonly requestedCulture$ = new Subject<Culture>();
  private readonly currentCulture$ = new BehaviorSubject<Culture | undefined>(undefined);

  constructor() {
    this.requestedCulture$
      .pipe(switchMap((culture) => this.load(culture)))
      .subscribe((loaded) => this.apply(loaded));
  }

  /** The text of the key in the current culture, or the key itself where there is none. */
  translate(resourceKey: string, parameters: readonly TranslationParameter[] = []): string {
    const text = this.translateService.translate(resourceKey);
    if (text === undefined) return resourceKey;
    return [...parameters, ...this.fixedParameters].reduce(
      (filled, parameter) => filled.replaceAll(`{{${parameter.name}}}`, () => parameter.text ?? ''),
      text,
    );
  }

  translateOrCustom(resourceKey: string | null | undefined, customText?: string | null): string {
    return resourceKey ? this.translate(resourceKey) : (customText ?? '');
  }

  setDefaultCulture(): void {
    this.setCulture(this.cultureService.getInitialAppCultureOrFallback());
  }

  /**
   * Switches everything that speaks to the culture, as soon as its texts are there. Until then, and
   * when they cannot be had, the former culture stays; of several calls the last one wins.
   */
  setCulture(culture: Culture): void {
    this.requestedCulture$.next(culture);
  }

  getCurrentCulture(): Culture | '' {
    return this.currentCulture$.value ?? '';
  }

  getCulture(): Culture | undefined {
    return this.currentCulture$.value;
  }

  /** The current culture and every later one. */
  onCultureChange(): Observable<Culture> {
    return this.currentCulture$.pipe(filter((culture) => culture !== undefined));
  }

  notifyCultureChange(culture: Culture): void {
    this.currentCulture$.next(culture);
  }

  private load(culture: Culture): Observable<LoadedCulture> {
    return forkJoin({
      dateLocale: loadCultureLocale(culture),
      texts: this.translateService.loadTag(APPLICATION_TAG, culture).pipe(take(1)),
    }).pipe(
      map(({ dateLocale }) => ({ culture, dateLocale })),
      catchError((error: unknown) => {
        this.log.error('culture not loaded', culture, error);
        return EMPTY;
      }),
    );
  }

  private apply({ culture, dateLocale }: LoadedCulture): void {
    dayjs.locale(dateLocale);
    this.root.setAttribute('lang', culture.split('-')[0]);
    this.translateService.changeCulture(culture);
    this.notifyCultureChange(culture);
  }
}
