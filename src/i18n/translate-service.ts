import { inject, signal } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import {
  type ResourceTagData,
  TranslateResourceLoaderService,
} from './translate-resource-loader-service';

export interface ResourceConfiguration {
  readonly localizationInformation: { readonly currentCulture: string };
}

export interface ResourceKeyValueChange {
  readonly culture: string;
  readonly resourceKey: string;
  readonly value: string;
}

type Texts = ReadonlyMap<string, string | null>;

/** The store of texts: one table for each culture that has been loaded. */
export class TranslateService {
  private readonly translateResourceLoaderService = inject(TranslateResourceLoaderService);
  // Signals, so that every text on screen follows the culture and the translation editor.
  private readonly cultureMap = signal<ReadonlyMap<string, Texts>>(new Map());
  private readonly currentCulture = signal<string | undefined>(undefined);

  resourceConfiguration?: ResourceConfiguration;

  changeCulture(culture: string): void {
    this.currentCulture.set(culture);
  }

  /** Loads the tag's texts, and stores them before they are emitted. */
  loadTag(tag: string, culture: string): Observable<ResourceTagData> {
    return this.translateResourceLoaderService
      .getTranslations({ tag, culture })
      .pipe(tap((data) => this.setTranslations(data)));
  }

  setTranslations({ culture, translations }: ResourceTagData): void {
    this.mergeInto(culture, Object.entries(translations));
  }

  translate(resourceKey: string): string | undefined {
    return this.translateWithCulture(resourceKey, this.currentCulture());
  }

  translateWithCulture(resourceKey: string, culture: string | undefined): string | undefined {
    if (!culture || !resourceKey) return undefined;
    return this.cultureMap().get(culture)?.get(resourceKey.toLowerCase()) ?? undefined;
  }

  updateResourceKeyValue({ culture, resourceKey, value }: ResourceKeyValueChange): void {
    if (this.cultureMap().has(culture)) this.mergeInto(culture, [[resourceKey, value]]);
  }

  setupResourceConfiguration(configuration: ResourceConfiguration): void {
    this.resourceConfiguration = configuration;
    this.changeCulture(configuration.localizationInformation.currentCulture);
  }

  private mergeInto(culture: string, entries: readonly (readonly [string, string | null])[]): void {
    this.cultureMap.update((cultures) =>
      new Map(cultures).set(culture, new Map([...(cultures.get(culture) ?? []), ...entries])),
    );
  }
}
