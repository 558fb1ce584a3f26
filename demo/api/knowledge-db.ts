/*
 * Serves the articles of the knowledge base together with an owner's favorites and likes. Requests
 * name a language, which is validated before it is used as a key into the texts of an article.
 * Search, favorites and single previews all build their results with toPreview, which merges the
 * fixed article with the marks of the owner. Those marks live in one list per owner, told apart by
 * kind, which mark and unmark change and marksOf reads.
 */
import { z } from 'zod';
import type {
  ArticlePreviewDto,
  ArticleSearchRequest,
  ArticleSearchResult,
  KnowledgeBaseLocalization,
  KnowledgeDbBackendService,
} from '#api/knowledge-db';
import { Culture } from '#base/culture';
import { type Article, articleImage, ARTICLES } from '../knowledge/articles.ts';
import { tagsIn } from '../knowledge/tags.ts';
import { daysFromNow, instant } from '../world/clock.ts';
import type { ArticleMark } from '../world/world.ts';
import { LOCALIZATIONS } from '../world/reference-data.ts';
import { type ApiRequest, type Operations, refuse } from './operations.ts';

/**
 * The order matters: flatMap keeps it, and the first localization found becomes the default in the
 * settings.
 */
const LANGUAGES = [Culture.en_GB, Culture.de_DE];
/** The first localization is the fallback for languages without articles. */
const localizations: KnowledgeBaseLocalization[] = LANGUAGES.flatMap((language) =>
  LOCALIZATIONS.filter(({ culture }) => culture === language),
);
const PRELOADED = 10;

const language = z.enum(LANGUAGES);

/**
 * Uses safeParse because a failed check should become a refusal with status 400 and not an
 * exception of the schema library.
 */
function languageOf({ one }: ApiRequest<unknown>): string {
  const { data } = language.safeParse(one('language'));
  return data ?? refuse(400, `there are no articles in ${one('language')}`);
}

function findArticle(wanted: string): Article {
  const article = ARTICLES.find(({ id }) => id === wanted);
  return article ?? refuse(404, `there is no article ${wanted}`);
}

/**
 * The result of filter is a new array. Code that adds or removes marks must therefore work on the
 * owner's list itself, as mark and unmark do.
 */
function marksOf({ world, owner }: ApiRequest<unknown>, kind: ArticleMark['kind']): ArticleMark[] {
  return world.articleMarks.of(owner).filter((mark) => mark.kind === kind);
}

function toPreview(
  request: ApiRequest<unknown>,
  { id, tags, drawing, likes, texts }: Article,
  culture: string,
): ArticlePreviewDto {
  const { title, teaser } = texts[culture];
  // A favorite is fetched as a whole because its date is needed below; for a like it is enough to
  // know that it exists.
  const favorite = marksOf(request, 'favorite').find(({ articleId }) => articleId === id);
  const isLiked = marksOf(request, 'like').some(({ articleId }) => articleId === id);
  // The owner's like is added on the fly and not stored in the article: 12 likes are shown as 13
  // while the mark exists and as 12 again after it is removed.
  return {
    articleId: id,
    tags,
    title: { text: title },
    teaserText: { text: teaser },
    teaserImage: articleImage(drawing, title),
    isFavorite: favorite !== undefined,
    bookmarkedUtc: favorite?.sinceUtc ?? null,
    timeStamp: daysFromNow(-60),
    isLiked,
    likes: likes + (isLiked ? 1 : 0),
  };
}

/**
 * The ids cover all articles, the previews only the first of them. With 25 hits and a count of 10
 * the answer has 25 ids and 10 previews, and the rest can be fetched by id.
 */
function answerWith(
  request: ApiRequest<unknown>,
  articles: readonly Article[],
  culture: string,
  count = PRELOADED,
): ArticleSearchResult {
  return {
    articleIds: articles.map(({ id }) => id),
    preloadedArticles: articles.slice(0, count).map((one) => toPreview(request, one, culture)),
  };
}

