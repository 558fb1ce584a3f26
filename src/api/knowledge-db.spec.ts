import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { KnowledgeDbBackendService } from './knowledge-db';
import type { SessionToken } from './rest-backend-service';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn } from './testing/demo-world';

describe('knowledge-base operations', () => {
  let token: SessionToken;
  const articles = () => TestBed.inject(KnowledgeDbBackendService);
  const search = (fullText: string, tags: string[], language = 'en-GB') =>
    firstValueFrom(
      articles().searchAllAndPreload(
        { fullText, tags, language, numberOfArticlesToPreload: 2 },
        API,
        token,
      ),
    );

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
    token = await logIn('anna@example.org');
  });

  it('finds the articles that have every tag and every word', async () => {
    const emergency = await search('', ['Emergency']);
    expect(emergency.articleIds).toHaveLength(5);
    expect(emergency.preloadedArticles).toHaveLength(2);
    expect((await search('Water Dog', ['Emergency', 'species-dog'])).articleIds).toContain(
      'heat-stroke',
    );
    expect((await search('Hitzschlag', [], 'de-DE')).articleIds[0]).toBe('heat-stroke');
    expect((await search('Hitzschlag', [])).articleIds).toEqual([]);
  });

  it('remembers bookmarks and likes, once each', async () => {
    const read = () => firstValueFrom(articles().getArticle('ticks', 'de-DE', API, token));
    const favorites = () => firstValueFrom(articles().getFavoritesPreview('de-DE', API, token));
    const { likes } = await read();

    await firstValueFrom(articles().addFavorite('ticks', API, token));
    await firstValueFrom(articles().addLike('ticks', API, token));
    await firstValueFrom(articles().addLike('ticks', API, token));
    expect(await read()).toMatchObject({ isFavorite: true, isLiked: true, likes: likes + 1 });
    expect((await favorites()).articleIds).toEqual(['ticks']);

    await firstValueFrom(articles().removeFavorite('ticks', API, token));
    expect((await favorites()).articleIds).toEqual([]);
  });
});
