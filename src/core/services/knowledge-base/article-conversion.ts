import type {
  ArticleChapterDto,
  ArticleDto,
  ArticleImageDto,
  ArticlePreviewDto,
  ArticleTagDto,
} from '#api/knowledge-db';
import { notNull } from '#base/presence';
import { articleLayoutLimits } from '../../contracts/article-layout';
import {
  type KnowledgeBaseArticle,
  type KnowledgeBaseArticlePreview,
  type KnowledgeBaseChapter,
  KnowledgeBaseFilterKind,
  type KnowledgeBaseImage,
  type KnowledgeBaseTag,
} from '../../contracts/knowledge-base-article';

/** A tag's kind is derived from a substring of its identifier; the first match wins. */
const TAG_KINDS: readonly (readonly [text: string, kind: KnowledgeBaseFilterKind])[] = [
  ['specie', KnowledgeBaseFilterKind.Specie],
  ['category', KnowledgeBaseFilterKind.Category],
  ['deepl', KnowledgeBaseFilterKind.Deepl],
  ['author', KnowledgeBaseFilterKind.Author],
];

const KNOWN_LAYOUTS: Partial<typeof articleLayoutLimits> = articleLayoutLimits;
/** For the layout of a later version, which may have any number of paragraphs. */
const WHOLE_TEXT = { ...articleLayoutLimits.type1, paragraphLimit: Infinity };

/** Leaves out tags without a text and those of a kind that no filter knows. */
export function convertTags(records: readonly ArticleTagDto[]): KnowledgeBaseTag[] {
  return records
    .map(({ tag, displayText }) => {
      const kind = TAG_KINDS.find(([text]) => tag?.includes(text))?.[1];
      const text = displayText?.text;
      return kind !== undefined && text ? { identifier: tag, text, type: kind } : null;
    })
    .filter(notNull);
}

export function convertPreview(
  record: ArticlePreviewDto,
  tagsOfCulture: readonly KnowledgeBaseTag[],
  culture: string,
): KnowledgeBaseArticlePreview {
  const { Specie, Deepl } = KnowledgeBaseFilterKind;
  const tags = (record.tags ?? [])
    .map((identifier) => tagsOfCulture.find((tag) => tag.identifier === identifier))
    .filter(notNull);
  return {
    articleId: record.articleId,
    tags: [
      ...tags.filter(({ type }) => type === Specie),
      ...tags.filter(({ type }) => type !== Specie && type !== Deepl),
    ],
    isAutoTranslated: tags.some(
      ({ type, identifier }) => type === Deepl && identifier.includes(culture),
    ),
    teaserImage: record.teaserImage ? convertImage(record.teaserImage) : null,
    teaserText: record.teaserText?.text ?? null,
    title: record.title?.text ?? null,
    isFavorite: record.isFavorite,
    isLiked: record.isLiked,
    likes: record.likes,
    bookmarkedUtc: record.bookmarkedUtc ? new Date(record.bookmarkedUtc) : null,
    timeStamp: new Date(record.timeStamp),
  };
}

export function convertArticle(
  record: ArticleDto,
  tagsOfCulture: readonly KnowledgeBaseTag[],
  culture: string,
): KnowledgeBaseArticle {
  return {
    ...convertPreview(record, tagsOfCulture, culture),
    chapters: record.chapters.map(convertChapter),
  };
}

function convertChapter(record: ArticleChapterDto): KnowledgeBaseChapter {
  return {
    headline: record.headline?.text ?? null,
    images: record.images.filter(notNull).map(convertImage),
    paragraphs: record.paragraphs.map(({ text }) => ({ text, styles: [''] })),
    template: KNOWN_LAYOUTS[record.template ?? 'type1'] ?? WHOLE_TEXT,
  };
}

function convertImage({ baseUri, caption, altText }: ArticleImageDto): KnowledgeBaseImage {
  return { baseUri, caption: caption?.text ?? null, altText: altText?.text ?? null };
}
