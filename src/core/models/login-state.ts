export class LoginState {
  constructor(
    readonly isLoggedIn: boolean,
    /** The owner logged in or out by hand. */
    readonly isBasedOnUserInteraction: boolean,
    readonly accessDenied: boolean,
  ) {}
}
