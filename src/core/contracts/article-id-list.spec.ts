import { ArticleIdList } from './article-id-list';
import type { KnowledgeBaseArticlePreview } from './knowledge-base-article';

it('knows whether previews are missing, and lets them be changed', () => {
  const preview = { articleId: 'a', likes: 1 } as KnowledgeBaseArticlePreview;
  const list = new ArticleIdList(['a', 'b'], [preview]);
  expect(list.isFullyMaterialized).toBe(false);
  expect(new ArticleIdList(null).isFullyMaterialized).toBe(true);
  expect(list.changePreviewArticle('a', (one) => one.likes++)).toBe(true);
  expect(preview.likes).toBe(2);
  const change = vi.fn();
  expect(list.changePreviewArticle('b', change)).toBe(false);
  expect(change).not.toHaveBeenCalled();
});
