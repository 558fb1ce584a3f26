/** Whether the backend still serves this version of the application; at most one of the three is true. */
export class AppUpdateInfo {
  constructor(
    readonly MustUpdate: boolean,
    readonly ShouldUpdate: boolean,
    readonly CanUpdate: boolean,
  ) {}

  anyUpdateAvailable(): boolean {
    return this.MustUpdate || this.ShouldUpdate || this.CanUpdate;
  }
}
