import { inject, Injectable } from '@angular/core';
import { from, map, type Observable } from 'rxjs';
import { LoggingService } from '#base/logging-service';
import { ResourceToken, type TranslationTable, type TranslationTables } from './translation-tables';

export interface ResourceTagRequest {
  readonly tag: string;
  readonly culture: string;
}

/** The texts of one tag in one culture, as a loader delivers them. */
export interface ResourceTagData {
  readonly culture: string;
  readonly tag: string;
  readonly translations: TranslationTable;
}

/** Where the store gets its tables from. */
export abstract class TranslateResourceLoaderService {
  abstract getTranslations(request: ResourceTagRequest): Observable<ResourceTagData>;
}

/** Loads the tables that are built with the application. */
@Injectable()
export class EmbeddedTranslationLoaderService extends TranslateResourceLoaderService {
  private readonly tables = inject(ResourceToken);
  private readonly log = inject(LoggingService);

  getTranslations({ tag, culture }: ResourceTagRequest): Observable<ResourceTagData> {
    const name = `RESOURCES_${culture.replace('-', '_').toUpperCase()}`;
    const isKnown = name in this.tables;
    if (!isKnown) {
      this.log.warn(`Did not found requested language: ${JSON.stringify({ tag, culture })}`);
    }
    const load = this.tables[isKnown ? (name as keyof TranslationTables) : 'RESOURCES_XH_ZA'];
    return from(load()).pipe(map((translations) => ({ culture, tag, translations })));
  }
}
