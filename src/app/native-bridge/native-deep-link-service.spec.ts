import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { App } from '@capacitor/app';
import { LoggingService } from '#base/logging-service';
import { NativeDeepLinkService } from './native-deep-link-service';

vi.mock('@capacitor/app', () => ({ App: { addListener: vi.fn() } }));

it.each([
  {
    url: 'https://kalmio.example/?from=mail#/email-link?emailLink=secret',
    route: '/email-link?emailLink=secret',
    logged: 'appUrlOpenhttps://kalmio.example/#/email-link',
  },
  {
    url: 'kalmio://a#b#/dashboard',
    route: '/dashboard',
    logged: 'appUrlOpenkalmio://a#b#/dashboard',
  },
  { url: 'kalmio://open#', route: undefined, logged: 'appUrlOpenkalmio://open#' },
  {
    url: 'https://kalmio.example/?from=mail',
    route: '/',
    logged: 'appUrlOpenhttps://kalmio.example/',
  },
  { url: '/dashboard/help', route: '/dashboard/help', logged: 'appUrlOpen/dashboard/help' },
])('opens $url and logs no secret', async ({ url, route, logged }) => {
  vi.clearAllMocks();
  const router = { navigateByUrl: vi.fn() };
  const log = { info: vi.fn() };
  const service = TestBed.configureTestingModule({
    providers: [
      NativeDeepLinkService,
      { provide: Router, useValue: router },
      { provide: LoggingService, useValue: log },
    ],
  }).inject(NativeDeepLinkService);
  service.initializeDeepLinks();
  await vi.waitFor(() => expect(App.addListener).toHaveBeenCalled());
  const open = vi.mocked(App.addListener).mock.lastCall?.[1] as unknown as (event: {
    url: string;
  }) => void;
  open({ url });

  expect(router.navigateByUrl.mock.calls).toEqual(route ? [[route]] : []);
  expect(log.info.mock.calls).toEqual([[logged]]);
});
