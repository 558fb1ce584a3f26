import { readdirSync, readFileSync } from 'node:fs';
import type { ArticleChapterDto, ArticleImageDto, ChapterTemplate } from '#api/knowledge-db';
import { pictureAddress } from '../pictures/pictures.ts';

/** An article in one language. */
export interface ArticleText {
  readonly title: string;
  readonly teaser: string;
  readonly chapters: ArticleChapterDto[];
  /** Everything that the search looks through. */
  readonly searchText: string;
}

export interface Article {
  readonly id: string;
  readonly tags: string[];
  readonly drawing: string;
  readonly likes: number;
  readonly texts: Readonly<Record<string, ArticleText>>;
}

const FOLDER = new URL('./articles/', import.meta.url);

/** By the number of text columns and of pictures. */
const LAYOUTS = {
  1: { 1: 'type2', 2: 'type3' },
  2: { 1: 'type4', 2: 'type5' },
} as const;

const isCaption = (line: string) => line.startsWith('> ');

/** The article files, the most liked first. A file holds an article in all of its languages. */
export const ARTICLES: readonly Article[] = readdirSync(FOLDER)
  .map((file) => readArticle(file.replace('.md', ''), readFileSync(new URL(file, FOLDER), 'utf8')))
  .sort((one, other) => other.likes - one.likes);

/** Lines such as `likes: 12`, then a part for each language that begins with `# en-GB: The title`. */
function readArticle(id: string, file: string): Article {
  const [head, ...parts] = file.split(/^# /m);
  const facts = Object.fromEntries(
    [...head.matchAll(/^(\w+): (.*)$/gm)].map(([, key, value]) => [key, value]),
  );
  return {
    id,
    tags: facts['tags'].split(', '),
    drawing: facts['drawing'],
    likes: Number(facts['likes']),
    texts: Object.fromEntries(parts.map((part) => [part.slice(0, 5), readText(part.slice(7))])),
  };
}

function readText(part: string): ArticleText {
  const [introduction, ...chapters] = part.split(/^## /m);
  const [title, ...teaser] = introduction.trim().split('\n');
  return {
    title,
    teaser: teaser.join(' ').trim(),
    chapters: chapters.map(readChapter),
    searchText: part.toLowerCase(),
  };
}

/**
 * `The headline [first-drawing second-drawing]` and the text. `---` separates its two columns, and
 * lines that begin with `>` are the captions of the drawings.
 */
function readChapter(chapter: string, index: number): ArticleChapterDto {
  const [firstLine, ...lines] = chapter.trim().split('\n');
  const [, headline, drawings] = /^(.*?)(?: \[(.*)\])?$/.exec(firstLine) ?? [];
  const captions = lines.filter(isCaption).map((line) => line.slice(2));
  const images = (drawings?.split(' ') ?? []).map((drawing, place) =>
    articleImage(drawing, headline, captions[place]),
  );
  const paragraphs = lines
    .filter((line) => !isCaption(line))
    .join('\n')
    .split('\n---\n');
  return {
    headline: { text: headline },
    images,
    paragraphs: paragraphs.map((text) => ({ text: toMarkup(text) })),
    template: templateFor(images.length, paragraphs.length, index),
  };
}

/** The first chapter gets the variation of its layout. */
function templateFor(images: number, paragraphs: number, index: number): ChapterTemplate {
  if (!images) return 'type1';
  const layout = LAYOUTS[paragraphs as 1 | 2][images as 1 | 2];
  return index ? layout : `${layout}Var1`;
}

export function articleImage(drawing: string, text: string, caption?: string): ArticleImageDto {
  return {
    baseUri: pictureAddress(drawing),
    caption: caption ? { text: caption } : null,
    altText: { text },
  };
}

/** Paragraphs and lists, parted by empty lines. */
function toMarkup(text: string): string {
  const blocks = text.trim().split('\n\n');
  return blocks
    .map((block) =>
      block.startsWith('- ')
        ? `<ul>${block.replace(/^- (.*)$/gm, '<li>$1</li>').replaceAll('\n', '')}</ul>`
        : `<p>${block}</p>`,
    )
    .join('')
    .replace(/\*\*(.+?)\*\*/g, '<strong>$1</strong>');
}
