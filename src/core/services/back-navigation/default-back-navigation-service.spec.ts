/*
 * Runs one service through a whole sequence of back steps, with a router stub that merely stores
 * the URL and a user who is logged in.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { BackNavigationService } from '../../contracts/back-navigation-service';
import { LoginService } from '../../contracts/login-service';
import { DefaultBackNavigationService } from './default-back-navigation-service';

it('gives "back" to the newest action, then leads to the start page, then gives up', async () => {
  const router = { url: '/', navigateByUrl: async (url: string) => (router.url = url) };
  TestBed.configureTestingModule({
    providers: [
      { provide: BackNavigationService, useClass: DefaultBackNavigationService },
      { provide: Router, useValue: router },
      { provide: LoginService, useValue: { isLoggedIn: async () => true } },
    ],
  });
  const service = TestBed.inject(BackNavigationService);
  const [a, b, c] = [vi.fn(), vi.fn(), vi.fn()];
  service.addBackAction(a, 'a');
  // The id is taken, so c is not registered and a stays in place.
  expect(service.addBackAction(c, 'a')).toBe('a');
  const id = service.addBackAction(b);
  service.addBackAction(c, 'c');
  // Removes b and the later c, which leaves only a for the next step.
  service.removeBackActionAndRestAfter(id);
  await service.navigateBack();
  expect([a, b, c].map((action) => action.mock.calls.length)).toEqual([1, 0, 0]);

  await service.navigateBack();
  expect(router.url).toBe('/dashboard/user-dashboard');
  // The router is already on the start page, so there is nowhere left to go.
  await expect(service.navigateBack()).rejects.toThrow('not implemented');
});
