export interface BackActionEntry {
  readonly backAction: () => void;
  readonly id: string;
}

/** Lets open dialogs and steps take the "back" of the device for themselves; the newest one gets it. */
export abstract class BackNavigationService {
  protected backActions: BackActionEntry[] = [];

  /** Answers the identifier under which the action can be removed. */
  abstract addBackAction(backAction: () => void, id?: string): string;
  abstract removeBackActionAndRestAfter(id: string): void;
  abstract removeBackAction(id: string): void;
  abstract navigateBack(): Promise<void>;
  abstract handleNavigationToRootOrExitApp(): Promise<void>;
}
