import { booleanAttribute, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { from, tap } from 'rxjs';
import type { ArticleIdList } from '#core/contracts/article-id-list';
import type {
  KnowledgeBaseArticle,
  KnowledgeBaseArticlePreview,
} from '#core/contracts/knowledge-base-article';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import { KuiInfiniteScrollComponent } from '#design-system/infinite-scroll/infinite-scroll';
import { KuiTextBlockComponent } from '#design-system/text-block/text-block';
import { dialogOpener } from '#shared/dialog-opener/dialog-opener';
import { LoadedComponent } from '#shared/loaded-data/loaded';
import { LoadedData } from '#shared/loaded-data/loaded-data';
import GoodToKnowArticleDetailsComponent from '../article-details/article-details';
import type { MarkChange } from '../article-marks';
import { GoodToKnowArticleTeaserComponent } from './article-teaser';

type Preview = KnowledgeBaseArticlePreview;

const PAGE_SIZE = 10;

/** The articles of one search result: the preloaded ones at once, the others as the owner scrolls. */
@Component({
  selector: 'kal-good-to-know-articles-base',
  imports: [
    GoodToKnowArticleTeaserComponent,
    KuiInfiniteScrollComponent,
    KuiTextBlockComponent,
    LoadedComponent,
  ],
  template: `
    <div class="flex flex-col gap-8">
      @for (article of $articles(); track article.articleId) {
        <kal-good-to-know-article-teaser
          [article]="article"
          [imageQuality]="imageQuality"
          (pressed)="openArticle(article)"
          (changed)="teaserChanged(article, $event)"
        />
      } @empty {
        @if (isComplete()) {
          <kui-text-block
            bodyText="kalmio.ui.dashboard.good-to-know.good-to-know-overview.no-articles"
          />
        }
      }
      <kal-loaded [data]="page" />
    </div>
    @if (!isComplete()) {
      <kui-infinite-scroll [itemSource]="loadedIds()" (doInfinite)="loadMoreArticles()" />
    }
  `,
  host: { class: 'block' },
})
export class GoodToKnowArticlesBaseComponent {
  private readonly knowledgeDbService = inject(KnowledgeDbService);
  private readonly openDialog = dialogOpener();

  readonly articleResponse = input.required<ArticleIdList>();
  /** An article leaves the list when the owner removes its bookmark there. */
  readonly onlyBookmarked = input(false, { transform: booleanAttribute });

  protected readonly imageQuality = this.knowledgeDbService.imageQuality ?? 0;
  protected readonly $articles = linkedSignal(() => this.articleResponse().previews);

  /** Paging counts these, not the teasers, which become fewer when a bookmark is removed. */
  protected readonly loadedIds = linkedSignal(() => {
    const { articleIds, previews } = this.articleResponse();
    return articleIds.slice(0, previews.length);
  });
  protected readonly isComplete = computed(
    () => this.loadedIds().length === this.articleResponse().articleIds.length,
  );

  private readonly $idsToLoad = linkedSignal<ArticleIdList, string[] | null>({
    source: this.articleResponse,
    computation: () => null,
  });
  protected readonly page = new LoadedData(
    (ids) =>
      from(this.knowledgeDbService.getArticlePreviews(ids)).pipe(
        tap((previews) => {
          this.$articles.update((shown) => [...shown, ...previews]);
          this.loadedIds.update((loaded) => [...loaded, ...ids]);
        }),
      ),
    this.$idsToLoad,
  );

  protected loadMoreArticles(): void {
    if (this.page.isLoading() || this.page.hasFailed() || this.isComplete()) return;
    const offset = this.loadedIds().length;
    this.$idsToLoad.set(this.articleResponse().articleIds.slice(offset, offset + PAGE_SIZE));
  }

  protected teaserChanged({ articleId }: Preview, change: Partial<Preview>): void {
    if (this.onlyBookmarked() && change.isFavorite === false) {
      this.$articles.update((shown) => shown.filter((one) => one.articleId !== articleId));
    } else this.updateArticle(articleId, change);
  }

  protected async openArticle({ articleId }: Preview): Promise<void> {
    let article: KnowledgeBaseArticle;
    await this.openDialog(
      async () => {
        article = await this.knowledgeDbService.getArticle(articleId);
        return { default: GoodToKnowArticleDetailsComponent };
      },
      () => ({
        article,
        imageQuality: this.imageQuality,
        markChanged: (change: MarkChange) => this.updateArticle(articleId, change),
      }),
    );
  }

  private updateArticle(articleId: string, change: Partial<Preview>): void {
    this.$articles.update((shown) =>
      shown.map((one) => (one.articleId === articleId ? { ...one, ...change } : one)),
    );
  }
}
