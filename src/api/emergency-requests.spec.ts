import { TestBed } from '@angular/core/testing';
import { lastValueFrom, merge } from 'rxjs';
import { KnowledgeDbBackendService } from './knowledge-db';
import { provideDemoBackend } from './testing/demo-backend';
import { API, logIn, setFaults } from './testing/demo-world';
import { UserBackendService } from './user';
import { VeterinarianBackendService } from './veterinarian';

it('answers what an emergency needs also while equal requests are unanswered', async () => {
  TestBed.configureTestingModule({ providers: [provideDemoBackend()] });
  const session = [API, await logIn('anna@example.org')] as const;
  const articles = TestBed.inject(KnowledgeDbBackendService);
  const answers$ = merge(
    TestBed.inject(VeterinarianBackendService).getVeterinarianList(...session),
    TestBed.inject(UserBackendService).getSettings(...session),
    articles.getKnowledgeBaseSettings(...session),
    articles.getTags('en-GB', ...session),
    articles.getArticle('colic', 'en-GB', ...session),
  );
  await setFaults({ delay: 10_000 });
  const answered = vi.fn();
  const former = answers$.subscribe(answered);
  // After this round trip, the requests have arrived.
  await setFaults({ delay: 10_000 });
  await setFaults({});
  await lastValueFrom(answers$);
  expect(answered).not.toHaveBeenCalled();
  former.unsubscribe();
});
