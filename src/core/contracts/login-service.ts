import type { Observable } from 'rxjs';
import type {
  EmailLinkResultModel,
  LoginResponseModel,
  RegistrationVerificationResponseModel,
} from '#api/account';
import type { SessionToken } from '#api/rest-backend-service';
import type { LoginState } from '../models/login-state';

export interface Credentials {
  readonly email: string;
  readonly password: string;
}

/** Identifies this installation to the backend. */
export interface ClientInfos {
  readonly clientId: string;
  readonly platformId: string;
  readonly appVersion: string;
}

/** Starts and ends the session, and emits its changes. */
export abstract class LoginService {
  /** Emits the session's token when the owner logs out, while the backend still accepts it. */
  abstract onBeforeUserLogout(): Observable<SessionToken>;
  /** Lets that token live until the work has settled, or has taken too long. For listeners of `onBeforeUserLogout`. */
  abstract delayLogout(work: Promise<unknown>): void;
  /** Emits the current login state and every change. */
  abstract onUserLoginChanged(): Observable<LoginState>;
  /** A rejected login resolves to a response without a token; it is not an error. */
  abstract loginUser(credentials: Credentials): Promise<LoginResponseModel>;
  abstract loginUserWithToken(token: string): Promise<void>;
  abstract logoutUser(isBasedOnUserInteraction: boolean, accessDenied: boolean): Promise<void>;
  abstract isLoggedIn(): Promise<boolean>;
  /** Whether a session has ended since the application was loaded. */
  abstract hasSessionEnded(): boolean;
  abstract getClientInfos(): Promise<ClientInfos>;
  /** Identifies this installation, also over logout and login. */
  abstract getClientId(): Promise<string>;
  abstract verifyLinkAndLoginUser(linkId: string): Promise<RegistrationVerificationResponseModel>;
  abstract matchEmailLinkAndUser(emailLinkId: string): Promise<EmailLinkResultModel>;
  abstract getToken(): SessionToken;
  /** Ends the session without leaving the page. */
  abstract removeAndInvalidateToken(): Promise<void>;
}
