import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PushNotifications } from '@capacitor/push-notifications';
import { firstValueFrom, of, Subject, throwError } from 'rxjs';
import { PushNotificationBackendService } from '#api/push-notification';
import { BASE_PATH } from '#api/rest-backend-service';
import { CONFIG } from '#base/app-environment';
import { LoggingService } from '#base/logging-service';
import { LoginService } from '#core/contracts/login-service';
import {
  NotificationService,
  type ReceivedNotification,
} from '#core/contracts/notification-service';
import { PlatformService } from '#core/contracts/platform-service';
import { StorageService } from '#core/contracts/storage-service';
import { PushProviderType } from '#core/models/type-identifiers/push-provider-type';
import { DefaultNotificationService } from './default-notification-service';
import { DefaultPushNotificationService } from './default-push-notification-service';
import type { NotificationOpener } from './notification-opener';

vi.mock('@capacitor/push-notifications', () => ({
  PushNotifications: {
    addListener: vi.fn(),
    requestPermissions: async () => ({ receive: 'granted' }),
    register: vi.fn(),
  },
}));

describe('push notifications', () => {
  let isLoggedIn: boolean;
  let isActive: boolean;
  let isAndroid: boolean;
  let stored: Map<string, string>;
  let logouts$: Subject<string>;
  let subscribe: ReturnType<typeof vi.fn>;
  const loginStates$ = new Subject<{ isLoggedIn: boolean }>();
  const delayLogout = vi.fn<(work: Promise<unknown>) => void>();
  const unsubscribe = vi.fn();
  const log = { info: vi.fn(), error: vi.fn() };
  const opener = { open: vi.fn() };
  const navigate = vi.fn();
  const loadFeatures = () =>
    TestBed.inject(DefaultPushNotificationService).registerOpener(
      opener as unknown as NotificationOpener,
    );

  /** Simulates an event from the phone by calling the registered listeners. */
  const emit = async (event: string, value: unknown) => {
    const listeners = vi.mocked(PushNotifications.addListener).mock.calls as unknown as [
      string,
      (value: unknown) => unknown,
    ][];
    for (const [name, listener] of listeners) if (name === event) await listener(value);
  };

  const logIn = (state: boolean) => {
    isLoggedIn = state;
    loginStates$.next({ isLoggedIn });
  };

  const shownTitles = async () =>
    (await firstValueFrom(TestBed.inject(NotificationService).onNotifications$)).map(
      (item) => item.pushNotificationSchema.title,
    );

  /** Also starts the application anew, as the phone does. */
  const start = () => {
    vi.mocked(PushNotifications.addListener).mockClear();
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        DefaultPushNotificationService,
        { provide: NotificationService, useClass: DefaultNotificationService },
        { provide: Router, useValue: { navigate } },
        { provide: BASE_PATH, useValue: '' },
        { provide: CONFIG, useValue: { API_VERSION: '15' } },
        { provide: LoggingService, useValue: log },
        {
          provide: PushNotificationBackendService,
          useValue: { subscribeDeviceForUser: subscribe, unsubscribeDeviceForUser: unsubscribe },
        },
        {
          provide: LoginService,
          useValue: {
            isLoggedIn: async () => isLoggedIn,
            getToken: () => 'session',
            onUserLoginChanged: () => loginStates$,
            onBeforeUserLogout: () => logouts$,
            delayLogout,
          },
        },
        {
          provide: PlatformService,
          useValue: {
            isNativePlatform: () => true,
            isAndroidPlatform: () => isAndroid,
            isIosPlatform: () => !isAndroid,
            isActive: async () => isActive,
          },
        },
        {
          provide: StorageService,
          useValue: {
            get: async (key: string) => stored.get(key) ?? null,
            set: async (key: string, value: string) => stored.set(key, value),
          },
        },
      ],
    });
    TestBed.inject(DefaultPushNotificationService).initPush();
  };

  beforeEach(() => {
    vi.clearAllMocks();
    isLoggedIn = false;
    isActive = true;
    isAndroid = false;
    stored = new Map();
    logouts$ = new Subject();
    subscribe = vi.fn(() => of(undefined));
    start();
  });

  it('subscribes the device once there are both a token and an owner, in either order', async () => {
    logIn(true);
    logIn(false);
    await emit('registration', { value: 'device' });
    expect(subscribe).not.toHaveBeenCalled();

    logIn(true);
    await vi.waitFor(() => expect(subscribe).toHaveBeenCalledOnce());
    await emit('registration', { value: 'renewed' });
    await vi.waitFor(() =>
      expect(subscribe).toHaveBeenLastCalledWith(
        'renewed',
        PushProviderType.Apple,
        '15',
        'session',
      ),
    );
  });

  it('never logs the token, not even with a failed subscription', async () => {
    subscribe.mockReturnValue(
      throwError(() => new HttpErrorResponse({ status: 500, url: '/subscriptions?t=secret' })),
    );
    logIn(true);
    await emit('registration', { value: 'secret' });
    await vi.waitFor(() => expect(log.error).toHaveBeenCalledOnce());
    expect(JSON.stringify([log.info.mock.calls, log.error.mock.calls])).not.toContain('secret');
  });

  it('unsubscribes the device of an owner who logs out, which a failure does not stop', async () => {
    logouts$.next('without a device');
    expect(unsubscribe).not.toHaveBeenCalled();
    await emit('registration', { value: 'device' });
    unsubscribe.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 0 })));
    logouts$.next('last session');
    expect(unsubscribe).toHaveBeenCalledExactlyOnceWith(
      'device',
      PushProviderType.Apple,
      '15',
      'last session',
    );
    await expect(delayLogout.mock.lastCall?.[0]).resolves.toBeUndefined();
  });

  it('keeps a tapped notification until the features have loaded', async () => {
    logIn(true);
    const tap = emit('pushNotificationActionPerformed', { notification: { id: 'Mia' } });
    loadFeatures();
    await tap;
    expect(opener.open).toHaveBeenCalledExactlyOnceWith({ id: 'Mia' });
  });

  it('leads to the login after a tap without a session, and opens nothing for the next owner', async () => {
    await emit('pushNotificationActionPerformed', { notification: { id: 'Mia' } });
    expect(navigate).toHaveBeenCalledExactlyOnceWith(['signin', 'login']);
    logIn(true);
    loadFeatures();
    await emit('pushNotificationActionPerformed', { notification: { id: 'Rex' } });
    expect(opener.open).toHaveBeenCalledExactlyOnceWith({ id: 'Rex' });
  });

  it.each([
    ['Android', ['morning', 'noon', undefined, undefined, 'evening']],
    // Their identifiers need not differ.
    ['iOS', ['morning', 'noon', undefined, 'morning', undefined, 'evening']],
  ])(
    'follows each notification on %s, but not one that is delivered again',
    async (phone, opened) => {
      isAndroid = phone === 'Android';
      const tap = (id?: string) =>
        emit('pushNotificationActionPerformed', { notification: { id } });
      isLoggedIn = true;
      loadFeatures();
      await tap('morning');
      await tap('noon');
      await tap();

      start();
      loadFeatures();
      await tap('morning');
      await tap();
      await tap('evening');
      expect(opener.open.mock.calls.map(([{ id }]) => id)).toEqual(opened);
    },
  );

  it('shows in its banner what arrives in the foreground, until the owner logs out', async () => {
    logIn(true);
    loadFeatures();
    const notification = (title: string): ReceivedNotification => ({ id: title, title });
    await emit('pushNotificationReceived', notification('Mia'));
    await emit('pushNotificationReceived', notification('Rex'));
    isActive = false;
    await emit('pushNotificationReceived', notification('in the background'));
    await vi.waitFor(async () => expect(await shownTitles()).toEqual(['Mia', 'Rex']));

    const notificationService = TestBed.inject(NotificationService);
    const [mia] = await firstValueFrom(notificationService.onNotifications$);
    await mia.onOpenCallback();
    expect(opener.open).toHaveBeenCalledExactlyOnceWith(notification('Mia'));
    expect(await shownTitles()).toEqual(['Rex']);

    logIn(false);
    expect(await shownTitles()).toEqual([]);
  });
});
