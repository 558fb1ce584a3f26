import { Pipe, type PipeTransform } from '@angular/core';
import {
  type KnowledgeBaseArticlePreview,
  KnowledgeBaseFilterKind,
  type KnowledgeBaseTag,
} from '#core/contracts/knowledge-base-article';

const isAuthor = ({ type }: KnowledgeBaseTag) => type === KnowledgeBaseFilterKind.Author;

@Pipe({ name: 'allTagsExceptAuthors' })
export class AllTagsExceptAuthorsPipe implements PipeTransform {
  transform(tags: readonly KnowledgeBaseTag[]): string[] {
    return tags.filter((tag) => !isAuthor(tag)).map(({ text }) => text);
  }
}

@Pipe({ name: 'author' })
export class AuthorPipe implements PipeTransform {
  transform({ tags }: KnowledgeBaseArticlePreview): string {
    return tags.find(isAuthor)?.text ?? '';
  }
}
