/** Whether a session exists, and how that came about. */
export class LoginState {
  constructor(
    readonly isLoggedIn: boolean,
    /** The change came from the owner's own action. */
    readonly isBasedOnUserInteraction: boolean,
    readonly accessDenied: boolean,
  ) {}
}
