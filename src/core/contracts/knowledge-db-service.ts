import type { Observable } from 'rxjs';
import type { KnowledgeBaseLocalization, KnowledgeBaseSettings } from '#api/knowledge-db';
import type { ArticleIdList } from './article-id-list';
import type {
  KnowledgeBaseArticle,
  KnowledgeBaseArticlePreview,
  KnowledgeBaseTag,
} from './knowledge-base-article';

/** Articles about animal health, in a language of their own. Screens refresh the settings first. */
export abstract class KnowledgeDbService {
  static readonly knowledgeDBSupportedCultures: readonly string[] = ['de-DE'];

  static GetSupportedCulture(culture: string): string {
    return KnowledgeDbService.knowledgeDBSupportedCultures.includes(culture) ? culture : 'de-DE';
  }

  abstract readonly onCultureChanged$: Observable<string>;
  abstract readonly onSettingsChanged$: Observable<KnowledgeBaseSettings>;
  abstract readonly onPictureQualityChanged$: Observable<number | undefined>;

  abstract get selectedKnowledgeDbCulture(): string;
  /** A culture without articles falls back to the default one. */
  abstract set selectedKnowledgeDbCulture(culture: string);
  abstract get supportedKnowledgeDbCultures(): KnowledgeBaseLocalization[];
  abstract get imageQuality(): number | undefined;
  abstract get numberOfArticlesToPreload(): number;

  abstract refreshSettings(): Promise<KnowledgeBaseSettings>;
  abstract search(fullText?: string | null, tags?: string[] | null): Promise<ArticleIdList>;
  abstract getArticlePreviews(
    articleIds: readonly string[],
  ): Promise<KnowledgeBaseArticlePreview[]>;
  abstract getArticle(articleId: string): Promise<KnowledgeBaseArticle>;
  abstract addFavoriteAsync(articleId: string): Promise<void>;
  abstract removeFavoriteAsync(articleId: string): Promise<void>;
  abstract addLikeAsync(articleId: string): Promise<void>;
  abstract removeLikeAsync(articleId: string): Promise<void>;
  abstract getFavoritesAsync(): Promise<ArticleIdList>;
  abstract getTagsAsync(): Promise<KnowledgeBaseTag[]>;
}
