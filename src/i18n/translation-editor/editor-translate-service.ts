import { inject } from '@angular/core';
import { type Observable, take, tap } from 'rxjs';
import type { ResourceTagData } from '../translate-resource-loader-service';
import { type ResourceConfiguration, TranslateService } from '../translate-service';
import { TranslationCommunicationTargetService } from './translation-communication-target-service';

/** Gets its texts from the translation editor and shows every change at once. */
export class EditorTranslateService extends TranslateService {
  private readonly editor = inject(TranslationCommunicationTargetService);

  constructor() {
    super();
    this.editor.resourceKeyValueChange().subscribe((change) => this.updateResourceKeyValue(change));
  }

  /** The embedded texts show until the editor answers, which it does only for the cultures that are edited. */
  override loadTag(tag: string, culture: string): Observable<ResourceTagData> {
    return super.loadTag(tag, culture).pipe(
      tap(() => {
        const answer = this.editor.loadResourceTagData({ tag, culture }).pipe(take(1));
        answer.subscribe((data) => this.setTranslations(data));
      }),
    );
  }

  override setupResourceConfiguration(configuration: ResourceConfiguration): void {
    super.setupResourceConfiguration(configuration);
    this.editor.provideResourceConfiguration(configuration);
  }
}
