/** The bar at the top of a phone's screen. */
export abstract class StatusBarService {
  abstract show(): Promise<void>;
  abstract hide(): Promise<void>;
  abstract setBackgroundColor(color: string): Promise<void>;
  abstract setStatusBarStyleLight(): Promise<void>;
  abstract setStatusBarStyleDark(): Promise<void>;
  abstract isVisible(): Promise<boolean>;
}
