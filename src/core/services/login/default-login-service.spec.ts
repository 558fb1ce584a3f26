import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AccountBackendService } from '#api/account';
import { provideDemoBackend } from '#api/testing/demo-backend';
import { CONFIG } from '#base/app-environment';
import { sleep } from '#base/timing';
import { LoginService } from '../../contracts/login-service';
import { PlatformService } from '../../contracts/platform-service';
import { StorageService } from '../../contracts/storage-service';
import type { LoginState } from '../../models/login-state';
import { DefaultLoginService } from './default-login-service';

const anna = { email: 'anna@example.org', password: 'Pfote-2026' };

describe('login service', () => {
  let stored: Map<string, string>;
  let location: Record<'replace' | 'reload', ReturnType<typeof vi.fn>> & { hash: string };

  beforeEach(() => {
    stored = new Map();
    location = { hash: '#/dashboard', replace: vi.fn(), reload: vi.fn() };
    const storage: Partial<StorageService> = {
      get: async (key) => stored.get(key) ?? null,
      set: async (key, value) => void stored.set(key, value),
      remove: async (key) => void stored.delete(key),
    };
    const documentWithLocation = new Proxy(document, {
      get: (target, name) => {
        const value = name === 'location' ? location : Reflect.get(target, name);
        return typeof value === 'function' ? value.bind(target) : value;
      },
    });
    TestBed.configureTestingModule({
      providers: [
        provideDemoBackend(),
        { provide: DOCUMENT, useValue: documentWithLocation },
        { provide: LoginService, useClass: DefaultLoginService },
        { provide: StorageService, useValue: storage },
        { provide: PlatformService, useValue: { isNativePlatform: () => false } },
        {
          provide: CONFIG,
          useValue: { API_VERSION: '15', whitelabelId: '00000000-0000-4000-8000-000000000000' },
        },
      ],
    });
  });

  const statesOf = (service: LoginService) => {
    const states: LoginState[] = [];
    service.onUserLoginChanged().subscribe((state) => states.push(state));
    return states;
  };

  it('keeps the session over a reload, and the client over a logout', async () => {
    const service = TestBed.inject(LoginService);
    expect(await service.isLoggedIn()).toBe(false);

    await service.loginUser(anna);
    const clientId = stored.get('clientId');
    expect(stored.get('token')).toBe(service.getToken());
    expect(await service.isLoggedIn()).toBe(true);

    await service.logoutUser(true, false);
    expect(stored.has('token')).toBe(false);
    expect(location.replace).toHaveBeenCalledWith('#/signin/login');
    expect(stored.get('clientId')).toBe(clientId);
  });

  it('announces a session that ends without a logout, so that nobody keeps its data', async () => {
    const service = TestBed.inject(LoginService);
    const states = statesOf(service);
    await service.loginUser(anna);
    await service.removeAndInvalidateToken();
    expect(states.map(({ isLoggedIn }) => isLoggedIn)).toEqual([false, true, false]);
    expect(location.replace).not.toHaveBeenCalled();
    expect(location.reload).not.toHaveBeenCalled();
  });

  it.each([
    ['ends', 'the owner asks for', true],
    ['spares', 'nobody has asked for', false],
  ])('%s another tab’s later session in a logout that %s', async (_, __, isAskedFor) => {
    const service = TestBed.inject(LoginService);
    await service.loginUser(anna);
    stored.set('token', 'of another tab');
    const invalidate = vi.spyOn(TestBed.inject(AccountBackendService), 'deleteToken');
    await Promise.all([service.logoutUser(isAskedFor, false), service.isLoggedIn()]);
    expect(stored.has('token')).toBe(!isAskedFor);
    expect(await service.isLoggedIn()).toBe(!isAskedFor);
    const ended = invalidate.mock.calls.map(([, token]) => token);
    expect(ended.includes('of another tab')).toBe(isAskedFor);
  });

  it.each([
    ['has settled', 0],
    ['takes too long', 60_000],
  ])('invalidates the token once the work before a logout %s', async (_, duration) => {
    const service = TestBed.inject(LoginService);
    await service.loginUser(anna);
    const token = service.getToken();
    const steps: unknown[] = [];
    const backend = TestBed.inject(AccountBackendService);
    const { deleteToken } = backend;
    vi.spyOn(backend, 'deleteToken').mockImplementation((...request) => {
      steps.push('invalidated');
      return deleteToken.apply(backend, request);
    });
    service.onBeforeUserLogout().subscribe((endingToken) => {
      steps.push(endingToken);
      service.delayLogout(sleep(duration).then(() => steps.push('settled')));
    });
    await service.logoutUser(true, false);
    expect(steps).toEqual([token, ...(duration ? [] : ['settled']), 'invalidated']);
  });

  it('tells nobody of a logout when a session ends by itself', async () => {
    const service = TestBed.inject(LoginService);
    const logouts = vi.fn();
    service.onBeforeUserLogout().subscribe(logouts);
    for (const isAccessDenied of [true, false]) {
      await service.loginUser(anna);
      await service.logoutUser(false, isAccessDenied);
    }
    expect(logouts).not.toHaveBeenCalled();
  });

  it('leaves the page even when the backend does not know the token', async () => {
    stored.set('token', 'forgotten-by-the-backend');
    await TestBed.inject(LoginService).logoutUser(false, false);
    expect(stored.has('token')).toBe(false);
    expect(location.reload).toHaveBeenCalledOnce();
  });

  it.each([
    ['#/dashboard', ['#/signin/login'], 0],
    ['#/email-link?emailLink=x', undefined, 1],
  ])('after a refusal at %s leads on without losing a link', async (hash, replaced, reloads) => {
    stored.set('token', 'refused');
    location.hash = hash;
    await TestBed.inject(LoginService).logoutUser(false, true);
    expect(location.replace.mock.lastCall).toEqual(replaced);
    expect(location.reload).toHaveBeenCalledTimes(reloads);
  });

  it('has no token left when someone asks for the login during the logout', async () => {
    const service = TestBed.inject(LoginService);
    await service.loginUser(anna);
    const logout = service.logoutUser(true, false);
    await service.isLoggedIn();
    await logout;
    expect(service.getToken()).toBeNull();
  });

  it('logs out even when the store fails', async () => {
    const service = TestBed.inject(LoginService);
    await service.loginUser(anna);
    const states = statesOf(service);
    vi.spyOn(TestBed.inject(StorageService), 'remove').mockRejectedValue(new Error('no store'));
    await service.logoutUser(true, false);
    expect(service.getToken()).toBeNull();
    expect(states.at(-1)?.isLoggedIn).toBe(false);
    expect(location.replace).toHaveBeenCalledOnce();
  });

  it('gives two callers at once the same new client identifier', async () => {
    const service = TestBed.inject(LoginService);
    const [first, second] = await Promise.all([service.getClientId(), service.getClientId()]);
    expect(first).toBe(second);
    expect(stored.get('clientId')).toBe(first);
  });
});
