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

/** How this installation introduces itself to the backend. */
export interface ClientInfos {
  readonly clientId: string;
  readonly platformId: string;
  readonly appVersion: string;
}

/** The session: who starts and ends it, and who wants to know. */
export abstract class LoginService {
  /** The token of a session that is about to end by a logout. */
  abstract onBeforeUserLogout(): Observable<SessionToken>;
  /** The present state and every change. */
  abstract onUserLoginChanged(): Observable<LoginState>;
  /** A failed login is an answer without token, not an error. */
  abstract loginUser(credentials: Credentials): Promise<LoginResponseModel>;
  abstract loginUserWithToken(token: string): Promise<void>;
  abstract logoutUser(isBasedOnUserInteraction: boolean, accessDenied: boolean): Promise<void>;
  abstract isLoggedIn(): Promise<boolean>;
  abstract getClientInfos(): Promise<ClientInfos>;
  /** Identifies this installation, also over logout and login. */
  abstract getClientId(): Promise<string>;
  abstract verifyLinkAndLoginUser(linkId: string): Promise<RegistrationVerificationResponseModel>;
  abstract matchEmailLinkAndUser(emailLinkId: string): Promise<EmailLinkResultModel>;
  abstract getToken(): SessionToken;
  /** Ends the session without leaving the page. */
  abstract removeAndInvalidateToken(): Promise<void>;
}
