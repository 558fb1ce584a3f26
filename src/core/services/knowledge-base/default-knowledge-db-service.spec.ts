import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import type { ArticleTagDto } from '#api/knowledge-db';
import { Culture } from '#base/culture';
import { LoggingService } from '#base/logging-service';
import { LanguageService } from '#i18n/language-service';
import { KnowledgeDbService } from '../../contracts/knowledge-db-service';
import {
  provideDemoSession,
  provideFakeBackend,
  startDemoSession,
} from '../../testing/demo-session';
import { DefaultKnowledgeDbService } from './default-knowledge-db-service';

const { en_GB, de_DE, nl_NL } = Culture;

describe('DefaultKnowledgeDbService', () => {
  let applicationCulture: BehaviorSubject<Culture>;
  const service = () => TestBed.inject(KnowledgeDbService);
  const providers = () => [
    provideDemoSession(),
    { provide: KnowledgeDbService, useClass: DefaultKnowledgeDbService },
    {
      provide: LoggingService,
      useValue: { promiseTime: <T>(_: string, work: Promise<T>) => work },
    },
    {
      provide: LanguageService,
      useValue: {
        getCulture: () => applicationCulture.value,
        onCultureChange: () => applicationCulture,
      },
    },
  ];

  beforeEach(() => (applicationCulture = new BehaviorSubject<Culture>(de_DE)));

  it('finds, reads and keeps articles in the language of the owner', async () => {
    TestBed.configureTestingModule({ providers: providers() });
    await startDemoSession();
    const cultures: string[] = [];
    service().onCultureChanged$.subscribe((culture) => cultures.push(culture));
    await service().refreshSettings();
    const found = await service().search();
    const [id] = found.articleIds;
    const article = await service().getArticle(id);
    expect(article.title).toBe(found.previews[0].title);
    expect(article.chapters[0].template.type).toMatch(/^type/);

    await service().addFavoriteAsync(id);
    await service().addLikeAsync(id);
    const [preview] = await service().getArticlePreviews([id]);
    expect(preview).toMatchObject({ isFavorite: true, isLiked: true, likes: article.likes + 1 });
    expect((await service().getFavoritesAsync()).articleIds).toContain(id);

    applicationCulture.next(nl_NL);
    expect(cultures).toEqual([de_DE, de_DE, en_GB]);
    expect((await service().getArticle(id)).title).not.toBe(article.title);
  });

  describe('with prepared answers', () => {
    const backend = () => TestBed.inject(HttpTestingController);
    const nextRequest = (path: string) =>
      vi.waitFor(() => backend().expectOne(({ url }) => url.endsWith(`/knowledgedb/${path}`)));
    const tag = (identifier: string): ArticleTagDto => ({
      tag: identifier,
      displayText: { text: identifier },
    });
    const settings = (fields = {}) => ({
      localizationOptions: [{ culture: de_DE }, { culture: en_GB }],
      defaultLocalization: { culture: en_GB },
      defaultImageQuality: 70,
      ...fields,
    });
    const refresh = async (fields = {}) => {
      const refreshed = service().refreshSettings();
      (await nextRequest('settings')).flush(settings(fields));
      return refreshed;
    };
    const loadTags = async (...identifiers: string[]) => {
      const tags = service().getTagsAsync();
      (await nextRequest('tags')).flush(identifiers.map(tag));
      return (await tags).map(({ identifier }) => identifier);
    };

    beforeEach(async () => {
      TestBed.configureTestingModule({ providers: [...providers(), provideFakeBackend()] });
      await refresh();
    });

    it('borrows an author for a language that has none, once its own tags are known', async () => {
      service().selectedKnowledgeDbCulture = en_GB;
      expect(await loadTags('author-ann', 'specie-cat', 'colour-red')).toEqual([
        'author-ann',
        'specie-cat',
      ]);
      service().selectedKnowledgeDbCulture = de_DE;
      expect(await loadTags('specie-cat')).toEqual(['specie-cat', 'author-ann']);
      expect(await service().getTagsAsync()).toHaveLength(2);
      backend().verify();
    });

    it('requests tags again for the next screen, but also takes a late answer', async () => {
      void service().getTagsAsync();
      const late = await nextRequest('tags');
      await refresh();
      void service().getTagsAsync();
      await nextRequest('tags');
      late.flush([tag('specie-cat')]);
      await refresh();
      expect(await service().getTagsAsync()).toHaveLength(1);
    });

    it('puts the species first, and tells what a machine has translated', async () => {
      await loadTags('category-food', 'specie-cat', 'author-ann', 'deepl-de-DE');
      const search = service().search('cat', ['category-food']);
      const sent = await nextRequest('search-all-and-preload');
      expect(sent.request.body).toEqual({
        fullText: 'cat',
        language: de_DE,
        tags: ['category-food'],
        numberOfArticlesToPreload: 10,
      });
      const tags = ['category-food', 'deepl-de-DE', 'specie-cat', 'unknown', 'author-ann'];
      sent.flush({ articleIds: ['a', 'b'], preloadedArticles: [{ articleId: 'a', tags }] });
      const found = await search;
      expect(found.isFullyMaterialized).toBe(false);
      expect(found.previews[0]).toMatchObject({ isAutoTranslated: true, teaserImage: null });
      expect(found.previews[0].tags.map(({ identifier }) => identifier)).toEqual([
        'specie-cat',
        'category-food',
        'author-ann',
      ]);
    });

    it('shows a chapter plainly whose layout is missing, and one of a later version with its whole text', async () => {
      await loadTags();
      const article = service().getArticle('colic');
      const templates = ['type4', 'type9', undefined, null];
      (await nextRequest('article')).flush({
        chapters: templates.map((template) => ({ template, images: [], paragraphs: [] })),
      });
      const shown = (await article).chapters.map(({ template }) => template.paragraphLimit);
      expect(shown).toEqual([2, Infinity, 1, 1]);
    });

    it('announces a new picture quality only when it is one', async () => {
      const qualities: unknown[] = [];
      service().onPictureQualityChanged$.subscribe((quality) => qualities.push(quality));
      await refresh();
      await refresh({ customImageQuality: 40 });
      expect(qualities).toEqual([40]);
    });
  });
});
