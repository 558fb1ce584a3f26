import { computed, inject } from '@angular/core';
import type { KnowledgeBaseArticlePreview } from '#core/contracts/knowledge-base-article';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import { SaveState } from '#shared/save-state/save-state';

type Article = KnowledgeBaseArticlePreview;
export type MarkChange = Pick<Article, 'isLiked' | 'likes'> | Pick<Article, 'isFavorite'>;

/** Toggles like and bookmark of one article, and reports each change that the backend has stored. */
export class ArticleMarks {
  private readonly service = inject(KnowledgeDbService);
  private readonly liking = new SaveState({ overlay: false, incidental: true });
  private readonly bookmarking = new SaveState({ overlay: false, incidental: true });

  readonly hasFailed = computed(() => this.liking.hasFailed() || this.bookmarking.hasFailed());

  constructor(private readonly onChange: (change: MarkChange) => void) {}

  toggleLike({ articleId, isLiked, likes }: Article): void {
    void this.liking.run(async () => {
      if (isLiked) await this.service.removeLikeAsync(articleId);
      else await this.service.addLikeAsync(articleId);
      const count = isLiked ? (likes || 1) - 1 : (likes || 0) + 1;
      this.onChange({ isLiked: !isLiked, likes: count });
    });
  }

  toggleBookmark({ articleId, isFavorite }: Article): void {
    void this.bookmarking.run(async () => {
      if (isFavorite) await this.service.removeFavoriteAsync(articleId);
      else await this.service.addFavoriteAsync(articleId);
      this.onChange({ isFavorite: !isFavorite });
    });
  }
}
