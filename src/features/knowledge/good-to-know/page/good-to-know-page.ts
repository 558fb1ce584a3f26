import { Component, inject, signal } from '@angular/core';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import { KuiPageComponent } from '#design-system/page/page';
import { KuiPageSectionComponent } from '#design-system/page/page-section';
import { KuiTabButtonComponent } from '#design-system/tab-button/tab-button';
import { KuiTabButtonGroupComponent } from '#design-system/tab-button/tab-button-group';
import { KuiTextComponent } from '#design-system/text/text';
import { TranslatePipe } from '#i18n/translate-pipe';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import { GoodToKnowArticlesBaseComponent } from '../article-list/articles-base';
import { GoodToKnowCultureSelectComponent } from '../culture/culture-select';
import { knowledgeCulture } from '../culture/knowledge-culture';
import { GoodToKnowSearchType } from '../search-type';
import {
  type ArticleSearchFormData,
  GoodToKnowSearchArticlesComponent,
} from '../search/search-articles';

const TAB = { featured: 0, bookmarked: 1, search: 2 } as const;

/** The knowledge base: featured articles, the owner's bookmarks, and a search. */
@Component({
  selector: 'kal-good-to-know-page',
  imports: [
    GoodToKnowArticlesBaseComponent,
    GoodToKnowCultureSelectComponent,
    GoodToKnowSearchArticlesComponent,
    KuiPageComponent,
    KuiPageSectionComponent,
    KuiTabButtonComponent,
    KuiTabButtonGroupComponent,
    KuiTextComponent,
    LoadedComponent,
    TranslatePipe,
  ],
  templateUrl: './good-to-know-page.html',
})
export default class GoodToKnowPageComponent {
  private readonly knowledgeDbService = inject(KnowledgeDbService);
  private readonly culture = knowledgeCulture();

  protected readonly TAB = TAB;
  protected readonly $selectedTab = signal<unknown>(TAB.featured);
  protected readonly $searchFormDataToSave = signal<ArticleSearchFormData | undefined>(undefined);

  protected readonly settings = new LoadedData(() => this.knowledgeDbService.refreshSettings());
  protected readonly featured = new LoadedData(
    () => this.knowledgeDbService.search('', [GoodToKnowSearchType.Featured]),
    () => this.cultureIfSelected(TAB.featured),
  );
  protected readonly bookmarked = new LoadedData(
    () => this.knowledgeDbService.getFavoritesAsync(),
    () => this.cultureIfSelected(TAB.bookmarked),
  );

  /** The key of a tab's list: it loads afresh with each visit to the tab, and in each language. */
  private cultureIfSelected(tab: number): string | null {
    return this.$selectedTab() === tab ? this.culture() : null;
  }
}
