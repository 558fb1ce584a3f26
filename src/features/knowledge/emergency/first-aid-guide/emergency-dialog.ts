import { Component, inject } from '@angular/core';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import { KuiDialogComponent } from '#design-system/dialog/dialog';
import { DialogBase } from '#shared/dialog-base/dialog-base';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { GoodToKnowCultureSelectComponent } from '../../good-to-know/culture/culture-select';
import { GoodToKnowSearchArticlesComponent } from '../../good-to-know/search/search-articles';

/** The first-aid guide: the knowledge base's articles for emergencies, at first in its default language. */
@Component({
  selector: 'kal-good-to-know-emergency-dialog',
  imports: [
    GoodToKnowCultureSelectComponent,
    GoodToKnowSearchArticlesComponent,
    KuiDialogComponent,
    LoadedComponent,
  ],
  template: `
    <kui-dialog
      navigationIcon="close"
      title="kalmio.ui.dashboard.good-to-know.good-to-know-overview.headline"
    >
      <kal-loaded [data]="settings">
        @if (settings.value(); as settings) {
          <div class="flex flex-col gap-5">
            <kal-good-to-know-culture-select [settings]="settings" />
            <kal-good-to-know-search-articles isEmergencySearch />
          </div>
        }
      </kal-loaded>
    </kui-dialog>
  `,
})
export default class GoodToKnowEmergencyDialogComponent extends DialogBase {
  private readonly knowledgeDbService = inject(KnowledgeDbService);

  protected readonly settings = new LoadedData(async () => {
    const settings = await this.knowledgeDbService.refreshSettings();
    this.knowledgeDbService.selectedKnowledgeDbCulture = settings.defaultLocalization.culture;
    return settings;
  });
}
