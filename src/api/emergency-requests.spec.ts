import { TestBed } from '@angular/core/testing';
import { lastValueFrom, type Observable } from 'rxjs';
import { KnowledgeDbBackendService } from './knowledge-db';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn, setFaults } from './testing/demo-world';
import { UserBackendService } from './user';
import { VeterinarianBackendService } from './veterinarian';

it('answers what an emergency needs also while equal requests are unanswered', async () => {
  TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
  const session = [API, await logIn('anna@example.org')] as const;
  const articles = TestBed.inject(KnowledgeDbBackendService);
  const requests: Observable<unknown>[] = [
    TestBed.inject(VeterinarianBackendService).getVeterinarianList(...session),
    TestBed.inject(UserBackendService).getSettings(...session),
    articles.getKnowledgeBaseSettings(...session),
    articles.getTags('en-GB', ...session),
    articles.getArticle('colic', 'en-GB', ...session),
  ];
  for (const request$ of requests) {
    await setFaults({ delay: 15_000 });
    const unanswered = request$.subscribe();
    // After this round trip, the request has arrived.
    await setFaults({ delay: 15_000 });
    await setFaults({});
    const start = performance.now();
    await lastValueFrom(request$);
    expect(performance.now() - start).toBeLessThan(10_000);
    unanswered.unsubscribe();
  }
});
