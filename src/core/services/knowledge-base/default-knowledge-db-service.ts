import { inject, Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import {
  type ArticleSearchResult,
  KnowledgeDbBackendService,
  type KnowledgeBaseLocalization,
  type KnowledgeBaseSettings,
} from '#api/knowledge-db';
import { LoggingService } from '#base/logging-service';
import { LanguageService } from '#i18n/language-service';
import { ArticleIdList } from '../../contracts/article-id-list';
import type {
  KnowledgeBaseArticle,
  KnowledgeBaseArticlePreview,
  KnowledgeBaseTag,
} from '../../contracts/knowledge-base-article';
import { KnowledgeDbService } from '../../contracts/knowledge-db-service';
import { BackendSession, type SessionRequest } from '../backend-session';
import { RequestOrder } from '../request-order';
import { convertArticle, convertPreview, convertTags } from './article-conversion';

const ARTICLES_TO_PRELOAD = 10;

@Injectable()
export class DefaultKnowledgeDbService extends KnowledgeDbService {
  private readonly session = inject(BackendSession);
  private readonly knowledgeDBBackendService = inject(KnowledgeDbBackendService);
  private readonly languageService = inject(LanguageService);
  private readonly log = inject(LoggingService);

  private readonly refreshes = new RequestOrder();
  private settings?: KnowledgeBaseSettings;
  private culture = '';
  /** The cache of tags, by culture. */
  private readonly tags = new Map<string, KnowledgeBaseTag[]>();
  private readonly tagRequests = new Map<string, Promise<KnowledgeBaseTag[]>>();

  private readonly cultureChanged$$ = new Subject<string>();
  private readonly settingsChanged$$ = new Subject<KnowledgeBaseSettings>();
  private readonly pictureQualityChanged$$ = new Subject<number | undefined>();
  readonly onCultureChanged$ = this.cultureChanged$$.asObservable();
  readonly onSettingsChanged$ = this.settingsChanged$$.asObservable();
  readonly onPictureQualityChanged$ = this.pictureQualityChanged$$.asObservable();

  get selectedKnowledgeDbCulture(): string {
    return this.culture;
  }

  set selectedKnowledgeDbCulture(culture: string) {
    const isOffered = this.supportedKnowledgeDbCultures.some((one) => one.culture === culture);
    this.culture = isOffered ? culture : this.fallbackCulture;
    this.cultureChanged$$.next(this.culture);
  }

  get supportedKnowledgeDbCultures(): KnowledgeBaseLocalization[] {
    return this.settings?.localizationOptions ?? [];
  }

  get imageQuality(): number | undefined {
    return this.settings?.customImageQuality ?? this.settings?.defaultImageQuality;
  }

  get numberOfArticlesToPreload(): number {
    return this.settings?.numberOfArticlesToPreload ?? ARTICLES_TO_PRELOAD;
  }

  async refreshSettings(): Promise<KnowledgeBaseSettings> {
    const isLatest = this.refreshes.begin();
    // A screen opens, maybe again because an answer was lost: it must not wait for that one.
    this.tagRequests.clear();
    const settings = await this.session.promise((...session) =>
      this.knowledgeDBBackendService.getKnowledgeBaseSettings(...session),
    );
    if (!isLatest()) return this.settings ?? settings;

    const isFirst = !this.settings;
    const formerQuality = this.imageQuality;
    this.settings = settings;
    this.selectedKnowledgeDbCulture = this.languageService.getCulture() ?? '';
    if (isFirst) {
      this.languageService
        .onCultureChange()
        .subscribe((culture) => (this.selectedKnowledgeDbCulture = culture));
    }
    this.settingsChanged$$.next(settings);
    if (this.imageQuality !== formerQuality) this.pictureQualityChanged$$.next(this.imageQuality);
    return settings;
  }

  async search(
    fullText: string | null = null,
    tags: string[] | null = null,
  ): Promise<ArticleIdList> {
    const { culture, numberOfArticlesToPreload } = this;
    const body = { fullText, language: culture, tags, numberOfArticlesToPreload };
    const result = await this.timed('search', (...session) =>
      this.knowledgeDBBackendService.searchAllAndPreload(body, ...session),
    );
    return this.toArticleIdList(result, culture);
  }

  async getArticlePreviews(articleIds: readonly string[]): Promise<KnowledgeBaseArticlePreview[]> {
    const { culture } = this;
    const tags = await this.getTagsOf(culture);
    const records = await this.timed('getArticlePreviews', (...session) =>
      this.knowledgeDBBackendService.getArticlePreviews(articleIds, culture, ...session),
    );
    return records.map((record) => convertPreview(record, tags, culture));
  }

  async getArticle(articleId: string): Promise<KnowledgeBaseArticle> {
    const { culture } = this;
    const tags = await this.getTagsOf(culture);
    const record = await this.timed('getArticle', (...session) =>
      this.knowledgeDBBackendService.getArticle(articleId, culture, ...session),
    );
    return convertArticle(record, tags, culture);
  }

  async getFavoritesAsync(): Promise<ArticleIdList> {
    const { culture } = this;
    const result = await this.timed('getFavoritesAsync', (...session) =>
      this.knowledgeDBBackendService.getFavoritesPreview(culture, ...session),
    );
    return this.toArticleIdList(result, culture);
  }

  addFavoriteAsync(articleId: string): Promise<void> {
    return this.session.promise((...session) =>
      this.knowledgeDBBackendService.addFavorite(articleId, ...session),
    );
  }

  removeFavoriteAsync(articleId: string): Promise<void> {
    return this.session.promise((...session) =>
      this.knowledgeDBBackendService.removeFavorite(articleId, ...session),
    );
  }

  addLikeAsync(articleId: string): Promise<void> {
    return this.session.promise((...session) =>
      this.knowledgeDBBackendService.addLike(articleId, ...session),
    );
  }

  removeLikeAsync(articleId: string): Promise<void> {
    return this.session.promise((...session) =>
      this.knowledgeDBBackendService.removeLike(articleId, ...session),
    );
  }

  getTagsAsync(): Promise<KnowledgeBaseTag[]> {
    return this.getTagsOf(this.culture);
  }

  private get fallbackCulture(): string {
    return this.settings?.defaultLocalization.culture ?? '';
  }

  private timed<T>(operation: string, request: SessionRequest<T>): Promise<T> {
    return this.log.promiseTime(
      `DefaultKnowledgeDbService::${operation}`,
      this.session.promise(request),
    );
  }

  private async toArticleIdList(
    { articleIds, preloadedArticles }: ArticleSearchResult,
    culture: string,
  ): Promise<ArticleIdList> {
    if (!preloadedArticles) return new ArticleIdList(articleIds);
    const tags = await this.getTagsOf(culture);
    return new ArticleIdList(
      articleIds,
      preloadedArticles.map((record) => convertPreview(record, tags, culture)),
    );
  }

  /** Fetched once for each culture; after a failure the next call tries again. */
  private async getTagsOf(culture: string): Promise<KnowledgeBaseTag[]> {
    const known = this.tags.get(culture);
    if (known) return known;
    let request = this.tagRequests.get(culture);
    if (!request) {
      request = this.loadTags(culture);
      this.tagRequests.set(culture, request);
      request.catch(() => this.tagRequests.delete(culture));
    }
    return request;
  }

  /** A culture without author tags borrows one from the fallback culture, if that one's tags are cached. */
  private async loadTags(culture: string): Promise<KnowledgeBaseTag[]> {
    const records = await this.session.promise((...session) =>
      this.knowledgeDBBackendService.getTags(culture, ...session),
    );
    const isAuthor = ({ identifier }: KnowledgeBaseTag) => identifier.includes('author');
    const tags = convertTags(records);
    const borrowed = this.tags.get(this.fallbackCulture)?.find(isAuthor);
    if (borrowed && !tags.some(isAuthor)) tags.push(borrowed);
    this.tags.set(culture, tags);
    return tags;
  }
}
