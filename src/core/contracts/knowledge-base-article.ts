import type { ArticleLayoutLimit } from './article-layout';

export const KnowledgeBaseFilterKind = {
  Specie: 0,
  Category: 1,
  Author: 2,
  /** Marks articles that a machine has translated. */
  Deepl: 3,
} as const;
export type KnowledgeBaseFilterKind =
  (typeof KnowledgeBaseFilterKind)[keyof typeof KnowledgeBaseFilterKind];

export interface KnowledgeBaseTag {
  readonly identifier: string;
  readonly text: string;
  readonly type: KnowledgeBaseFilterKind;
}

export interface KnowledgeBaseImage {
  readonly baseUri: string;
  readonly caption: string | null;
  readonly altText: string | null;
}

/** The owner's likes and bookmarks change in place. */
export interface KnowledgeBaseArticlePreview {
  readonly articleId: string;
  /** The species tags come first. */
  readonly tags: KnowledgeBaseTag[];
  readonly teaserImage: KnowledgeBaseImage | null;
  readonly teaserText: string | null;
  readonly title: string | null;
  isFavorite: boolean;
  isLiked: boolean;
  readonly isAutoTranslated: boolean;
  bookmarkedUtc: Date | null;
  readonly timeStamp: Date;
  likes: number;
}

export interface KnowledgeBaseParagraph {
  readonly text: string;
  readonly styles: string[];
}

export interface KnowledgeBaseChapter {
  readonly headline: string | null;
  readonly images: KnowledgeBaseImage[];
  readonly paragraphs: KnowledgeBaseParagraph[];
  readonly template: ArticleLayoutLimit;
}

export interface KnowledgeBaseArticle extends KnowledgeBaseArticlePreview {
  readonly chapters: KnowledgeBaseChapter[];
}
