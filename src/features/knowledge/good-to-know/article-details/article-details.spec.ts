import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { setFaults } from '#api/testing/demo-world';
import { startApp } from '#app/testing/start-app';
import { articleLayoutLimits, type ArticleLayoutType } from '#core/contracts/article-layout';
import { InAppBrowserService } from '#core/contracts/in-app-browser-service';
import type { KnowledgeBaseChapter } from '#core/contracts/knowledge-base-article';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import GoodToKnowArticleDetailsComponent from './article-details';

describe('article', () => {
  const chapter = (type: ArticleLayoutType, ...texts: string[]): KnowledgeBaseChapter => ({
    headline: 'Signs',
    paragraphs: texts.map((text) => ({ text, styles: [] })),
    images: ['A', 'B'].map((caption) => ({ baseUri: '', caption, altText: null })),
    template: articleLayoutLimits[type],
  });
  const chapters = () => [...document.querySelectorAll('kal-good-to-know-article-chapter')];

  async function open(...shown: KnowledgeBaseChapter[]): Promise<void> {
    const app = await startApp();
    const service = TestBed.inject(KnowledgeDbService);
    await service.refreshSettings();
    const article = { ...(await service.getArticle('colic')), chapters: shown };
    app.openDialog(GoodToKnowArticleDetailsComponent, { article });
    await expect.element(page.getByRole('heading', { name: 'Contents' })).toBeVisible();
  }

  it('shows what each layout allows, and leads to each of two chapters with one headline', async () => {
    await open(
      ...(['type1', 'type4', 'type5'] as const).map((type) => chapter(type, '1', '2', '3')),
    );
    const texts = chapters().map(({ textContent }) => textContent.replace(/\s/g, ''));
    expect(texts).toEqual(['Signs1', 'Signs1A2', 'Signs1AB2']);
    await page.getByRole('button', { name: 'Signs' }).last().click();
    expect(document.activeElement).toBe(chapters()[2]);
  });

  it('can be read on and closed while a like is being sent', async () => {
    await open(chapter('type1', '1'));
    await setFaults({ delay: 60_000 });
    await page.getByRole('button', { name: /like/i }).first().click();
    await page.getByRole('button', { name: 'Signs' }).click();
    expect(document.activeElement).toBe(chapters()[0]);
    await page.getByRole('button', { name: 'Close' }).click();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  });

  it('drops active content, and opens only web links, in the system browser', async () => {
    const links = '<a href="https://example.org/colic">web</a> <a href="tel:123">phone</a>';
    await open(chapter('type1', `<p onclick="alert(1)">${links}</p><script>alert(1)</script>`));
    const opened = vi.spyOn(TestBed.inject(InAppBrowserService), 'open').mockResolvedValue();
    expect(chapters()[0].querySelector('script, [onclick]')).toBeNull();
    await page.getByRole('link', { name: 'phone' }).click();
    await page.getByRole('link', { name: 'web' }).click();
    expect(opened).toHaveBeenCalledExactlyOnceWith('https://example.org/colic', '_system');
  });
});
