import type { KnowledgeBaseArticlePreview } from './knowledge-base-article';

/** The result of a search: every match, and previews of the first ones. */
export class ArticleIdList {
  readonly articleIds: string[];
  readonly previews: KnowledgeBaseArticlePreview[];

  constructor(articleIds?: string[] | null, previews?: KnowledgeBaseArticlePreview[] | null) {
    this.articleIds = articleIds ?? [];
    this.previews = previews ?? [];
  }

  /** Whether there is a preview of every match. */
  get isFullyMaterialized(): boolean {
    return this.previews.length >= this.articleIds.length;
  }

  /** Lets the caller change a preview in place; false when there is none. */
  changePreviewArticle(
    articleId: string,
    change: (preview: KnowledgeBaseArticlePreview) => void,
  ): boolean {
    const preview = this.previews.find((one) => one.articleId === articleId);
    if (preview) change(preview);
    return !!preview;
  }
}
