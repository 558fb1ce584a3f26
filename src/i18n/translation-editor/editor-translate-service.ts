import { inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';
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

  override loadTag(tag: string, culture: string): Observable<ResourceTagData> {
    return this.editor
      .loadResourceTagData({ tag, culture })
      .pipe(tap((data) => this.setTranslations(data)));
  }

  override setupResourceConfiguration(configuration: ResourceConfiguration): void {
    super.setupResourceConfiguration(configuration);
    this.editor.provideResourceConfiguration(configuration);
  }
}
