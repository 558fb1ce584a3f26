import { Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { RestBackendService, type Session } from './rest-backend-service';

/** A piece of article text. Only paragraphs carry markup. */
export interface KnowledgeText {
  text: string;
}

export interface KnowledgeBaseLocalization {
  id: string;
  culture: string;
  resourceKey: string;
  sortOrder?: number | null;
}

export interface KnowledgeBaseSettings {
  localizationOptions: KnowledgeBaseLocalization[];
  /** Used when the application's culture is not among the options. */
  defaultLocalization: KnowledgeBaseLocalization;
  /** Overrides `defaultImageQuality` when set. */
  customImageQuality: number | null;
  defaultImageQuality: number;
  numberOfArticlesToPreload: number | null;
}

/** A tag's kind is derived from a substring of its identifier, such as "specie" or "author". */
export interface ArticleTagDto {
  tag: string;
  displayText: KnowledgeText;
}

export interface ArticleImageDto {
  baseUri: string;
  caption: KnowledgeText | null;
  altText: KnowledgeText | null;
}

export interface ArticlePreviewDto {
  articleId: string;
  tags: string[] | null;
  title: KnowledgeText;
  teaserText: KnowledgeText;
  teaserImage: ArticleImageDto | null;
  isFavorite: boolean;
  bookmarkedUtc: string | null;
  timeStamp: string;
  isLiked: boolean;
  likes: number;
}

type ChapterType = 'type1' | 'type2' | 'type3' | 'type4' | 'type5';
export type ChapterTemplate = ChapterType | `${Exclude<ChapterType, 'type1'>}Var1`;

export interface ArticleChapterDto {
  headline: KnowledgeText | null;
  images: (ArticleImageDto | null)[];
  paragraphs: KnowledgeText[];
  /** The layout; type1 when missing. */
  template?: ChapterTemplate | null;
}

export interface ArticleDto extends ArticlePreviewDto {
  chapters: ArticleChapterDto[];
}

export interface ArticleSearchRequest {
  fullText: string | null;
  language: string;
  tags: string[] | null;
  numberOfArticlesToPreload: number;
}

export interface ArticleSearchResult {
  /** Every match, in the order in which they are listed. */
  articleIds: string[];
  /** Previews of the first matches. */
  preloadedArticles?: ArticlePreviewDto[] | null;
}

/** Articles about animal health. */
@Service()
export class KnowledgeDbBackendService extends RestBackendService {
  getKnowledgeBaseSettings(...session: Session): Observable<KnowledgeBaseSettings> {
    return this.request('GET /api/knowledgedb/settings', 'getKnowledgeBaseSettings', {
      session,
      isUrgent: true,
    });
  }

  getTags(language: string, ...session: Session): Observable<ArticleTagDto[]> {
    return this.request('GET /api/knowledgedb/tags', 'getTags', {
      session,
      query: { language },
      isUrgent: true,
    });
  }

  searchAllAndPreload(
    body: ArticleSearchRequest,
    ...session: Session
  ): Observable<ArticleSearchResult> {
    return this.request('POST /api/knowledgedb/search-all-and-preload', 'searchAllAndPreload', {
      session,
      body,
    });
  }

  getArticlePreviews(
    articleIds: readonly string[],
    language: string,
    ...session: Session
  ): Observable<ArticlePreviewDto[]> {
    return this.request('GET /api/knowledgedb/article-preview', 'getArticlePreviews', {
      session,
      query: { articleIds, language },
    });
  }

  getArticle(articleId: string, language: string, ...session: Session): Observable<ArticleDto> {
    return this.request('GET /api/knowledgedb/article', 'getArticle', {
      session,
      query: { articleId, language },
      isUrgent: true,
    });
  }

  getFavoritesPreview(language: string, ...session: Session): Observable<ArticleSearchResult> {
    return this.request('GET /api/knowledgedb/favorites_preview', 'getFavoritesPreview', {
      session,
      query: { language },
    });
  }

  addFavorite(articleId: string, ...session: Session): Observable<void> {
    return this.command('PUT /api/knowledgedb/favorite', 'addFavorite', {
      session,
      query: { articleId },
    });
  }

  removeFavorite(articleId: string, ...session: Session): Observable<void> {
    return this.command('DELETE /api/knowledgedb/favorite', 'removeFavorite', {
      session,
      query: { articleId },
    });
  }

  addLike(articleId: string, ...session: Session): Observable<void> {
    return this.command('PUT /api/knowledgedb/like', 'addLike', { session, query: { articleId } });
  }

  removeLike(articleId: string, ...session: Session): Observable<void> {
    return this.command('DELETE /api/knowledgedb/like', 'removeLike', {
      session,
      query: { articleId },
    });
  }
}
