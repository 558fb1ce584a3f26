import { DOCUMENT, inject, Injectable } from '@angular/core';
import { defer, firstValueFrom, map, merge, type Observable, Subject } from 'rxjs';
import {
  AccountBackendService,
  type EmailLinkResultModel,
  type LoginResponseModel,
  type RegistrationVerificationResponseModel,
} from '#api/account';
import { quietly } from '#api/quiet-requests';
import type { SessionToken } from '#api/rest-backend-service';
import { CONFIG } from '#base/app-environment';
import { GuidHelper } from '#base/guid-helper';
import { withTimeout } from '#base/timing';
import { type ClientInfos, type Credentials, LoginService } from '../../contracts/login-service';
import { PlatformService } from '../../contracts/platform-service';
import { StorageService } from '../../contracts/storage-service';
import { LoginState } from '../../models/login-state';
import { forgetAll } from '../../models/shared-state';
import { ClientPlatform } from '../../models/type-identifiers/client-platform';
import { AppRoutePaths } from '../../route-paths/app-route-paths';

const TOKEN_KEY = 'token';
const CLIENT_ID_KEY = 'clientId';
/** How long a logout waits for the backend before it leaves the page all the same. */
const LOGOUT_TIMEOUT_MS = 3000;
/** How long the token outlives a logout for `delayLogout`. */
const LOGOUT_DELAY_MS = 2000;

@Injectable()
export class DefaultLoginService extends LoginService {
  private readonly accountBackendService = inject(AccountBackendService);
  private readonly storageService = inject(StorageService);
  private readonly platformService = inject(PlatformService);
  private readonly config = inject(CONFIG);
  private readonly location = inject(DOCUMENT).location;

  private token: SessionToken = null;
  private sessionEnded = false;
  private clientId?: Promise<string>;
  private readonly loginChange$ = new Subject<LoginState>();
  private readonly onBeforeUserLogout$ = new Subject<SessionToken>();
  private workBeforeLogout: Promise<unknown> = Promise.resolve();

  constructor() {
    super();
    // In the browser all tabs share the store. A logout in another one must not leave the owner's data in view.
    addEventListener('storage', ({ key, newValue }) => {
      if (key !== TOKEN_KEY || newValue !== null || !this.token) return;
      // First ends the requests that are under way: about a save the browser would ask.
      this.loginChange$.next(new LoginState(false, false, false));
      setTimeout(() => this.location.reload());
    });
  }

  onBeforeUserLogout(): Observable<SessionToken> {
    return this.onBeforeUserLogout$;
  }

  delayLogout(work: Promise<unknown>): void {
    this.workBeforeLogout = Promise.allSettled([this.workBeforeLogout, work]);
  }

  onUserLoginChanged(): Observable<LoginState> {
    const present = this.isLoggedIn();
    return merge(
      defer(() => present).pipe(map((isLoggedIn) => new LoginState(isLoggedIn, false, false))),
      this.loginChange$,
    );
  }

  async loginUser({ email, password }: Credentials): Promise<LoginResponseModel> {
    const clientId = await this.getClientId();
    const whiteLabelId = this.config.whitelabelId;
    const result = await firstValueFrom(
      this.accountBackendService.login(
        { email, password, clientId, whiteLabelId },
        this.config.API_VERSION,
      ),
    );
    if (result.token) await this.startSession(result.token, new LoginState(true, true, false));
    return result;
  }

  loginUserWithToken(token: string): Promise<void> {
    return this.startSession(token, new LoginState(true, false, false));
  }

  async logoutUser(isBasedOnUserInteraction: boolean, accessDenied: boolean): Promise<void> {
    await this.endSession(new LoginState(false, isBasedOnUserInteraction, accessDenied));
    // An e-mail link is reloaded, so that it is handled again without a session.
    const isOnEmailLink = this.location.hash.startsWith(`#/${AppRoutePaths.EmailLink}?`);
    if ((isBasedOnUserInteraction || accessDenied) && !isOnEmailLink) {
      this.location.replace('#/signin/login');
    } else this.location.reload();
  }

  async removeAndInvalidateToken(): Promise<void> {
    if (await this.isLoggedIn()) await this.endSession(new LoginState(false, false, false));
  }

  async isLoggedIn(): Promise<boolean> {
    this.token ??= await this.storageService.get(TOKEN_KEY);
    return Boolean(this.token);
  }

  hasSessionEnded(): boolean {
    return this.sessionEnded;
  }

  getToken(): SessionToken {
    return this.token;
  }

  getClientId(): Promise<string> {
    // Cache the promise, or concurrent callers would each create an id. A failure is not cached.
    this.clientId ??= this.readOrCreateClientId().catch((error: unknown) => {
      this.clientId = undefined;
      throw error;
    });
    return this.clientId;
  }

  async getClientInfos(): Promise<ClientInfos> {
    return {
      clientId: await this.getClientId(),
      platformId: this.platformService.isNativePlatform()
        ? ClientPlatform.PlatformNative
        : ClientPlatform.PlatformBrowser,
      appVersion: this.config.APP_VERSION,
    };
  }

  async verifyLinkAndLoginUser(linkId: string): Promise<RegistrationVerificationResponseModel> {
    const clientId = await this.getClientId();
    const result = await firstValueFrom(
      this.accountBackendService.finishRegistration({ linkId, clientId }, this.config.API_VERSION),
    );
    if (result.token) await this.loginUserWithToken(result.token);
    return result;
  }

  matchEmailLinkAndUser(emailLinkId: string): Promise<EmailLinkResultModel> {
    return firstValueFrom(
      this.accountBackendService.matchEmailLinkAndUser(
        { emailLinkId },
        this.config.API_VERSION,
        this.token,
      ),
    );
  }

  private async startSession(token: string, state: LoginState): Promise<void> {
    await this.storageService.set(TOKEN_KEY, token);
    this.token = token;
    forgetAll();
    this.loginChange$.next(state);
  }

  /** Ends the session locally, even if storage or backend fail, and emits the new login state. */
  private async endSession(state: LoginState): Promise<void> {
    let { token } = this;
    this.token = null;
    const stored = await this.storageService.get(TOKEN_KEY).catch(() => null);
    token ??= stored;
    // Another tab may have logged in meanwhile. Its session stays, unless the owner logs out.
    if (stored === token || state.isBasedOnUserInteraction) {
      await this.storageService.remove(TOKEN_KEY).catch(() => undefined);
      // A concurrent `isLoggedIn` may have read the token from storage again.
      this.token = null;
      // That tab only forgets its session.
      if (stored && stored !== token) void this.invalidate(stored);
    }
    this.sessionEnded ||= Boolean(token);
    // A session that ends by itself is soon followed by the same owner's next one.
    if (token && state.isBasedOnUserInteraction) this.onBeforeUserLogout$.next(token);
    this.loginChange$.next(state);
    if (token) await this.invalidate(token);
  }

  /** Quietly, because the owner is logged out here in any case. */
  private async invalidate(token: string): Promise<void> {
    const request = quietly(async () => {
      await withTimeout(LOGOUT_DELAY_MS, this.workBeforeLogout).catch(() => undefined);
      await firstValueFrom(this.accountBackendService.deleteToken(this.config.API_VERSION, token));
    });
    await withTimeout(LOGOUT_TIMEOUT_MS, request).catch(() => undefined);
  }

  private async readOrCreateClientId(): Promise<string> {
    const known = await this.storageService.get(CLIENT_ID_KEY);
    if (known) return known;
    const created = GuidHelper.GenerateGuid();
    await this.storageService.set(CLIENT_ID_KEY, created);
    return created;
  }
}