/** An article matches when it has every tag and every word. Words in the title count more. */
function search({ fullText, language: culture, tags }: ArticleSearchRequest): Article[] {
  // Surrounding blanks would leave empty words, which filter(Boolean) drops: " Dog  food " becomes
  // "dog" and "food". A null text gives no words, and then only the tags restrict the result.
  const words = fullText?.toLowerCase().split(/\s+/).filter(Boolean) ?? [];
  const inTitle = ({ texts }: Article) =>
    words.filter((word) => texts[culture].title.toLowerCase().includes(word)).length;
  // Words are in lower case, so searchText has to be as well. Sorting the filtered copy leaves
  // ARTICLES untouched, and articles with equally many words in the title keep their order there.
  return ARTICLES.filter(
    (article) =>
      (tags ?? []).every((tag) => article.tags.includes(tag)) &&
      words.every((word) => article.texts[culture].searchText.includes(word)),
  ).sort((one, other) => inTitle(other) - inTitle(one));
}

function mark(request: ApiRequest<unknown>, kind: ArticleMark['kind']): void {
  // An unknown article is refused before a mark can be stored, which lets getFavoritesPreview look
  // up its marks without a gap.
  const { id: articleId } = findArticle(request.one('articleId'));
  // A repeated request changes nothing, so the date of the first mark is kept.
  if (marksOf(request, kind).some((one) => one.articleId === articleId)) return;
  const marks = request.world.articleMarks.of(request.owner);
  // New marks go to the front, which is why favorites are listed with the newest first.
  marks.unshift({ articleId, kind, sinceUtc: instant(Date.now()) });
}

function unmark(request: ApiRequest<unknown>, kind: ArticleMark['kind']): void {
  const marks = request.world.articleMarks.of(request.owner);
  const articleId = request.one('articleId');
  const index = marks.findIndex((one) => one.kind === kind && one.articleId === articleId);
  // The check is needed because splice(-1, 1) would remove the last mark of the list. Without a
  // match the request simply has no effect.
  if (index >= 0) marks.splice(index, 1);
}

export const knowledgeDb: Operations<KnowledgeDbBackendService> = {
  getKnowledgeBaseSettings: {
    endpoint: 'GET /api/knowledgedb/settings',
    answer: () => ({
      localizationOptions: localizations,
      defaultLocalization: localizations[0],
      customImageQuality: null,
      defaultImageQuality: 80,
      numberOfArticlesToPreload: PRELOADED,
    }),
  },
  getTags: {
    endpoint: 'GET /api/knowledgedb/tags',
    query: ['language'],
    answer: (request) => tagsIn(languageOf(request)),
  },
  searchAllAndPreload: {
    endpoint: 'POST /api/knowledgedb/search-all-and-preload',
    body: z.strictObject({
      fullText: z.string().nullable(),
      language,
      tags: z.array(z.string()).nullable(),
      numberOfArticlesToPreload: z.int().nonnegative(),
    }),
    answer: (request) => {
      // The caller chooses the number of previews here, whereas the favorites use the default of
      // answerWith.
      const { language: culture, numberOfArticlesToPreload: count } = request.body;
      return answerWith(request, search(request.body), culture, count);
    },
  },
  getArticlePreviews: {
    endpoint: 'GET /api/knowledgedb/article-preview',
    query: ['articleIds', 'language'],
    // Previews follow the order of the ids in the query, and one unknown id refuses the whole
    // request.
    answer: (request) =>
      request
        .many('articleIds')
        .map((id) => toPreview(request, findArticle(id), languageOf(request))),
  },
  getArticle: {
    endpoint: 'GET /api/knowledgedb/article',
    query: ['articleId', 'language'],
    answer(request) {
      const culture = languageOf(request);
      const article = findArticle(request.one('articleId'));
      const { chapters } = article.texts[culture];
      return { ...toPreview(request, article, culture), chapters };
    },
  },
  getFavoritesPreview: {
    endpoint: 'GET /api/knowledgedb/favorites_preview',
    query: ['language'],
    answer(request) {
      const articles = marksOf(request, 'favorite').map(({ articleId }) => findArticle(articleId));
      return answerWith(request, articles, languageOf(request));
    },
  },
  addFavorite: {
    endpoint: 'PUT /api/knowledgedb/favorite',
    query: ['articleId'],
    answer: (request) => mark(request, 'favorite'),
  },
  removeFavorite: {
    endpoint: 'DELETE /api/knowledgedb/favorite',
    query: ['articleId'],
    answer: (request) => unmark(request, 'favorite'),
  },
  addLike: {
    endpoint: 'PUT /api/knowledgedb/like',
    query: ['articleId'],
    answer: (request) => mark(request, 'like'),
  },
  removeLike: {
    endpoint: 'DELETE /api/knowledgedb/like',
    query: ['articleId'],
    answer: (request) => unmark(request, 'like'),
  },
};
