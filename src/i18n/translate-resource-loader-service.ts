import { inject, Injectable } from '@angular/core';
import { from, map, type Observable } from 'rxjs';
import { Culture } from '#base/culture';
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

const TABLE_OF_CULTURE: Readonly<Record<string, keyof TranslationTables | undefined>> = {
  [Culture.Development]: 'RESOURCES_XH_ZA',
  [Culture.de_DE]: 'RESOURCES_DE_DE',
  [Culture.en_GB]: 'RESOURCES_EN_GB',
  [Culture.en_US]: 'RESOURCES_EN_US',
  [Culture.fr_FR]: 'RESOURCES_FR_FR',
  [Culture.nl_NL]: 'RESOURCES_NL_NL',
  [Culture.nb_NO]: 'RESOURCES_NB_NO',
} satisfies Record<Culture, keyof TranslationTables>;

/** Loads the tables that are built with the application. */
@Injectable()
export class EmbeddedTranslationLoaderService extends TranslateResourceLoaderService {
  private readonly tables = inject(ResourceToken);
  private readonly log = inject(LoggingService);

  getTranslations({ tag, culture }: ResourceTagRequest): Observable<ResourceTagData> {
    const table = TABLE_OF_CULTURE[culture];
    if (!table) {
      this.log.warn(`Did not found requested language: ${JSON.stringify({ tag, culture })}`);
    }
    return from(this.tables[table ?? 'RESOURCES_XH_ZA']()).pipe(
      map((translations) => ({ culture, tag, translations })),
    );
  }
}
