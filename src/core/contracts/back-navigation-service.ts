export interface BackActionEntry {
  readonly backAction: () => void;
  readonly id: string;
}

/**
 * Goes back by the newest of the actions that were added. The application's dialogs use `BackButton` instead.
 * Nothing in this application asks for it, but a white-label brand may rely on it.
 */
export abstract class BackNavigationService {
  protected backActions: BackActionEntry[] = [];

  /** Returns the id with which the action can be removed. */
  abstract addBackAction(backAction: () => void, id?: string): string;
  abstract removeBackActionAndRestAfter(id: string): void;
  abstract removeBackAction(id: string): void;
  abstract navigateBack(): Promise<void>;
  abstract handleNavigationToRootOrExitApp(): Promise<void>;
}
