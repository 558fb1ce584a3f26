/** How urgently the application wants to be updated. At most one of the three is set. */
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
