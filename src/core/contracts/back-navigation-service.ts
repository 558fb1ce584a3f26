export interface BackActionEntry {
  readonly backAction: () => void;
  readonly id: string;
}

/** Lets open dialogs and steps intercept the device's back button; the newest action handles it. */
export abstract class BackNavigationService {
  protected backActions: BackActionEntry[] = [];

  /** Returns the id with which the action can be removed. */
  abstract addBackAction(backAction: () => void, id?: string): string;
  abstract removeBackActionAndRestAfter(id: string): void;
  abstract removeBackAction(id: string): void;
  abstract navigateBack(): Promise<void>;
  abstract handleNavigationToRootOrExitApp(): Promise<void>;
}
