import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { refuse, setFaults } from '#api/testing/demo-world';
import { button } from '#app/testing/screen';
import { startApp } from '#app/testing/start-app';
import { KnowledgeDbService } from '#core/contracts/knowledge-db-service';
import GoodToKnowPageComponent from './good-to-know-page';

describe('knowledge base', () => {
  const teasers = () => [...document.querySelectorAll('kui-article-teaser')];
  const teaser = (index: number) => page.elementLocator(teasers()[index]);
  const titles = () =>
    teasers().map((one) => one.querySelector('.group button')?.textContent?.trim());
  const scrollToEnd = () => document.querySelector('kui-infinite-scroll')?.scrollIntoView();

  async function open(prepare?: () => unknown): Promise<void> {
    const app = await startApp();
    await prepare?.();
    app.show(GoodToKnowPageComponent);
  }

  it.each([10, 3])(
    'shows every article once and in order, with %i preloaded and a failed page',
    async (count) => {
      await open(async () => {
        vi.spyOn(
          TestBed.inject(KnowledgeDbService),
          'numberOfArticlesToPreload',
          'get',
        ).mockReturnValue(count);
        await refuse('/api/knowledgedb/article-preview');
      });
      await expect.poll(teasers).toHaveLength(count);
      scrollToEnd();
      await expect.element(button('Try again')).toBeVisible();
      await setFaults({});
      await button('Try again').click();

      const service = TestBed.inject(KnowledgeDbService);
      const { articleIds } = await service.search('', ['Featured']);
      const expected = (await service.getArticlePreviews(articleIds)).map(({ title }) => title);
      expect(expected.length).toBeGreaterThan(20);
      await expect.poll(() => (scrollToEnd(), titles())).toEqual(expected);
    },
  );

  it('reports a failed search, and keeps the search over a visit to another tab', async () => {
    await open();
    await expect.poll(teasers).toHaveLength(10);
    await button('Search').click();
    await refuse('/api/knowledgedb/search-all-and-preload');
    const term = page.getByRole('textbox', { name: 'Search term' });
    await term.fill('tick');
    await expect.element(button('Try again')).toBeVisible();
    expect(page.getByText('There are no articles here.').query()).toBeNull();

    await setFaults({});
    await term.fill('theobromine');
    await expect.element(page.getByText('Articles found: 1')).toBeVisible();
    await button('Saved').click();
    await button('Search').click();
    await expect.element(term).toHaveValue('theobromine');
    await expect.element(page.getByText('Articles found: 1')).toBeVisible();
  });

  it('names the species in the language of the articles, also after a change', async () => {
    await open();
    await button('Search').click();
    const species = page.getByRole('textbox', { name: 'Species' });
    await species.click();
    await button('Dogs').click();
    TestBed.inject(KnowledgeDbService).selectedKnowledgeDbCulture = 'de-DE';
    await expect.element(species).toHaveValue('Hunde');
  });

  it('changes a like only when it is stored, and lets the list follow the article', async () => {
    await open(() => refuse('/api/knowledgedb/like'));
    await expect.poll(teasers).toHaveLength(10);
    const [title] = titles();
    const like = teaser(0).getByRole('button', { name: /like/i });
    await like.click();
    await expect.element(page.getByRole('alert')).toBeVisible();
    await expect.element(like).toHaveAttribute('aria-pressed', 'false');

    await setFaults({});
    await button(title ?? '').click();
    const inArticle = page.getByRole('dialog').getByRole('button', { name: /like/i });
    await inArticle.first().click();
    await expect.element(inArticle.last()).toHaveAttribute('aria-pressed', 'true');
    await button('Close').click();
    await expect.element(like).toHaveAttribute('aria-pressed', 'true');
  });

  it('takes an article off the saved ones with its bookmark', async () => {
    await open(() => TestBed.inject(KnowledgeDbService).addFavoriteAsync('colic'));
    await button('Saved').click();
    await expect.poll(() => titles()[0]).toMatch(/colic/i);
    const others = titles().slice(1);
    await teaser(0).getByRole('button', { name: 'Save for later' }).click();
    await expect.poll(titles).toEqual(others);
  });
});
