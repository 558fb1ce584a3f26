/*
 * Runs the link route against fake services and checks where it leads when a request on the way
 * fails. The session is reported as active and its invalidation always fails, so the cases differ
 * only in the answer to whether link and user match.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { LoggingService } from '#base/logging-service';
import { LoadingService } from '#core/contracts/loading-service';
import { LoginService } from '#core/contracts/login-service';
import { LanguageService } from '#i18n/language-service';
import EmailLinkRouteComponent from './email-link-route';

/**
 * A function, so that the rejected promise arises only when the component asks and can handle it.
 */
const refusal = (status: number) => Promise.reject(new HttpErrorResponse({ status }));

it.each([
  [
    'leads on when the old session cannot be ended',
    () => ({ succeeded: false }),
    '/signin/delete-account',
  ],
  ['shows the failure of a question to the backend', () => refusal(503), 'loading-failed'],
  ['leaves the page to the logout that follows an ended session', () => refusal(401), undefined],
  ['leaves the page to the logout that follows a denied session', () => refusal(403), undefined],
])('%s', async (_, matchEmailLinkAndUser, expected) => {
  const navigate = vi.fn(async (_commands: string[]) => true);
  const log = { error: vi.fn(), warn: vi.fn() };
  const query = { emailLink: 'link', action: 'delete-account' };
  TestBed.configureTestingModule({
    providers: [
      { provide: Router, useValue: { navigate } },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { queryParamMap: convertToParamMap(query) } },
      },
      { provide: LanguageService, useValue: { setDefaultCulture: async () => undefined } },
      { provide: LoadingService, useValue: { showWait: (work: unknown) => work } },
      { provide: LoggingService, useValue: log },
      {
        provide: LoginService,
        useValue: {
          isLoggedIn: async () => true,
          matchEmailLinkAndUser,
          // The route must survive this failure: the first case still expects the landing page.
          removeAndInvalidateToken: () => refusal(500),
        },
      },
    ],
  });
  TestBed.createComponent(EmailLinkRouteComponent);
  // The component starts its work in the constructor and offers no promise to await, so the test
  // waits for a navigation or a logged error.
  await vi.waitFor(() => expect([...navigate.mock.calls, ...log.error.mock.calls]).not.toEqual([]));
  // The last command is the path; it is undefined when no navigation took place.
  expect(navigate.mock.lastCall?.[0].at(-1)).toBe(expected);
});
