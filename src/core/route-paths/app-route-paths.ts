/** The top level of the route tree. */
export class AppRoutePaths {
  static readonly SignIn = 'signin';
  static readonly Dashboard = 'dashboard';
  static readonly Error = 'error';
  /** Shown in place of a page that could not be opened; never in the address. */
  static readonly LoadingFailed = 'loading-failed';
  static readonly NotFound = 'not-found';
  static readonly EmailLink = 'email-link';
  static readonly EmailLinkParamName = 'emailLink';
  static readonly AppUpdateInfo = 'app-update-info';
}
